import { picturesOf } from '../server/operations/files'
import { processTasksOf } from '../server/processTasks'
import { expect, launchBrowser, startPhone, test, type Phone } from './phone'

test('storeys of two buildings are reported with one photo, the refused one again', async ({ phone, server }) => {
  const { reports } = processTasksOf(server.world)
  const known = reports.length
  const sgy = await phone('sgy')
  await sgy.open('quoteAcceptance')
  await chooseStep(sgy)
  await choosePositions(sgy, { '1#楼': ['9层', '10层'], '2#楼': ['1层'] })
  await complete(sgy)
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
  await expect(sgy.cell('1层')).toContainText('待验收')

  await sgy.open('nodeManagement')
  await sgy.sees('云栖花园>一期>2#楼>1层')
  const jlgcs = await phone('jlgcs')
  for (const place of ['1#楼 9层', '1#楼 10层', '2#楼 1层']) await jlgcs.sees(`一期 ${place} 钢筋绑扎`)
})

test('two reports saved without a network outlive the browser, and reach the server once', async ({
  server,
}, testInfo) => {
  const { reports } = processTasksOf(server.world)
  const known = reports.length
  const storage = testInfo.outputPath('phone')
  let sgy = await startPhone(await launchBrowser(storage), { server })
  await sgy.logIn('sgy')
  // The phone knows the positions that it has seen.
  await sgy.open('quoteAcceptance')
  await chooseStep(sgy)
  await choosePositions(sgy, { '1#楼': ['9层'], '2#楼': ['1层'] })
  await sgy.back()

  await sgy.goOffline()
  await sgy.page.getByLabel('新增').tap()
  await sgy.tap('提报验收')
  await chooseStep(sgy)
  await choosePositions(sgy, { '1#楼': ['10层'], '2#楼': ['2层'] })
  await complete(sgy)
  await sgy.tap(/^保存$/)
  await sgy.sees('已保存至待提交列表！')
  await expect(sgy.front.locator('.list-card')).toHaveCount(2)

  // A step of which the phone knows that nothing has to be judged.
  await sgy.open('quoteAcceptance')
  await chooseStep(sgy, '园建')
  await sgy.tap('竣工验收')
  await sgy.tap(/^保存$/)
  await expect(sgy.front.locator('.list-card')).toHaveCount(3)
  await sgy.context.close()

  sgy = await startPhone(await launchBrowser(storage, { offline: true }), { server })
  await sgy.store({ currentProId: 'P002' })
  await sgy.open('pendingList')
  await sgy.sees('其他项目还有待提交项：云栖花园')
  await sgy.store({ currentProId: 'P001' })
  await sgy.open('pendingList')
  await sgy.sees('一期>1#楼>10层')
  expect(reports).toHaveLength(known)

  await sgy.goOnline()
  await sgy.tap('全部提交')
  await sgy.sees('暂无待提交项')
  expect(reports.slice(known).map(({ position, entries }) => [position.address, entries.length])).toEqual([
    ['云栖花园>一期>1#楼>10层', 1],
    ['云栖花园>一期>2#楼>2层', 1],
    ['云栖花园>一期', 1],
  ])
  expect(picturesOf(server.world).size).toBe(1)
  await sgy.context.close()
})

test('a sample goes out with the task of its step, however late that comes, and keeps a name that was typed', async ({
  phone,
  server,
}) => {
  const project = { currentProId: 'P002', currentProName: '临港物流园' }
  const sgy = await phone('sgy', { projects: ['临港物流园'], stored: project })
  await sgy.open('quoteAcceptance')
  const name = sgy.page.getByPlaceholder('请输入验收部位')
  server.faults.order({ address: 'newSampleAcceptanTask', delay: 4000, times: 1 })
  await chooseStep(sgy, '混凝土浇筑')
  await name.fill('东侧样板')
  await sgy.tap('验收人')
  await sgy.front.locator('.person-item').first().tap()
  await sgy.tap('全部合格')
  const request = sgy.page.waitForRequest(/newPlanTaskManySave/)
  await sgy.tap(/^提交$/)
  expect((await request).postDataJSON()).toMatchObject({
    taskName: '东侧样板',
    stastIdList: [expect.stringContaining('混凝土浇筑样板')],
  })
  await sgy.sees('提交成功！')

  await sgy.open('quoteAcceptance')
  await expect(name).toHaveValue('东侧样板')
  await chooseStep(sgy, '砌筑完成')
  await expect(name).toHaveValue('东侧样板')
  // One that came with its step goes with it.
  await name.fill('')
  for (const step of ['混凝土浇筑', '砌筑完成']) {
    await chooseStep(sgy, step)
    await expect(name).toHaveValue(`${step}样板`)
  }

  // Nobody has closed that form: it comes back where it was opened, and not for hidden works.
  await sgy.open('quoteAcceptance', { isHiddenAcceptance: 1 })
  await sgy.sees('临港物流园>一期')
  await expect(sgy.front).not.toContainText('砌筑完成')
  await sgy.open('quoteAcceptance')
  await sgy.sees(/砌筑完成$/)
})

async function chooseStep(phone: Phone, step = '钢筋绑扎'): Promise<void> {
  await phone.tap('分期')
  await phone.tap(/^一期$/)
  await phone.tap('工序')
  await phone.tap(step)
}

async function choosePositions(phone: Phone, storeys: Record<string, string[]>): Promise<void> {
  await phone.tap('验收部位')
  for (const [building, names] of Object.entries(storeys)) {
    await phone.cell(building).tap()
    for (const name of names) await phone.cell(name).tap()
    await phone.front.getByRole('tab').first().tap()
  }
  await phone.tap('确定')
}

/** Names the supervisor, takes a photo and judges what must be in order. */
async function complete(phone: Phone): Promise<void> {
  await phone.tap('验收人')
  await phone.tap('江照临')
  await phone.addPhoto({ camera: true })
  await phone.tap('全部合格')
}
