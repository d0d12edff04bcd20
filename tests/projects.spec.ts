import { expect, test, type Phone } from './phone'

test('the only project of a user comes without a tap, and work goes on there after a restart without a network', async ({
  phone,
}) => {
  const one = await phone('one')
  await one.sees('云栖花园项目数据同步成功!')
  await one.open('projectPicSynchronous')
  await mark(one, '云栖花园').tap()
  await one.tap('确定')
  await expect(mark(one, '云栖花园')).toHaveText('已下载')

  await one.goOffline()
  await one.reload()
  await one.open('selectLocation')
  for (const place of ['1#楼', '一单元', '101']) await one.tap(place)
  await one.sees('云栖花园>一期>1#楼>一单元>101')
  await expect(one.front.locator('.sheet img')).toBeVisible()
})

test('a network that goes away, or a reload, leaves every project whole or absent, and downloads go on', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy', { projects: ['云栖花园'] })
  await sgy.open('myProjectList')
  const request = () => sgy.page.waitForRequest(/dataInProject/)

  // The connection breaks before the answer is there, and the next project, which waits, finds no network.
  server.faults.order({ address: 'dataInProject', delay: 1500, lost: true })
  await Promise.all([request(), mark(sgy, '云栖花园').tap()])
  await mark(sgy, '临港物流园').tap()
  await sgy.context.setOffline(true)
  await expect(mark(sgy, '云栖花园')).toHaveText('重试')
  await expect(mark(sgy, '临港物流园')).toHaveText('重试')

  await sgy.context.setOffline(false)
  server.faults.clear()
  await mark(sgy, '临港物流园').tap()
  await expect(mark(sgy, '临港物流园')).toHaveText('已下载')
  server.faults.order({ address: 'dataInProject', delay: 1500 })
  await Promise.all([request(), mark(sgy, '望江台').tap()])
  await sgy.reload()
  await expect(mark(sgy, '云栖花园')).toHaveText('更新')
  await expect(mark(sgy, '临港物流园')).toHaveText('更新')
  await expect(mark(sgy, '望江台')).toHaveText('下载')
})

test('a broken package of drawings can be tried again', async ({ phone }) => {
  const sgy = await phone('sgy', { projects: [] })
  await sgy.open('projectPicSynchronous')
  await sgy.page.getByText('西岭公司').last().tap()
  for (let attempt = 1; attempt <= 2; attempt++) {
    await mark(sgy, '松间里').tap()
    await sgy.tap('确定')
    await expect(mark(sgy, '松间里')).toHaveText('重试')
  }
  await sgy.reload()
  await sgy.page.getByText('西岭公司').last().tap()
  await expect(mark(sgy, '松间里')).toHaveText('下载')
})

/** What the button of a project says. */
function mark(phone: Phone, project: string) {
  return phone.front.locator('.project', { hasText: project }).locator('.download-mark')
}
