import { expect, test } from './phone'

test('a failure is told beside the button that tries again, which stands only where it can help', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', { stored: { dataTag: '3' } })
  await gcs.page.setViewportSize({ width: 360, height: 640 })
  server.faults.order({ address: 'bugs/', result: '500', desc: '系统繁忙' })
  await gcs.open('allQuestion')
  const toast = gcs.page.locator('.toast', { hasText: '系统繁忙' })
  const again = gcs.front.getByRole('button', { name: '重试' })
  const [told, button] = [(await toast.boundingBox())!, (await again.boundingBox())!]
  expect(told.y >= button.y + button.height || told.y + told.height <= button.y).toBe(true)

  await expect(toast).toHaveCount(0)
  await gcs.sees('系统繁忙')
  server.faults.clear()
  await again.tap()
  await expect(gcs.front.locator('.problem-card').first()).toBeVisible()

  await gcs.store({ serialId: 'BG-0', messageid: '' })
  await gcs.open('changeOrderConf')
  await expect(gcs.front.getByText('该变更单不存在或已删除')).toBeVisible()
  await expect(again).toHaveCount(0)
})
