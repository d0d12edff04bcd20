import { expect, test, vi } from 'vitest'
import type { NodeInspectionInfo } from '@/contract/inspection'
import type { UserRecord } from '@/contract/records'
import { keepRows, ownRows } from '@/core/sending/queue'
import { sendRow } from '@/core/sending/submission'
import { clearAfterOtherUser } from '@/core/storage/clearing'
import * as database from '@/core/storage/database'
import { formatDate } from '@/core/texts/dates'
import { application, startApplication } from '@/core/window/application'
import { getText, setRecord, setText } from '@/platform/store'
import { nodeLists, placesOf, queueList, supervisorChecks } from './queues'
import { nodeRoomRecordKey } from './recordKeys'
import { readSaved, save2LocStorage } from './savedRecord'

const deleted: string[] = []
vi.mock('@/platform/files/files', () => ({
  readFile: async () => new Blob(['picture']),
  deleteFile: async (path: string) => void deleted.push(path),
  listFiles: async () => [],
}))
startApplication(() => {})
Object.defineProperty(navigator, 'locks', {
  value: { request: (_name: string, _options: LockOptions, run: (lock: object) => unknown) => run({}) },
})
const arrived: Record<string, unknown>[] = []
let isAnswerLost = false
/** What the server knows of places: who has inspected each, in which role, one second after the other. */
let histories: Record<string, [userName: string, nodedetailtype: number][]> = {}
vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
  if (body instanceof FormData) return Response.json({ success: '1', data: ['http://files/1.jpg'] })
  const fields = JSON.parse(String(body))
  if (url.includes('getnodedetailhis')) {
    const nodeGetDetailHisList = histories[fields.houseid]?.map(([userName, nodedetailtype], seconds) => {
      return { userName, nodedetailtype, nodeDate: formatDate(Date.now() + seconds * 1000, 'yyyy-MM-dd HH:mm:ss') }
    })
    return answer({ nodeGetDetailHisList })
  }
  arrived.push(fields)
  if (isAnswerLost) throw new TypeError('Failed to fetch')
  return answer({})
})
const answer = (reply: object) =>
  Response.json({ result: '200', ...reply }, { headers: { Date: new Date().toUTCString() } })

const queue = (...names: string[]) => queueFor('jly', ...names)
const queueFor = (checkPresionId: string, ...names: string[]) => queueAs('A', checkPresionId, ...names)
const queueAs = (work: string, checkPresionId: string, ...names: string[]) =>
  queueList({
    work,
    ...{ projectId: 'P1', nodeTypeId: 'N1', nodeTypeName: '墙面抹灰', builddesc: '云栖花园&gt;一期' },
    ...{ scopetype: '0', stagesId: 'S1', checkPresionId },
    places: names.map(name => ({ id: `R${name}`, name, progress: '40', recordId: '' })),
  })
const waiting = async () => (await ownRows(nodeLists)).map(row => placesOf(row).map(({ name }) => name))
const marks = () => getText('saveRoomIds')
const logIn = (account: string) => setRecord('userInfo', { account, userName: account } as UserRecord)

test('a place waits in one list, keeps its record there, and is locked until the list is gone', async () => {
  logIn('sgy')
  const record = nodeRoomRecordKey('R东,西', 'N1', 'submit')
  setText(record, 'D7')
  await queue('101', '东,西')
  expect(getText(record)).toBe('')
  await queue('东,西', '103')
  expect(await waiting()).toEqual([['101'], ['东,西', '103']])
  expect(marks()).toBe('P1N1R101,P1N1R东,西,P1N1R103')

  const [first, second] = await ownRows(nodeLists)
  expect(await sendRow(application, nodeLists, second!.id)).toMatchObject({ state: 'accepted' })
  expect(arrived[0]).toMatchObject({
    ...{ proid: 'P1', typeid: 'N1', scopetype: '0', prostageid: 'S1', checkPresionId: 'jly' },
    nodelist: [
      { houseid: 'R东,西', roomname: '东,西', roomdesc: '云栖花园&gt;一期>东,西', termrecordid: 'D7' },
      { houseid: 'R103', termrecordid: '' },
    ],
  })
  await expect.poll(marks).toBe('P1N1R101')

  await queue('101', '102')
  expect(await ownRows(nodeLists)).toHaveLength(1)
  expect((await ownRows(nodeLists))[0]!.id).not.toBe(first!.id)
})

test('places are free again when their list, which the server has, could only be removed later', async () => {
  logIn('sgy5')
  await queue('501')
  const { id } = (await ownRows(nodeLists))[0]!
  const write = database.SQLite_transaction
  const removal = vi.spyOn(database, 'SQLite_transaction').mockRejectedValue(new database.DatabaseFailure('taken over'))
  expect(await sendRow(application, nodeLists, id)).toMatchObject({ state: 'accepted' })
  expect(marks()).toContain('P1N1R501')
  removal.mockImplementation(write)
  expect(await ownRows(nodeLists)).toEqual([])
  await expect.poll(marks).not.toContain('P1N1R501')
})

test('the photos of a check that the server has leave the phone, and are shown from there', async () => {
  logIn('jly')
  const record = { houseid: 'R7', typeid: 'N1', committype: '2', imglist: ['photo/1.jpg'] } as NodeInspectionInfo
  save2LocStorage(record, { main: true, general: true })
  await keepRows(supervisorChecks, [{ id: 'P1N1R7', pamars: JSON.stringify(record), view_text: '{}' }])
  expect(await sendRow(application, supervisorChecks, 'P1N1R7')).toMatchObject({ state: 'accepted' })
  expect(readSaved(record)?.imglist).toEqual([expect.stringMatching(/^http:\/\/files\/1.jpg/)])
  await expect.poll(() => deleted).toEqual(['photo/1.jpg'])
})

const checked: [string, number] = ['sgy', 1]
const refused: [string, number] = ['jly', 2]
test.each([
  ['is not sent again', { R108: [checked], R109: [checked, refused] }, undefined, 1],
  ['is sent again where one of its places has only gone with another', { R108: [checked] }, undefined, 2],
  ['is not sent again when it was written again', { R108: [checked], R109: [checked] }, 'jly', 1],
  ['is not sent to another supervisor, either', { R108: [checked], R109: [checked] }, 'jlgcs', 1],
  [
    'is sent when its places have come back and are reported anew',
    { R108: [checked], R109: [checked, refused] },
    'jly',
    2,
    'B',
  ],
])('a list whose answer got lost %s', async (_, known: typeof histories, rewrittenFor, times, work = 'A') => {
  logIn('sgy')
  await queue('108', '109')
  const { id } = (await ownRows(nodeLists)).at(-1)!
  arrived.length = 0
  isAnswerLost = true
  expect(await sendRow(application, nodeLists, id)).toMatchObject({ state: 'kept' })
  isAnswerLost = false
  histories = known
  if (rewrittenFor) await queueAs(work, rewrittenFor, '108', '109')
  expect(await sendRow(application, nodeLists, id)).toMatchObject({ state: 'accepted' })
  expect(arrived).toHaveLength(times)
  expect(arrived.at(-1)).toMatchObject({ checkPresionId: 'jly' })
})

test('a list is written again beside that of somebody else, and beside one that is damaged', async () => {
  logIn('sgy')
  await queue('201', '202')
  await database.SQLite_exeSql('INSERT INTO waiteNodeList VALUES (?, ?, ?)', ['torn', '[{', '{'])
  logIn('sgy3')
  for (const supervisor of ['jly', 'jlgcs']) await queueFor(supervisor, '201', '202')
  const own = (await ownRows(nodeLists)).filter(({ id }) => id !== 'torn')
  expect(own.map(({ view_text }) => JSON.parse(view_text).checkPresionId)).toEqual(['jlgcs'])
  logIn('sgy')
  expect((await ownRows(nodeLists)).map(({ id }) => id)).toContain('P1N1R201R202')
})

test('what one person has recorded is no lock and no result for the next, and locks again when they come back', async () => {
  logIn('sgy')
  await queue('101')
  const ends = ['', 'majPro', 'normalPro', 'submit', 'Result'] as const
  for (const end of ends) setText(nodeRoomRecordKey('R7', 'N1', end), '1')
  // A row that can't be read keeps nobody from logging in.
  await database.SQLite_exeSql('INSERT INTO waiteNodeList VALUES (?, ?, ?)', ['damaged', '[{', '{'])
  setText('lastUserName', 'sgy')
  logIn('sgy2')
  await clearAfterOtherUser('sgy2')
  expect(marks()).toBe('')
  expect(ends.map(end => getText(nodeRoomRecordKey('R7', 'N1', end))).join('')).toBe('')

  setText('lastUserName', 'sgy2')
  logIn('sgy')
  await clearAfterOtherUser('sgy')
  expect(marks()).toContain('P1N1R101')
})
