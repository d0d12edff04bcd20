import { expect, test, type Phone } from './phone'

/** One after the other on the sheets that the rows of a form open. */
async function choose(phone: Phone, row: string | RegExp, ...names: string[]) {
  await phone.tap(row)
  for (const name of names) await phone.cell(name).tap()
}

test('on the older pages a newcomer registers, and is let in with other buildings and the work of a colleague', async ({
  phone,
  server,
}) => {
  const newcomer = await phone()
  await newcomer.open('userRegister')
  const enter = (hint: string, text: string) => newcomer.page.getByPlaceholder(hint).fill(text)
  await enter('请输入 姓名', '苏晚舟')
  await enter('请输入手机号', '13900003001')
  await newcomer.tap('获取验证码')
  const [code] = /\d{4}/.exec(await newcomer.page.getByText(/验证码已发送/).innerText())!
  await newcomer.tap(/^确认$/)
  await enter('输入验证码', code)
  await enter('请输入身份证号', '110101199003071234')
  await enter('请输入密码', 'Wanzhou1')
  await enter('请确认密码', 'Wanzhou1')

  await newcomer.tap('项目')
  await newcomer.sees('请先选择公司.')
  await choose(newcomer, '一线公司', '上海区域', '东江公司')
  await choose(newcomer, '项目', '云栖花园')
  await choose(newcomer, '分期', '一期')
  await choose(newcomer, '单位', '衡岳工程监理有限公司')
  await newcomer.tap('严守正')

  // Another company has others, also while nobody knows them.
  server.faults.order({ address: 'getZcsprList', html: 'Bad Gateway', times: 1 })
  await choose(newcomer, '单位', '禾川建筑工程有限公司')
  await newcomer.sees('重试')
  await newcomer.tap('提交')
  await newcomer.sees('请选择注册审批人.')
  await choose(newcomer, '单位', '衡岳工程监理有限公司')
  await newcomer.tap('严守正')

  await newcomer.tap('岗位')
  await newcomer.tap(/^监理$/)
  await choose(newcomer, '角色', '监理资料员')
  await newcomer.tap('提交')
  await newcomer.sees('注册成功，请等待审批!')
  await newcomer.tap(/^确定$/)
  await newcomer.stands('login')

  const zj = await phone('zj')
  await zj.open('userRegisterApprList')
  await zj.tap('苏晚舟')
  await choose(zj, '工作范围', '3#楼')
  await zj.tap(/^确认$/)
  await zj.tap('交接')
  await zj.tap('同意')
  await zj.sees('请选择交接人.')
  await zj.tap('交接人')
  await zj.tap('搜索')
  await zj.page.getByPlaceholder('搜索').fill('白')
  await zj.page.keyboard.press('Enter')
  await zj.tap('白露(监理员)')
  await zj.tap('完成')
  await zj.stands('userRegisterApprDetail')
  await zj.sees('白露(监理员)')
  await zj.tap('同意')
  await zj.stands('userRegisterApprList')
  await expect(zj.front.locator('.order-card', { hasText: '苏晚舟' })).toContainText('审批通过')

  // The next one, opened from the to-dos, has buildings of its own: none yet.
  await zj.open('backlogList')
  await zj.tap(/凌霄/)
  await choose(zj, '工作范围')
  await expect(zj.cell('3#楼')).toHaveAttribute('aria-pressed', 'false')

  await newcomer.fillIn('13900003001', 'Wanzhou1')
  await expect(newcomer.window('login')).toHaveCount(0)
  await newcomer.open('responsibilityAuthority')
  await expect(newcomer.front.locator('.list-row')).toHaveText(['云栖花园>一期', '松间里>一期'])
})

test('on the older pages somebody asks for another building, and the approver adds one that a colleague hands over', async ({
  phone,
  server,
}) => {
  const jly = await phone('jly')
  await jly.open('respScope')
  await jly.front.locator('.row-group', { hasText: '云栖花园' }).getByText('编辑').tap()
  await expect(jly.front.locator('.list-row', { hasText: '楼栋' })).toContainText('1#楼')
  await choose(jly, '楼栋', '2#楼')
  await jly.tap(/^确认$/)
  await jly.tap('严守正')
  server.faults.order({ address: 'workscope/edit', html: 'Bad Gateway', times: 1 })
  await jly.tap('提交审批')
  await jly.sees(/服务器繁忙/)
  await jly.tap('提交审批')
  await jly.stands('respScope')
  await jly.sees('待审批')

  const zj = await phone('zj')
  const takeFrom = async (colleague: string, ...buildingsThatStay: string[]) => {
    await zj.tap('交接人')
    await zj.tap(colleague)
    await choose(zj, '工作范围', ...buildingsThatStay)
    await zj.tap(/^确认$/)
    await zj.tap('完成')
  }
  await zj.open('userProjectApprList')
  await zj.tap('白露')
  await zj.tap('交接')
  await zj.tap('同意')
  await zj.sees('请选择交接人工作范围.')
  await takeFrom('秦越', '1#楼', '2#楼')
  await zj.sees('1#楼,2#楼,3#楼')
  // Whoever goes back to new work forgets the colleague.
  await zj.tap('新增')
  await zj.tap('交接')
  await zj.tap('同意')
  await zj.sees('请选择交接人工作范围.')
  await takeFrom('秦越', '1#楼', '2#楼')
  await zj.tap('同意')
  await zj.stands('userProjectApprList')
  await expect(zj.front.locator('.order-card', { hasText: '白露' })).toContainText('审批通过')

  const colleague = await phone('jl3')
  for (const [person, buildings] of [
    [jly, '1#楼,2#楼,3#楼'],
    [colleague, '1#楼,2#楼'],
  ] as const) {
    await person.open('responsibilityAuthority')
    await person.tap('云栖花园>一期')
    await expect(person.front.locator('.list-row', { hasText: '楼栋' })).toContainText(buildings)
  }
})
