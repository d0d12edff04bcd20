import { beforeAll, expect, test, vi } from 'vitest'
import type { ProjectRecord } from '@/contract/records'
import { SQLite_selSql, SQLite_transaction } from '@/core/storage/database'
import { replaceRows } from '@/core/reference/replaceRows'
import { getRecord, removeKeys, setRecord, setText } from '@/platform/store'
import type { Call } from '@/platform/workerCalls'
import { filterSteps } from './filterSteps'
import { positionFields, readStages, type PositionStep } from './positionSteps'
import { work, type FoundPositions } from './positionsWorker'

beforeAll(async () => {
  setText('currentProId', 'P1')
  const units = ['一单元', '公共区域'].map(unitName => ({ unitId: unitName, unitName, sort: 1 }))
  const building = { floorId: 'B1', floorName: '1#楼', floorType: 'DX03', sort: 1, unitData: units }
  setRecord('projectInfo_P1', [{ itemId: 'S1', itemName: '一期', status: 1, floorData: [building] }])
  const machine = (floorId: string, floorType: string, floorSort: string) => ({
    ...{ floorId, floorName: floorId, floorType, floorSort },
    itemId: 'S1',
  })
  const storey = (projecBuildid: string) => ({ floorId: `${projecBuildid}-1`, layername: '1', projecBuildid, sort: 1 })
  await SQLite_transaction([
    ...replaceRows('projectFloorDXJX', { proId: 'P1' }, [
      machine('塔吊', 'DX12', '2'),
      machine('电梯', 'DX14', '9'),
      machine('吊篮', 'DX16', '10'),
    ]),
    ...replaceRows('projectFloorData', { proId: 'P1' }, ['B1', '塔吊', '电梯', '吊篮'].map(storey)),
    ...replaceRows('roomInfo', { proId: 'P1' }, [{ roomId: 'R101', roomName: '101', unitId: '一单元' }]),
  ])
})

const openProject = (projectType: string) =>
  setRecord('projectList', [{ projectId: 'P1', projectType } as ProjectRecord])

/** Follows the names, and answers with the last entry and the names that come after it. */
async function walk(names: string[], machinery = false) {
  let [steps, last]: [PositionStep[], PositionStep | undefined] = [
    await readStages({ places: !machinery, machines: true }),
    undefined,
  ]
  for (const name of names) {
    last = steps.find(step => step.name === name)!
    steps = (await last.below?.()) ?? []
  }
  return { fields: Object.values(positionFields(last)), next: steps.map(({ name }) => name) }
}

test.each([
  [[], ['', '', ''], ['一期']],
  [['一期'], ['S1', 'DX02', 0], ['楼栋', '桩基', '地下室', '园林', '塔吊', '电梯', '吊篮']],
  [['一期', '楼栋'], ['', 'DX03', 1], ['1#楼']],
  [
    ['一期', '楼栋', '1#楼'],
    ['B1', 'DX03', 0],
    ['楼层', '房间', '立面'],
  ],
  [['一期', '楼栋', '1#楼', '楼层', '1'], ['B1-1', 'DX05', 0], []],
  [['一期', '楼栋', '1#楼', '房间'], ['', 'DX06', 1], ['一单元']],
  [['一期', '楼栋', '1#楼', '房间', '一单元'], ['一单元', 'DX06', 0], ['101']],
  [['一期', '塔吊'], ['塔吊', 'DX12', 1], ['1']],
  [['一期', '塔吊', '1'], ['塔吊-1', 'DX13', 0], []],
  [['一期', '电梯', '1'], ['电梯-1', 'DX15', 0], []],
  [['一期', '吊篮', '1'], ['吊篮-1', 'DX16', 0], []],
])('%j asks for %j', async (names, fields, next) => {
  openProject('LX002')
  expect(await walk(names)).toEqual({ fields, next })
})

test('the list of large machines offers only these, and in a logistics project nothing follows a stage', async () => {
  openProject('LX002')
  expect((await walk(['一期'], true)).next).toEqual(['塔吊', '电梯', '吊篮'])
  openProject('LX007')
  const [stage] = await readStages({ places: true, machines: true })
  expect(stage!.below).toBeUndefined()
})

test('places that come, or go, after the filter was made are there when it opens, and the way stays', async () => {
  openProject('LX002')
  const stages = getRecord('projectInfo_P1')!
  removeKeys('projectInfo_P1')
  const steps = filterSteps(() => readStages({ places: true, machines: true }))
  await vi.waitFor(() => expect(steps.list).toEqual([]))
  setRecord('projectInfo_P1', stages)
  await steps.refresh()
  const names = () => steps.list.map(({ name }) => name)
  expect(names()).toEqual(['一期'])

  for (const name of ['一期', '楼栋', '1#楼']) await steps.choose(steps.list.find(step => step.name === name)!)
  const way = () => steps.path.map(({ name }) => name)
  await steps.refresh()
  expect([way(), names()]).toEqual([
    ['一期', '楼栋', '1#楼'],
    ['楼层', '房间', '立面'],
  ])
  setRecord('projectInfo_P1', [{ ...stages[0]!, floorData: [] }])
  await steps.refresh()
  expect([way(), names()]).toEqual([['一期', '楼栋'], []])
})

test('what the phone knows of a position stays when a reply leaves it out', async () => {
  const place = { projectId: 'P1', projectItemId: 'S1', relPlanNodeId: 'N1', subjectCode: '', parentSubjectId: 'B1' }
  const find = async (...names: string[]) => {
    const bean = names.map(name => ({ subjectId: name, name, subjectType: 'DX05' }))
    vi.stubGlobal('fetch', async () => Response.json({ result: '200', bean }))
    const answer = await work.find({ transfer: [] } as unknown as Call, place, 'http://server', {
      headers: {},
      body: {},
    })
    await SQLite_transaction((answer as { data: FoundPositions }).data.steps)
  }
  await find('1层', '2层')
  await find('2层')
  const known = await SQLite_selSql<{ name: string }>('SELECT name FROM new_plan_task_find ORDER BY name')
  expect(known.map(({ name }) => name)).toEqual(['1层', '2层'])
})
