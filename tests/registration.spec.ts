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

test('somebody without an account registers for a stage, and nothing is lost when the first try fails', async ({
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
  await choose(newcomer, '华南区域', '西岭公司', '松间里', '一期')
  await newcomer.tap('单位')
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
