import { expect, test } from './phone'

test('feedback that could not be sent goes out with its photos later, and its answer is read and judged', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.open('workbench')
  await sgy.front.getByLabel('评价').tap()
  await sgy.front.locator('textarea').fill('图纸打开很慢')
  await sgy.addPhoto({ count: 2 })
  await sgy.front.getByLabel('有时出错').tap()
  server.faults.order({ address: 'feeback/add', cut: true, times: 2 })
  await sgy.tap(/^提交$/)
  await sgy.sees('提交失败!')
  await sgy.reload()
  await expect(sgy.front.locator('textarea')).toHaveValue('图纸打开很慢')
  await expect(sgy.front.locator('.photo-field .full')).toHaveCount(2)
  await sgy.tap(/^提交$/)
  await sgy.sees('提交失败!')
  server.faults.order({ address: 'createimage', result: '500', desc: '系统繁忙', times: 1 })
  await sgy.tap('重新提交')
  await sgy.sees('系统繁忙')
  await sgy.tap('重新提交')
  await sgy.sees('提交成功')
  const evaluation = server.arrived.findLast(({ path }) => path === 'evaluate/create')!.body
  expect(evaluation.evaluateResultDetail).toMatchObject([{ scoreValue: 5 }, { scoreValue: 2 }, { scoreValue: 5 }])

  await sgy.tap('反馈记录')
  const cards = sgy.front.locator('.list-card')
  await expect(cards).toHaveCount(1)
  await expect(cards).toContainText('待处理')
  await sgy.back()
  await sgy.stands('todoList')

  const answered = Date.now() + 60_000
  Object.assign(server.world, { now: () => answered })
  await sgy.tap('我的')
  const entry = sgy.front.locator('.list-row', { hasText: '我要反馈' })
  await expect(entry.locator('.dot')).toBeVisible()
  await entry.tap()
  await cards.tap()
  await expect(sgy.front.locator('.photo-tiles img')).toHaveCount(2)
  await sgy.tap('未解决')
  await sgy.sees('已反馈至客服!')
  // It still isn't solved.
  await sgy.tap('未解决')
  const verdicts = () => server.arrived.filter(({ path }) => path === 'feeback/opinions').length
  await expect.poll(verdicts).toBe(2)
  await sgy.tap('解决了')
  await expect(sgy.front.getByText('解决了')).toHaveAttribute('aria-pressed', 'true')
  await sgy.back()
  await expect(cards).toContainText('已处理')
  await sgy.back()
  await expect(entry.locator('.dot')).toHaveCount(0)
})

test('whoever changes the password works on when the login expires, and gets in with the new one alone', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy')
  await sgy.open('setUp')
  await sgy.tap('修改密码')
  const enter = async (...passwords: string[]) => {
    for (const [place, text] of passwords.entries()) await sgy.front.locator('input').nth(place).fill(text)
    await sgy.tap(/^确认新密码$/)
  }
  await enter('Site2022', 'Site 2027', 'Site 2027')
  await sgy.sees(/密码格式错误/)
  await enter('Site2021', 'Site-2027', 'Site-2027')
  await sgy.sees('旧密码错误！')

  // The window is left before the answer is there.
  server.faults.order({ address: 'changePassword', delay: 1000, times: 1 })
  const answered = sgy.page.waitForResponse(/changePassword/)
  await enter('Site2022', 'Site-2027', 'Site-2027')
  await sgy.back()
  await answered
  server.world.expireTokens()
  await sgy.tap('修改密码')
  await enter('Site-2027', 'Site-2028', 'Site-2028')
  await sgy.sees('密码修改完成')
  await sgy.stands('setUp')

  await sgy.tap('退出登录')
  await sgy.tap(/^确定$/)
  await sgy.stands('login')
  await sgy.fillIn('sgy', 'Site-2027')
  await sgy.sees('用户名或密码错误！')
  await sgy.fillIn('sgy', 'Site-2028')
  await sgy.stands('todoList')
})
