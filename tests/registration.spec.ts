import { expect, test, type Phone } from './phone'

/** The code stands in the answer, as no message comes. */
async function enterCode(phone: Phone, field: string) {
  await phone.tap('获取验证码')
  const told = phone.page.getByText(/验证码已发送/)
  const [code] = /\d{4}/.exec(await told.innerText())!
  await phone.page.getByLabel(field).fill(code)
}

/** Goes down a way through lists. Two line companies have the same name. */
async function choose(phone: Phone, ...names: string[]) {
  for (const name of names) await phone.cell(name).last().tap()
}

test('a newcomer registers, is let in by an approver of the company, and takes over a colleague’s work', async ({
  phone,
  server,
}) => {
  const newcomer = await phone()
  await newcomer.tap('注册')
  const enter = (field: string, text: string) => newcomer.page.getByLabel(field).fill(text)
  await enter('姓名', '李山青')
  await enter('手机号', '13900003001')
  await enterCode(newcomer, '验证码')
  await enter('身份证号', '110101199003071234')
  await enter('新密码', 'Shanqing 1')
  await enter('确认密码', 'Shanqing 1')
  await newcomer.tap('下一步')
  await newcomer.sees(/密码格式错误/)
  await enter('新密码', 'Shanqing1')
  await enter('确认密码', 'Shanqing1')
  await newcomer.tap('下一步')
  await newcomer.stands('registerPersonalData')
  expect(JSON.stringify(await newcomer.context.storageState())).not.toContain('Shanqing1')

  await newcomer.tap('项目及分期')
  await choose(newcomer, '南方区域', '西岭公司', '松间里', '一期')
  await newcomer.tap('单位')
  await choose(newcomer, '青垣建设有限公司')
  await newcomer.sees(/设置注册审批人/)
  await newcomer.front.getByLabel('关闭').tap()
  await newcomer.tap('提交')
  await newcomer.sees('请选择注册审批人.')
  await newcomer.tap('单位')
  await newcomer.tap('青垣建设有限公司')
  await choose(newcomer, '衡岳工程监理有限公司', '严守正')
  await newcomer.tap('岗位')
  await choose(newcomer, '监理', '监理员')

  server.faults.order({ address: 'register/submit', html: 'Bad Gateway', times: 1 })
  await newcomer.tap('提交')
  await newcomer.sees(/服务器繁忙/)
  await newcomer.tap('提交')
  await newcomer.sees('注册成功，请等待审批！')
  await newcomer.tap('确定')
  await newcomer.stands('login')
  await newcomer.fillIn('13900003001', 'Shanqing1')
  await newcomer.sees(/正在审批中/)

  const zj = await phone('zj')
  await zj.tap(/李山青/)
  await zj.stands('registrationDetailPage')
  await zj.tap('同意')
  await zj.sees('请先选择楼栋')
  await zj.tap('楼栋')
  await choose(zj, '塔楼')
  await zj.tap(/^确定$/)
  await zj.tap('岗位')
  await choose(zj, '监理', '资料员')
  await zj.sees('监理资料员')
  await zj.tap('同意')
  await zj.tap(/^确定$/)
  await zj.stands('createSuccess')
  await zj.tap(/^交接他人工作$/)
  await zj.tap('江照临')
  await zj.sees(/处于【待审批】状态/)
  await zj.tap('秦越')
  await zj.tap(/^确定$/)
  await zj.stands('handOverSuccess')

  await newcomer.fillIn('13900003001', 'Shanqing1')
  await expect(newcomer.window('login')).toHaveCount(0)
  await newcomer.open('responsibilityAuthority')
  await expect(newcomer.front.locator('.list-row')).toHaveText(['松间里>一期', '云栖花园>一期'])
})

test('a supervisor asks for more, for other buildings and for a successor, and the approver decides on each', async ({
  phone,
}) => {
  const jly = await phone('jly')
  const zj = await phone('zj')
  await jly.open('responsibilityAuthority')
  const authorities = jly.front.locator('.list-row')

  await jly.front.getByLabel('新增').tap()
  await jly.tap('项目及分期')
  await choose(jly, '上海区域', '东江公司', '云栖花园', '二期', '5#楼')
  await jly.tap(/^确定$/)
  await jly.tap('审批人')
  await choose(jly, '严守正')
  await jly.tap('岗位')
  await choose(jly, '监理', '监理员')
  await jly.tap('提交')
  await jly.tap(/^确定$/)
  await expect(authorities).toHaveText(['云栖花园>一期', '松间里>一期', '云栖花园>二期待审批(新增)'])

  await jly.tap('松间里>一期')
  await jly.tap('楼栋')
  await expect(jly.cell('商业裙楼')).toHaveAttribute('aria-pressed', 'true')
  await choose(jly, '塔楼')
  await jly.tap(/^确定$/)
  await jly.tap('审批人')
  await choose(jly, '严守正')
  await jly.tap('确认修改')
  await jly.tap(/^确定$/)
  await jly.tap(/^确定$/)

  await jly.tap('云栖花园>一期')
  await jly.front.getByLabel('单个工作交接').tap()
  await choose(jly, '严守正(zj)')
  await jly.tap('确认交接')
  await expect(authorities).toHaveText([/一期待审批\(交接\)/, /松间里.*\(编辑\)/, /二期待审批\(新增\)/])

  await zj.open('authorityApprovalList')
  const own = zj.front.locator('.order-card', { hasText: '白露' })
  await own.nth(2).tap()
  await zj.tap('同意')
  await zj.tap(/^确定$/)
  await zj.tap('关闭')
  await own.nth(1).tap()
  await zj.tap('拒绝')
  await zj.tap('其它')
  await zj.tap('完成')
  await zj.sees('请填写拒绝理由')
  await zj.front.locator('textarea').fill('塔楼尚未开工')
  await zj.tap('完成')
  await zj.tap(/^确定$/)
  await zj.sees('审批不通过')
  await zj.tap('关闭')
  await own.nth(0).tap()
  await zj.tap('同意')
  await zj.tap('冉初晴')
  await zj.tap(/^确定$/)
  await zj.tap('关闭')
  await expect(own.locator('.state-tag:not(.outlined)')).toHaveText(['审批通过', '审批不通过', '审批通过'])

  await jly.open('responsibilityAuthority')
  await expect(authorities).toHaveText(['松间里>一期', '云栖花园>二期'])
  await jly.tap('松间里>一期')
  await jly.sees('商业裙楼')
})

test('a forgotten password is replaced with a code, also where the last user of the phone has expired', async ({
  phone,
  server,
}) => {
  const jly = await phone(undefined, { stored: { token: 'of the last user' } })
  server.faults.order({ address: 'pwd/findBack', expired: 'result', times: 1 })
  await jly.tap('忘记密码')
  await jly.page.getByLabel('手机号').fill('13800001010')
  await enterCode(jly, '验证码')
  await jly.page.getByLabel('新密码').fill('Bailu2027')
  await jly.page.getByLabel('确认密码').fill('Bailu2027')
  await jly.tap('提交')
  await jly.stands('login')
  await jly.fillIn('jly', 'Bailu2027')
  await expect(jly.window('login')).toHaveCount(0)
})
