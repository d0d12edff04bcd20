import type { SampleServer } from '../server/createServer'
import { positionsOf } from '../server/positions'
import { stepsOf } from '../server/processNodes'
import { processTasksOf } from '../server/processTasks'
import { expect, test, type Phone } from './phone'

test('a refused room is checked anew, the accepted one sampled, and the live list says the same', async ({
  phone,
  server,
}) => {
  const reports = reportRooms(server)
  const sgy = await phone('sgy')
  await checkAnew(sgy)
  await sgy.sees('2#楼>一单元>903')
  await sgy.addPhoto()
  // The record arrives, its list doesn't: the supervisor must not wait for a place that nobody has reported.
  server.faults.order({ address: 'createnodelist', html: 'Bad Gateway', times: 1 })
  await sgy.tap('完成')
  await expect(sgy.front.getByRole('button', { name: '完成' })).toBeEnabled()
  expect(reports[2]!.state).toBe(7)
  await sgy.tap('完成')
  await sgy.stands('getNodeDetailSubmit')
  await expect(place(sgy, '903')).toContainText('待验收')

  // The owner samples in all projects, each under its own name.
  const gcs = await phone('gcs', { stored: { currentProId: 'P006', currentProName: '松间里' } })
  await gcs.open('getNodeListJia')
  await gcs.tap('901、902、903')
  await expect(place(gcs, '902')).toContainText('60%')
  await place(gcs, '901').getByText('抽检').tap()
  await gcs.tap('确认提验')
  await gcs.stands('waitingNodeList')
  await gcs.tap('确认提交')
  await gcs.sees('暂无待提交节点')
  expect(server.arrived.findLast(({ path }) => path === 'node/createnode')!.body.R_projectid).toBe('P001')
  await gcs.back()
  await place(gcs, '901').getByText('合格').tap()
  await gcs.front.getByRole('button', { name: '历史详情' }).tap()
  for (const step of ['自检：石大勇', '初检：白露', '终检：顾以宁']) await gcs.sees(step)

  expect(reports.map(({ state, totalRate }) => [state, totalRate])).toEqual([
    [6, 100],
    [2, 60],
    [1, 0],
  ])
  await sgy.open('nodeManagement')
  for (const [room, state] of [
    ['901', '抽检合格'],
    ['902', '验收合格'],
    ['903', '待验收'],
  ])
    await expect(sgy.front.locator('.process-card', { hasText: `2#楼>一单元>${room}` })).toContainText(state!)
})

test('a room that is checked anew reaches its supervisor also when the form closes meanwhile', async ({
  phone,
  server,
}) => {
  const reports = reportRooms(server)
  const sgy = await phone('sgy')
  await checkAnew(sgy)
  server.faults.order({ address: 'createnode.do', delay: 1500, times: 1 })
  const begun = sgy.page.waitForRequest(/createnode\.do/)
  await sgy.tap('完成')
  await begun
  await sgy.back()
  await sgy.stands('getNodeDetailSubmit')
  await expect.poll(() => reports[2]!.state).toBe(1)
})

test('a room whose answer got lost isn’t reported again over what its supervisor has decided since', async ({
  phone,
  server,
}) => {
  const [, , room] = reportRooms(server)
  const sgy = await phone('sgy')
  await checkAnew(sgy)
  server.faults.order({ address: 'createnodelist', lost: true, times: 1 })
  await sgy.tap('完成')
  await expect(sgy.front.getByRole('button', { name: '完成' })).toBeEnabled()
  processTasksOf(server.world).save(server.world.findPerson('jly')!, {
    manyId: room!.manyId,
    passed: false,
    totalRate: 0,
  })
  await sgy.tap('完成')
  await sgy.stands('getNodeDetailSubmit')
  expect(room!.state).toBe(7)
})

test('a check that has a fault is corrected, and never replaced while its record is missing', async ({
  phone,
  server,
}) => {
  reportRooms(server)
  const sgy = await phone('sgy')
  const refused = sgy.front.getByRole('button', { name: '不合格' }).first()
  await checkAnew(sgy)
  await refused.tap()
  await sgy.tap('完成')
  await sgy.stands('getNodeDetailSubmit')
  server.faults.order({ address: 'detail/getNodeDetail', cut: true, times: 1 })
  await place(sgy, '903').getByText('修改').tap()
  await sgy.sees('加载失败')
  await expect(sgy.front.getByRole('button', { name: '完成' })).toBeDisabled()
  await sgy.tap('重试')
  await expect(refused).toHaveAttribute('aria-pressed', 'true')
})

async function checkAnew(phone: Phone): Promise<void> {
  await phone.open('getNodeListSubmit')
  await phone.tap('901、902、903')
  await place(phone, '903').getByText('录入').tap()
}

test('an owner corrects a sample that waits, and goes on with the rooms that are left', async ({ phone, server }) => {
  reportRooms(server)
  const { nodeTypeId, nodeName: nodeTypeName } = stepNamed('卫生间闭水试验')
  const gcs = await phone('gcs', { stored: { userType: '2', nodeTypeId, nodeTypeName } })
  const rooms = gcs.front.locator('li b')
  await gcs.open('nodeInspection/searchRoom2', { window: 'searchRoom2' })
  await gcs.tap('2#楼')
  for (const room of ['901', '902']) await gcs.cell(room).tap()
  await gcs.tap('下一步')
  await place(gcs, '901').getByText('复验').tap()
  await gcs.tap('确认提验')
  await gcs.front.locator('.waiting').tap()
  await expect(rooms).toHaveText(['901'])
  await gcs.back()
  await gcs.stands('waitingNodeList')
  await gcs.back()
  await expect(rooms).toHaveText(['901', '902'])
  await expect(place(gcs, '901')).toContainText('已保存')
  await gcs.back()
  await expect(gcs.front.locator('.cell-grid [aria-pressed=true]')).toHaveText('902')

  await gcs.tap('下一步')
  await place(gcs, '902').getByText('复验').tap()
  await gcs.tap('确认提验')
  await gcs.stands('waitingNodeList')
  await gcs.back()
  await gcs.stands('getNodeDetailSubmit2')
  await gcs.reload()
  await expect(rooms).toHaveText(['902'])
  await place(gcs, '902').getByText('复验').tap()
  await gcs.tap('确认提验')
  await gcs.tap('确认提交')
  await gcs.sees('暂无待提交节点')
  await gcs.back()
  await gcs.reload()
  await place(gcs, '902').getByText('已复验').tap()
  await gcs.stands('nodeInspectionCheckDetail')
})

test('of a submission that came back two rooms go to the supervisor, and the third can follow', async ({
  phone,
  server,
}) => {
  const typeid = stepNamed('墙面抹灰').nodeTypeId
  const sgy = await phone('sgy', { stored: { nodelistid: 'S3', nodeTypeId: typeid, jia_proid: '' } })
  await sgy.open('backLogListToEntering')
  await sgy.sees('101')
  await sgy.tap('全部提交')
  await sgy.sees('监理员不能为空!')
  await chooseSupervisor(sgy)
  // Whoever looks again and chooses nobody keeps the one that the page shows.
  await sgy.tap('监理')
  await sgy.tap('关闭')
  await sgy.tap('101')
  await sgy.tap('102')
  await sgy.tap('提交已选项')
  await sgy.sees('102,101')
  await sgy.back()

  await sgy.open('backLogListToEntering')
  await chooseSupervisor(sgy)
  await sgy.tap('全部提交')
  await sgy.sees('102,101  已经编辑，不能重复提交，请重新选择')
  await sgy.tap('确定')
  await sgy.open('backLogListToEntering')
  await chooseSupervisor(sgy)
  await sgy.tap('103')
  await sgy.tap('提交已选项')
  await sgy.tap('确认提交')
  await sgy.sees('暂无待提交节点')
  const lists = server.arrived.filter(({ path }) => path === 'node/createnodelist').map(({ body }) => body)
  expect(lists.map(({ checkPresionId, nodelist }) => [checkPresionId, nodelist.length])).toEqual([
    ['jly', 2],
    ['jly', 1],
  ])
})

test('storeys of the main structure that came back are reported one after the other', async ({ phone, server }) => {
  reportPlaces(server, '模板安装', /一期>3#楼>[123]层$/, [0, 0, 0])
  const nodeTypeId = stepNamed('模板安装').nodeTypeId
  const sgy = await phone('sgy', { stored: { nodelistid: 'today', nodeTypeId, jia_proid: '' } })
  for (const storey of ['1层', '2层']) {
    await sgy.open('backLogListToEntering')
    await chooseSupervisor(sgy)
    await sgy.front.getByRole('checkbox', { name: storey }).tap()
    await sgy.tap('提交已选项')
    await sgy.tap('确认提交')
    await sgy.sees('暂无待提交节点')
  }
})

/** One is complete, one accepted at 60 %, one refused. */
function reportRooms(server: SampleServer) {
  return reportPlaces(server, '卫生间闭水试验', /一期>2#楼>一单元>90\d$/, [100, 60, 0])
}

function reportPlaces({ world }: SampleServer, step: string, places: RegExp, rates: number[]) {
  const [sgy, jly] = ['sgy', 'jly'].map(account => world.findPerson(account)!)
  const tasks = processTasksOf(world)
  // A phone that looks for its own report would take a fresh one for it.
  const yesterday = world.date(-1)
  const relPlanNodeId = stepNamed(step).id
  const found = [...positionsOf('P001').values()].filter(({ address }) => places.test(address))
  return found.map(({ id }, index) => {
    const fields = { projectId: 'P001', relPlanNodeId, subjectIdList: [id], reception: 'jly', submission: 'today' }
    const { manyId } = tasks.save(sgy!, fields, yesterday)
    return tasks.save(jly!, { manyId, totalRate: rates[index], passed: rates[index]! > 0 }, yesterday)
  })
}

function stepNamed(name: string) {
  return [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === name)!
}

function place({ front }: Phone, name: string) {
  return front.getByRole('listitem').filter({ hasText: name })
}

async function chooseSupervisor(phone: Phone): Promise<void> {
  await phone.tap('监理')
  await phone.tap('白露')
  await phone.tap('完成')
}
