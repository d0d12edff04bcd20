import { beforeEach, expect, test } from 'vitest'
import { failedChecks } from '@/components/form/fields'
import type { MarkedRegion } from '@/contract/drawings'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import { lendChoices } from '@/core/problems/lentChoices'
import { switchProject } from '@/core/projects/projects'
import { t, type LanguageKey } from '@/core/texts/language'
import { emptyStore, getText, setRecord, setText } from '@/platform/store'
import { newProblem, paramsQry, verifyData, type NewProblem } from './newProblem'

const complete: Partial<NewProblem> = {
  roomid: 'R1',
  roomdesc: '云栖花园>一期>1#楼>一单元>101',
  bugtypeid: 'C1',
  bugtypedesc: '装饰工程>墙面工程>抹灰>空鼓',
  askdate: '2027-01-05',
  fixpersonid: 'sgy',
  checkpersonid: 'jly',
}

beforeEach(() => {
  emptyStore()
  setRecord('userInfo', { account: 'gcs', userName: '顾以宁', roleCode: 'JFGCS' } as UserRecord)
  setText('currentProId', 'P1')
})

test.each<[Partial<NewProblem>, LanguageKey | undefined]>([
  [{}, undefined],
  [{ roomid: '', askdate: '' }, 'ID_THE_LOCATION_DESCRIPTION'],
  [{ selectPersonInfo: [{ id: 'sgy', name: '石大勇' }], checkpersonid: '' }, 'ID_THE_CHECKER_NoT_EMPTY'],
  [{ selectPersonInfo: [{ id: 'sgy', name: '石大勇' }] }, 'ID_RECTIFICATIONER_AND_CC_STAFF'],
  [{ checkpersonid: 'sgy' }, 'ID_RECTIFICATIONER_AND_CHECKER'],
])('a problem with %j is told %s', (fields, missing) => {
  const [first] = failedChecks(verifyData({ ...newProblem(), ...complete, ...fields }))
  expect(first?.[2]).toBe(missing && t(missing))
})

test('marks in zones go as a text, with their zones; others as a list', () => {
  const problem = { ...newProblem(), ...complete, curApartmentId: 'A1' }
  const hit = { precinctsid: 'Z1', hotid: 'H1', location: [1, 2, 30, 40, '1'] } as Partial<MarkedRegion> as MarkedRegion
  expect(paramsQry({ ...problem, thermalRegion: [hit] }, '')).toMatchObject({
    locationpoint: '[[1,2,30,40,"1"]]',
    thermalRegion: [{ precinctsId: 'Z1', thermalId: 'H1' }],
    apartmentId: 'A1',
  })
  const plain = paramsQry({ ...problem, locationpoint: [[1, 2, 30, 40, '1']] }, '')
  expect(plain.locationpoint).toEqual([[1, 2, 30, 40, '1']])
  expect(plain).not.toHaveProperty('apartmentId')
})

test('place, category and people carry over within a project, and not to another one', () => {
  setText('roomId', 'R1')
  setText('bugtypeid', 'C1')
  setText('newSelectPersonId', 'sgy')
  setRecord('ccSelectPersonId', ['jly', 7] as string[])
  setText('ccSelectUserName', '白露,木工班')
  const selectPersonInfo = [
    { id: 'jly', name: '白露' },
    { id: '7', name: '木工班' },
  ]
  const last = { roomid: 'R1', bugtypeid: 'C1', fixpersonid: 'sgy', checkpersonid: 'gcs', selectPersonInfo }
  expect(newProblem()).toMatchObject(last)
  setText('climateRooms', '["R1"]')
  setText('projectitemid', 'P1-01')
  switchProject({ projectId: 'P2', projectName: '临港物流园' } as ProjectRecord)
  const none = { roomid: '', bugtypeid: '', fixpersonid: '', checkpersonid: 'gcs', selectPersonInfo: [] }
  expect(newProblem()).toMatchObject(none)
  // Neither does the place that the older lists are narrowed to.
  expect([getText('climateRooms'), getText('projectitemid')]).toEqual(['', ''])
})

test('who is chosen for something else is not among the people of the next problem', () => {
  setText('selectPersonId', 'jly')
  setText('selectUserName', '严守正')
  lendChoices({ selectPersonId: '', selectUserName: '' })
  lendChoices({ selectPersonId: 'sgy2', selectUserName: '石小勇' })
  expect(getText('selectPersonId')).toBe('sgy2')
  expect(newProblem()).toMatchObject({ checkpersonid: 'jly', checkpersonName: '严守正' })
})
