import { expect, test } from './phone'

test('a document is found by a word and read; one that is still loading never opens elsewhere', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.open('workbench')
  await sgy.tap('资料库')
  await sgy.tap('工艺做法')
  await sgy.front.getByPlaceholder('搜索').fill('防水')
  await sgy.page.keyboard.press('Enter')
  await expect(sgy.front.locator('.document')).toHaveCount(2)
  await sgy.tap('屋面防水工艺做法.pdf')
  await expect(sgy.front.locator('.pdf-pages canvas')).not.toHaveCount(0)
  await sgy.back()

  server.faults.order({ address: '/sample/documents', delay: 800, times: 1 })
  await sgy.tap('地下室底板防水工艺做法.pdf')
  await sgy.sees('加载进度')
  await sgy.back()
  await sgy.page.waitForTimeout(1000)
  await sgy.stands('information')
})
