import { createServer, type SampleServer } from '../server/createServer'
import { picturesOf } from '../server/operations/files'
import { cutPower, expect, test } from './phone'
import { buildParts, startParts, temporaryFolder } from './startParts'

let folder: string
let server: SampleServer
let storage: string

test.beforeAll(async () => {
  folder = await buildParts()
})
test.beforeEach(async () => {
  server = await createServer({ app: folder })
  storage = temporaryFolder('storage')
})
test.afterEach(() => server.close())

test('a battery that dies while the database writes leaves all of a transaction or nothing', async () => {
  const page = await startParts(server.url, storage)
  await page.evaluate(async () => {
    const { SQLite_exeSql, SQLite_transaction, createTable } = window.parts
    const rows = Array.from({ length: 20_000 }, (_, index) => [String(index), '0', ''])
    const insert = 'INSERT INTO houseTypeInfo VALUES (?, ?, ?)'
    await SQLite_transaction([{ sql: createTable('houseTypeInfo') }, { sql: insert, rows }])
    const writeOn = async () => {
      for (;;) await SQLite_exeSql('UPDATE houseTypeInfo SET picUrl = picUrl + 1')
    }
    void writeOn()
  })
  await page.waitForTimeout(1000)
  await cutPower(page)

  const again = await startParts(server.url, storage)
  const found = await again.evaluate(async () => {
    const { SQLite_selSql } = window.parts
    const counted = await SQLite_selSql(
      'SELECT count(*) AS rows, max(picUrl) > 0 AS written FROM houseTypeInfo GROUP BY picUrl',
    )
    return [...counted, ...(await SQLite_selSql('PRAGMA integrity_check'))]
  })
  expect(found).toEqual([{ rows: 20_000, written: 1 }, { integrity_check: 'ok' }])
  await again.context().close()
})

test('a battery that dies during an upload costs nothing, and the server gets the work once', async () => {
  const photo = 'photo/20260101093000-1.jpg'
  const page = await startParts(server.url, storage)
  server.faults.order({ address: 'imgUpload', silent: true })
  const uploading = page.waitForRequest(/imgUpload/)
  await page.evaluate(async photo => {
    const {
      application,
      info_backlog_list_URL: url,
      keepAndSend,
      logIn,
      problemOutbox,
      outboxRow,
      writeFile,
    } = window.parts
    await logIn('gcs')
    await writeFile(photo, new Blob(['picture'], { type: 'image/jpeg' }))
    const form = { id: 'B1', url, params: { desc: '墙面开裂' }, photos: [photo], viewName: 'issueCheck', viewData: {} }
    const row = outboxRow({ ...form, extendData: { title: '', location: '' } })
    void keepAndSend(application, problemOutbox, [row])
  }, photo)
  await uploading
  await cutPower(page)
  server.faults.clear()

  const again = await startParts(server.url, storage)
  const { waiting, sent, sentAgain } = await again.evaluate(async () => {
    const { application, logIn, problemOutbox, ownRows, sendRow } = window.parts
    await logIn('gcs')
    const waiting = (await ownRows(problemOutbox)).map(({ id }) => id)
    const send = async () => (await sendRow(application, problemOutbox, 'B1')).state
    const sent = await Promise.all([send(), send()])
    return { waiting, sent, sentAgain: await send() }
  })
  expect(waiting).toEqual(['B1'])
  expect(sent).toEqual(['accepted', 'kept'])
  expect(sentAgain).toBe('gone')
  const arrived = server.arrived.filter(({ body }) => body.desc === '墙面开裂')
  expect(arrived.map(({ body }) => body.imgs.length)).toEqual([1])
  expect([...picturesOf(server.world).values()].map(String)).toEqual(['picture'])
  await expect.poll(() => again.evaluate(photo => window.parts.fileExists(photo), photo)).toBe(false)
  await again.context().close()
})
