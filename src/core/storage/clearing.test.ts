import { beforeEach, expect, test, vi } from 'vitest'
import { createTable } from '@/contract/tables'
import { clearAfterOtherUser, delAppData, dropAllSqliteTable, finishClearing } from './clearing'
import { SQLite_exeSql, SQLite_selSql } from './database'

const deleted = vi.hoisted(() => [] as string[])
vi.mock('@/platform/files/files', () => ({ deleteFile: async (path: string) => void deleted.push(path) }))

const idsOf = async (table: string, column = 'id') =>
  (await SQLite_selSql<Record<string, string>>(`SELECT ${column} FROM ${table}`)).map(row => row[column])

beforeEach(async () => {
  await dropAllSqliteTable()
  localStorage.clear()
  deleted.length = 0
})

test('clearing takes the downloaded projects with their drawings and leaves the rest', async () => {
  await SQLite_exeSql(createTable('roomInfo'))
  await SQLite_exeSql(`INSERT INTO roomInfo (roomId, proId) VALUES ('r1', 'P1'), ('r2', 'P2'), ('r3', 'P3')`)
  await SQLite_exeSql(createTable('zoneRenderInfo'))
  await SQLite_exeSql(`INSERT INTO zoneRenderInfo (id, proId) VALUES ('z1', 'P1')`)
  await SQLite_exeSql(createTable('questionKindFromInfo'))
  const gone = ['projectInfo_P1', 'projectInfo_P2', 'localZip_P1', 'projectVersionId_P1', 'projectList', 'bugtypeid']
  const kept = ['userInfo', 'token', 'lastUserName', 'LANGUAGE', 'isFristTime', 'currentRoleCode']
  for (const key of [...gone, ...kept]) localStorage.setItem(key, '[]')

  await delAppData()

  expect(await idsOf('roomInfo', 'roomId')).toEqual(['r3'])
  expect(await idsOf('zoneRenderInfo')).toEqual(['z1'])
  expect(await idsOf('sqlite_master', 'name')).not.toContain('questionKindFromInfo')
  expect(Object.keys(localStorage).sort()).toEqual(kept.sort())
  expect(deleted).toEqual(['drawings/P1', 'cachepic', 'documents'])
})

test('clearing keeps what still waits to be sent', async () => {
  await SQLite_exeSql(createTable('pointQuestionInfo'))
  await SQLite_exeSql(
    `INSERT INTO pointQuestionInfo (id, form_flag, ifhurry)
      VALUES ('place only', '0', ''), ('marks only', '3', ''), ('half-filled', '3', '0'), ('waits', '1', '0')`,
  )
  await SQLite_exeSql(createTable('outbox'))
  await SQLite_exeSql(`INSERT INTO outbox (id, account) VALUES ('new problem', 'gcs')`)
  const queues = ['questionmodel', 'waiteNodeList', 'waiteNodeDetailList', 'waiteCheckNodeList', 'waiteRecheckNodeList']
  for (const queue of queues) {
    await SQLite_exeSql(`CREATE TABLE ${queue} (id text)`)
    await SQLite_exeSql(`INSERT INTO ${queue} VALUES ('waits')`)
  }
  localStorage.setItem('saveRoomIds', 'P1N1R1')

  await delAppData()

  expect((await idsOf('pointQuestionInfo')).sort()).toEqual(['half-filled', 'waits'])
  expect(await idsOf('outbox')).toEqual(['new problem'])
  for (const queue of queues) expect(await idsOf(queue)).toEqual(['waits'])
  // Without its mark a queued place could be queued a second time.
  expect(localStorage.getItem('saveRoomIds')).toBe('P1N1R1')

  await SQLite_exeSql('DELETE FROM waiteNodeList')
  await delAppData()
  expect(localStorage.getItem('saveRoomIds')).toBeNull()
})

test('the next person finds no address with a token and nobody to call, but the phone keeps its own and unsent work', async () => {
  await SQLite_exeSql(createTable('projectPersonDataNew'))
  await SQLite_exeSql(`INSERT INTO projectPersonDataNew (account, mobile, proId) VALUES ('sgy', '13800000000', 'P9')`)
  await SQLite_exeSql(createTable('outbox'))
  await SQLite_exeSql(`INSERT INTO outbox (id, account) VALUES ('new problem', 'gcs')`)
  const gone = ['outerLink', 'registerParams', 'completeHandList']
  const kept = ['keptForm_gcs/P1/createIssueIndex/', 'acceptedRows', 'favoriteContactsListLoc', 'thetop_projectId']
  for (const key of [...gone, ...kept]) localStorage.setItem(key, '[]')
  localStorage.setItem('lastUserName', 'gcs')

  await clearAfterOtherUser('gcs')
  expect(await idsOf('projectPersonDataNew', 'account')).toEqual(['sgy'])
  expect(localStorage.getItem('outerLink')).not.toBeNull()

  // What is cut off goes on at the next start.
  await SQLite_exeSql('CREATE TABLE roomInfo (damaged text)')
  await expect(clearAfterOtherUser('jt')).rejects.toThrow()
  await SQLite_exeSql('DROP TABLE roomInfo')
  await finishClearing()
  expect(await idsOf('projectPersonDataNew', 'account')).toEqual([])
  expect(await idsOf('outbox')).toEqual(['new problem'])
  expect(Object.keys(localStorage).sort()).toEqual([...kept, 'lastUserName', 'saveRoomIds'].sort())
})
