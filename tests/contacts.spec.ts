import { expect, test, type Phone } from './phone'

test('somebody without a network calls a supervisor by her company and a supplier by his name', async ({ phone }) => {
  const sgy = await phone('sgy')
  const dialled = await dialler(sgy)
  await sgy.goOffline()
  await sgy.tap('通讯录')
  await sgy.tap('我的群组')
  await sgy.tap('衡岳工程监理有限公司')
  await sgy.tap('白露')
  await sgy.tap('拨打该电话')
  await expect.poll(() => dialled).toEqual(['tel:13800001010'])
  for (const window of ['contactUserList', 'contactGroup', 'phoneList']) {
    await sgy.back()
    await sgy.stands(window)
  }

  await sgy.tap('搜索')
  await sgy.front.getByRole('searchbox').fill('松')
  await sgy.front.getByRole('button', { name: '拨打电话' }).tap()
  await expect.poll(() => dialled).toEqual(['tel:13800001010', 'tel:13800001012'])
  await sgy.tap('取消')
  const recent = sgy.front.locator('.person-item')
  await expect(recent).toHaveText([/林松/, /白露/])
  await sgy.reload()
  await expect(recent).toHaveText([/林松/, /白露/])
})

/** Stands in for the phone's dialler, and keeps the numbers that it is handed. */
async function dialler({ page }: Phone): Promise<string[]> {
  const numbers: string[] = []
  await page.exposeFunction('dialled', (url: string) => numbers.push(url))
  await page.evaluate(() =>
    navigation.addEventListener('navigate', event => {
      if (!event.destination.url.startsWith('tel:')) return
      event.preventDefault()
      Reflect.get(window, 'dialled')(event.destination.url)
    }),
  )
  return numbers
}
