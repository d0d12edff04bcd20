import type { SampleServer } from '../server/createServer'
import { positionsOf } from '../server/positions'
import { stepsOf } from '../server/processNodes'
import { processTasksOf } from '../server/processTasks'
import { expect, test, type Phone } from './phone'

test('three storeys are accepted, sampled and reported again', async ({ phone, server }) => {
  const [seventh, eighth, ninth] = reportStoreys(server)
  const states = () => [seventh, eighth, ninth].map(report => [report!.state, report!.totalRate])

  const jlgcs = await phone('jlgcs')
  await openTodo(jlgcs, '7层')
  await jlgcs.tap('全部合格')
  await jlgcs.tap(/^提交$/)
  await jlgcs.sees('提交成功！')
  // The phone ends the app over a form that is done with: it doesn't open again.
  await jlgcs.page.reload()
  await jlgcs.stands('todoList')

  // In the basement there is no network: the decision waits, and goes out once.
  await openTodo(jlgcs, '8层')
  await jlgcs.goOffline()
  await jlgcs.tap('全部合格')
  // The phone ends the app behind the camera.
  await jlgcs.reload()
  await jlgcs.tap(/^提交$/)
  await jlgcs.sees(/待提交列表/)
  await jlgcs.tap('确定')
  expect(states()[1]).toEqual([1, 0])
  await jlgcs.goOnline()
  await jlgcs.open('pendingList')
  await jlgcs.tap('全部提交')
  await jlgcs.sees('暂无待提交项')

  await jlgcs.open('todoList')
  await openTodo(jlgcs, '9层')
  await jlgcs.front.getByRole('slider').fill('50')
  await submit(jlgcs)
  expect(states()).toEqual([
    [2, 100],
    [2, 100],
    [2, 50],
  ])

  const gcs = await phone('gcs')
  await openTodo(gcs, '7层')
  await submit(gcs)
  await openTodo(gcs, '8层')
  await gcs.tap('全部合格')
  await gcs.front.getByRole('button', { name: '不合格' }).last().tap()
  // Another step of the report, looked at meanwhile, changes nothing.
  await gcs.tap('历史记录')
  await gcs.tap('监理验收')
  await gcs.stands('acceptanceDetail')
  await gcs.back()
  await gcs.back()
  await send(gcs)
  expect(states()).toEqual([
    [6, 100],
    [8, 0],
    [2, 50],
  ])

  const sgy = await phone('sgy')
  await openTodo(sgy, '8层')
  await submit(sgy)
  await sgy.open('nodeManagement')
  await sgy.tap('1#楼>9层')
  await sgy.tap('再次提报')
  await submit(sgy)
  expect(states()).toEqual([
    [6, 100],
    [1, 0],
    [1, 50],
  ])

  // List, detail, history and positions say the same.
  await expect(sgy.front.locator('.process-card', { hasText: '1#楼>8层' }).first()).toContainText('待验收')
  await sgy.tap('1#楼>8层')
  await expect(sgy.front.locator('[aria-current=step]')).toHaveText('监理验收')
  await sgy.tap('历史记录')
  await expect(sgy.front.getByRole('listitem')).toHaveText([
    /提报验收.*石大勇.*工序完成0%/,
    /监理验收.*江照临.*工序完成100%/,
    /抽检.*顾以宁.*工序完成0%.*不合格 \(1\.现场与图纸一致;\)/,
    /提报验收.*石大勇.*工序完成0%/,
  ])
  await sgy.open('quoteAcceptance')
  for (const text of ['分期', /^一期$/, '工序', '混凝土浇筑', '验收部位', '1#楼']) await sgy.tap(text)
  for (const position of [/^7层.*抽检合格 100%/, /^8层.*待验收 0%/, /^9层.*待验收 50%/])
    await expect(sgy.front.locator('.cell-grid button', { hasText: position })).toBeVisible()
})

test('a supplier reads a report, but has nothing to decide', async ({ phone, server }) => {
  const { manyId } = reportStoreys(server)[0]!
  const nodeParamsforDetails = JSON.stringify({ projectId: 'P001', manyId, stastId: '' })
  const gys = await phone('gys', { stored: { nodeParamsforDetails } })
  await gys.open('supervisorAcceptance')
  await gys.sees('云栖花园>一期>1#楼>7层')
  await gys.sees('资料齐全')
  await expect(gys.front.getByRole('button', { name: /合格|提交|保存/, disabled: false })).toHaveCount(0)
})

/** The contractor's reports, as they come from the report form. */
function reportStoreys({ world }: SampleServer) {
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === '混凝土浇筑')!
  const positions = [...positionsOf('P001').values()]
  return ['7层', '8层', '9层'].map(storey => {
    const { id } = positions.find(({ address }) => address === `云栖花园>一期>1#楼>${storey}`)!
    const report = { projectId: 'P001', relPlanNodeId: step.id, subjectIdList: [id], reception: 'jlgcs' }
    return processTasksOf(world).save(world.findPerson('sgy')!, report)
  })
}

async function openTodo(phone: Phone, place: string): Promise<void> {
  await phone.tap(`一期 1#楼 ${place} 混凝土浇筑`)
  await phone.stands('supervisorAcceptance')
}

async function submit(phone: Phone): Promise<void> {
  await phone.tap('全部合格')
  await send(phone)
}

async function send(phone: Phone): Promise<void> {
  await phone.tap(/^提交$/)
  await phone.sees('提交成功！')
  await phone.tap('确定')
  await expect(phone.window('supervisorAcceptance')).toHaveCount(0)
}
