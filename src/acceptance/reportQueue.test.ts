import { expect, test, vi } from 'vitest'
import type { ProcessReportRequest } from '@/contract/acceptance'
import type { UserRecord } from '@/contract/records'
import { application, startApplication } from '@/core/window/application'
import { keepRows, ownRows } from '@/core/sending/queue'
import { setRecord, setText } from '@/platform/store'
import type { Look } from '@/core/sending/look'
import { formOf, newReports, queuedReport, reportQueue } from './reportQueue'

vi.mock('@/platform/files/files', () => ({ readFile: async () => new Blob(['picture']) }))
startApplication(() => {})

let arrived: { url: string; body: FormData | Record<string, unknown> }[] = []
vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
  arrived.push({ url, body: body instanceof FormData ? body : JSON.parse(String(body)) })
  if (!(body instanceof FormData)) return Response.json({ result: '200' })
  const names = [...body.keys()].filter(name => /^file\dName$/.test(name)).map(name => `http://files/${body.get(name)}`)
  return Response.json({
    success: '1',
    data: body.get('withSize') === 'true' ? names.map(url => ({ url, size: 7 })) : names,
  })
})

function logIn(account: string) {
  setRecord('userInfo', { account, userName: account } as UserRecord)
  setText('currentProId', 'P1')
}

function report(id: string, fileUrls: string[], cruxFileUrls?: string[]) {
  return queuedReport({
    id,
    request: { manyId: id, fileUrls, cruxFileUrls } as ProcessReportRequest,
    form: { procedureDes: '主体结构>钢筋混凝土>钢筋绑扎', address: `一期>1#楼>${id}`, totalRate: '0' },
    page: 'quoteAcceptance',
    projectId: 'P1',
    projectType: 'LX001',
    hasHiddenWorks: true,
  })
}

const send = (row: ReturnType<typeof report>) => reportQueue.send(application, row)
const uploads = () => arrived.flatMap(({ body }) => (body instanceof FormData ? [body] : []))
const requests = () => arrived.flatMap(({ body }) => (body instanceof FormData ? [] : [body]))

test('reports that share photos upload each once, and each photo names the place of its report', async () => {
  logIn('sgy')
  await send(report('9层', ['photo/1.jpg', 'photo/2.jpg']))
  await send(report('10层', ['photo/1.jpg', 'photo/2.jpg']))
  await send(report('11层', ['photo/2.jpg', 'photo/3.jpg']))
  expect(uploads().map(form => [...form.keys()].filter(name => /^file\d$/.test(name)).length)).toEqual([2, 1])

  const addresses = requests().map(({ fileUrls }) => fileUrls as string[])
  const [bare, marks] = [0, 1].map(part => addresses.map(urls => urls.map(url => url.split('?')[part]!))) as [
    string[][],
    string[][],
  ]
  expect(bare[1]).toEqual(bare[0])
  expect(bare[2]![0]).toBe(bare[0]![1])
  const place = (name: string) => Buffer.from(`一期>1#楼>${name}`).toString('base64url')
  expect(
    marks.map((photos, index) => photos.every(mark => mark.includes(place(['9层', '10层', '11层'][index]!)))),
  ).toEqual([true, true, true])
  expect(requests()[0]).toMatchObject({ nodeName: '钢筋绑扎', position: '一期>1#楼>9层', cruxFileUrls: [] })
})

test('photos with a sign go up first, and the request names them with their size', async () => {
  arrived = []
  logIn('jlgcs')
  await send(report('R1', ['photo/4.jpg'], ['photo/5.jpg']))
  expect(uploads().map(form => form.get('withSize'))).toEqual(['true', 'false'])
  expect(requests()).toMatchObject([
    { manyId: 'R1', cruxFileUrls: [{ size: 7 }], fileUrls: [expect.stringContaining('http://files/')] },
  ])
})

test('a row without photos goes as it is; straight from the report form it says nothing of photos with a sign', async () => {
  arrived = []
  logIn('sgy')
  const row = { ...report('R2', []), pamars: '{"manyId":"R2"}' }
  for (const queue of [reportQueue, newReports]) await queue.send(application, row)
  expect(requests()).toMatchObject([
    { manyId: 'R2', fileUrls: [], cruxFileUrls: [] },
    { manyId: 'R2', fileUrls: [] },
  ])
  expect(requests()[1]).not.toHaveProperty('cruxFileUrls')
})

test.each([
  ['quoteAcceptance.html', 'quoteAcceptance'],
  ['supervisorAcceptance', 'supervisorAcceptance'],
  ['quoteAgain.html', undefined],
])('%s opens %s', (go_html_name, page) => {
  expect(formOf({ ...report('R3', []), go_html_name })).toBe(page)
})

test('a report that is saved again replaces nobody else’s', async () => {
  logIn('sgy')
  await keepRows(reportQueue, [report('9层', ['photo/1.jpg'])])
  logIn('sgy2')
  await keepRows(reportQueue, [report('9层', ['photo/2.jpg'])])
  await keepRows(reportQueue, [report('9层', ['photo/3.jpg'])])
  const photos = async () => (await ownRows(reportQueue)).map(({ pamars }) => JSON.parse(pamars).fileUrls)
  expect(await photos()).toEqual([['photo/3.jpg']])
  logIn('sgy')
  expect(await photos()).toEqual([['photo/1.jpg']])
})

test.each([
  ['this report', {}, true],
  ['somebody else’s', { submitUser: '马行远' }, false],
  ['an earlier one', { submitTime: '2026-01-01 09:29:59' }, false],
  ['its acceptance', { flag: '2' }, false],
])('a report without a task is found by its place: the history has %s', async (_, fields, isFound) => {
  setRecord('userInfo', { account: 'sgy', userName: '石大勇' } as UserRecord)
  const step = { flag: '1', submitUser: '石大勇', submitTime: '2026-01-01 09:30:00', ...fields }
  const asked: object[] = []
  const look = {
    ask: async (url: string, param: object) => {
      asked.push(param)
      const manyId = 'R7'
      return {
        bean: url.includes('History') ? { newPlanTaskMany: [step] } : { taskManys: [{ manyId, address: '9层' }] },
      }
    },
    isSince: (time: string) => time >= '2026-01-01 09:30:00',
  }
  const request = { stastId: '', stastIdList: [''], nodeTypeId: 'N1-3-1', roleCode: 'SGY' }
  const row = report('9层', [])
  row.pamars = JSON.stringify({ ...JSON.parse(row.pamars), manyId: '', ...request })
  row.viewid_text = JSON.stringify({ stastIdListObj: { subjectId: 'F9', subjectType: 'DX05' } })
  expect(await reportQueue.hasArrived(row, look as unknown as Look)).toBe(isFound)
  expect(asked).toMatchObject([{ parentSubjectId: 'F9', firstNodeId: 'N1-3-1' }, { manyId: 'R7' }])
})

test.each([
  ['云栖花园>一期>1层', true],
  ['云栖花园>一期>11层', false],
  ['云栖花园>二期>1层', false],
])('the sample 一期>1层 isn’t taken for another: the server has %s', async (address, isFound) => {
  setRecord('userInfo', { account: 'sgy', userName: '石大勇' } as UserRecord)
  const look = {
    ask: async (url: string) => ({
      bean: url.includes('History')
        ? { newPlanTaskMany: [{ flag: '1', submitUser: '石大勇', submitTime: '2026-01-01 09:30:00' }] }
        : { taskManys: [{ manyId: 'R7', address }] },
    }),
    isSince: () => true,
  }
  const row = report('', [])
  row.pamars = JSON.stringify({ stastIdList: [''], nodeTypeId: 'N1', roleCode: 'SGY', taskName: '1层' })
  row.viewid_text = JSON.stringify({ stastIdListObj: { subjectType: 'DX02' }, address: '一期>1层' })
  expect(await reportQueue.hasArrived(row, look as unknown as Look)).toBe(isFound)
})
