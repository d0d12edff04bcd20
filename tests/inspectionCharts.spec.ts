import { placesOf } from '../server/places'
import { stepsOf } from '../server/processNodes'
import { processTasksOf } from '../server/processTasks'
import { expect, test } from './phone'

test('the charts lead from a stage down to the rooms, each in the colour of whoever accepted it last', async ({
  phone,
  server,
}) => {
  const { world } = server
  const [sgy, jly, owner] = ['sgy', 'jly', 'gcs'].map(account => world.findPerson(account)!)
  const tasks = processTasksOf(world)
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === '吊顶验收')!
  const rooms = placesOf('P001').rooms.filter(({ unitId }) => unitId.startsWith('P001-01-F02-'))
  const [, partly, sampled, refused] = [0, 1, 2, 3].map(index => {
    const place = { projectId: 'P001', relPlanNodeId: step.id, subjectIdList: [rooms[index]!.roomId] }
    return tasks.save(sgy!, { ...place, reception: 'jly' })
  })
  tasks.save(jly!, { manyId: partly!.manyId, totalRate: 60 })
  tasks.save(jly!, { manyId: sampled!.manyId, totalRate: 100 })
  tasks.save(owner!, { manyId: sampled!.manyId, totalRate: 100 })
  tasks.save(jly!, { manyId: refused!.manyId, totalRate: 0, passed: false })

  const gcs = await phone('gcs')
  await gcs.open('stagesList')
  const works = gcs.front.locator('.node-rings').getByRole('button', { name: '装修' })
  await works.tap()
  await gcs.sees('请选择分期')
  await gcs.tap('确定')
  await gcs.tap('请选择')
  await gcs.tap('一期')
  await expect(works).not.toContainText(/^0%/)
  await works.tap()
  await gcs.stands('buildingShow2')
  await gcs.sees('云栖花园 一期')
  await gcs.tap('2栋')

  await gcs.stands('floorImgProgress')
  await gcs.tap('展示节点选择(2)')
  await gcs.front.getByRole('checkbox', { name: '吊顶验收' }).tap()
  await gcs.tap('确认')
  await gcs.sees('展示节点选择(1)')
  const cells = gcs.front.locator('.cell')
  for (const colour of ['green', 'teal', 'blue']) await expect(gcs.front.locator(`.cell.${colour}`)).toHaveCount(1)
  await expect(gcs.front.locator('.cell.grey')).toHaveCount((await cells.count()) - 3)

  // What another stage has reached stays unknown while the server fails; no figure of the former one stands in for it.
  await gcs.back()
  await gcs.back()
  server.faults.order({ address: 'totalimage', result: '500', desc: '系统繁忙', times: 1 })
  await gcs.front.locator('.filter-bar .tabs').getByText('一期').tap()
  await gcs.tap('二期')
  await gcs.sees('系统繁忙')
  await expect(works).toContainText(/^0%/)
  await expect(gcs.front.getByText('重试')).toBeVisible()
  expect(await gcs.stored('stageId')).toBe('P001-02')
})
