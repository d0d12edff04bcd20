import { picturesOf } from '../server/operations/files'
import { processTasksOf } from '../server/processTasks'
import { expect, test, type Phone } from './phone'

test('storeys of two buildings are reported with one photo, the refused one again', async ({ phone, server }) => {
  const { reports } = processTasksOf(server.world)
  const known = reports.length
  const sgy = await phone('sgy')
  await sgy.open('quoteAcceptance')
  await chooseStep(sgy)
  await choosePositions(sgy, { '1#楼': ['9层', '10层'], '2#楼': ['1层'] })
  await sgy.tap('验收人')
  await sgy.tap('江照临')
  await sgy.tap('点击上传')
  await sgy.givePhotos(sgy.page.getByText('拍照'))
  await sgy.tap(/^完成$/)
  await sgy.tap('全部合格')
  server.faults.order({ address: 'newPlanTaskManySave', desc: '项目已锁定', times: 1 })
  await sgy.tap(/^提交$/)
  await sgy.sees(/项目已锁定\(9层\)/)
  await sgy.tap(/^确定$/)
  await sgy.tap(/^提交$/)
  await sgy.sees('提交成功！')

  expect(reports.slice(known).map(({ position, state, reception }) => [position.address, state, reception])).toEqual([
    ['云栖花园>一期>1#楼>10层', 1, 'jlgcs'],
    ['云栖花园>一期>2#楼>1层', 1, 'jlgcs'],
    ['云栖花园>一期>1#楼>9层', 1, 'jlgcs'],
  ])
  expect(picturesOf(server.world).size).toBe(1)

  // The next report starts with the same step, and its positions are taken.
  await sgy.open('quoteAcceptance')
  await sgy.tap('验收部位')
  await sgy.tap('2#楼')
  await expect(cell(sgy, '1层')).toContainText('待验收')

  const jlgcs = await phone('jlgcs')
  for (const place of ['1#楼 9层', '1#楼 10层', '2#楼 1层']) await jlgcs.sees(`一期 ${place} 钢筋绑扎`)
})

async function chooseStep(phone: Phone): Promise<void> {
  await phone.tap('分期')
  await phone.tap(/^一期$/)
  await phone.tap('工序')
  await phone.tap('主体结构')
  await phone.tap('钢筋绑扎')
}

async function choosePositions(phone: Phone, storeys: Record<string, string[]>): Promise<void> {
  await phone.tap('验收部位')
  for (const [building, names] of Object.entries(storeys)) {
    await cell(phone, building).tap()
    for (const name of names) await cell(phone, name).tap()
    await phone.front.getByRole('tab').first().tap()
  }
  await phone.tap('确定')
}

/** In the open sheet, by its whole name. */
function cell(phone: Phone, name: string) {
  return phone.front.locator('.cell-grid button', { has: phone.page.getByText(name, { exact: true }) })
}
