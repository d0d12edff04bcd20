import { expect, test } from './phone'

test('an item of a plan is completed with photos, and a chart shows two steps of the building', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs')
  await gcs.open('administrativeList')
  await gcs.tap('请选择')
  await gcs.tap('一期')
  const plan = gcs.front.locator('.plan-card', { hasText: '精装修施工计划' })
  await expect(plan).toContainText('已完成4')
  await plan.tap()
  await gcs.tap('请选择')
  await gcs.tap('1#楼')
  await gcs.front.getByText('点击展开更多').first().tap()
  await gcs.tap('公区精装完成')

  await gcs.tap(/^完成$/)
  await gcs.sees('请输入完成时间')
  await gcs.front.getByRole('textbox').fill('公区已全部完成')
  await gcs.addPhoto()
  await gcs.tap('完成时间')
  await gcs.tap('确定')
  await gcs.sees(/ 23:59:59$/)
  server.faults.order({ address: 'checkPlan', html: 'Bad Gateway', times: 1 })
  await gcs.tap(/^完成$/)
  await gcs.sees(/Bad Gateway/)
  await gcs.tap(/^完成$/)

  await gcs.stands('administrativeDescList')
  await gcs.front.getByText('点击展开更多').first().tap()
  const item = gcs.front.locator('button', { hasText: '公区精装完成' })
  await expect(item).toContainText('已完成')
  await item.tap()
  await expect(gcs.front.locator('.photo-tiles img')).toHaveCount(1)
  await expect(gcs.front.getByText('完成', { exact: true })).toHaveCount(0)
  await gcs.back()

  await gcs.tap('计划形象')
  await gcs.sees('土建移交精装')
  await gcs.tap('展示节点选择()')
  await gcs.tap('墙面抹灰')
  await gcs.tap('公区瓷砖铺贴')
  await gcs.tap('确认')
  await gcs.sees('展示节点选择(2)')
  await expect(gcs.front.locator('.room-grid .column')).toHaveCount(2)

  // A column leads back to the plan of this very building.
  await gcs.front.locator('.room-grid .column').first().tap()
  await gcs.stands('administrativeDescList')
  await gcs.sees('云栖花园 一期 1#楼')
})
