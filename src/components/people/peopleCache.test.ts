import { expect, test, vi } from 'vitest'
import { replaceRows } from '@/core/reference/replaceRows'
import { SQLite_transaction } from '@/core/storage/database'
import { PlatformWindow } from '@/platform/window/PlatformWindow'
import { cachedPeople, fetchPeople } from './peopleCache'

let userList = [{ account: 'sgy', name: '石大勇', rolecode: 'SGY', companyid: 'C1', companyname: '禾川建筑' }]
vi.stubGlobal('fetch', async () => Response.json({ result: '200', userList }))

const window = new PlatformWindow({ name: 'x', page: 'x', query: '', root: false, slides: false })

test('a picker that comes first leaves the people of a project a table that the download can fill', async () => {
  const source = { cache: 'projectPersonData', projectId: 'P3' }
  const [person] = (await fetchPeople(window, source, { noToast: true }))!
  await expect.poll(() => cachedPeople(source)).toEqual([person])
  await SQLite_transaction(replaceRows('projectPersonData', { proId: 'P3' }, [{ ...person, roleCode: 'SGF' }]))
  expect(await cachedPeople(source)).toMatchObject([{ account: 'sgy', roleCode: 'SGF' }])
})

test('what the server says of one building, or of nobody, leaves the people of the project whole', async () => {
  const person = (account: string) => ({ account, userName: account, companyId: 'C1', companyName: '禾川建筑' })
  const handles = (account: string, floorId: string) => ({ id: account + floorId, account, floorId })
  await SQLite_transaction([
    ...replaceRows('projectPersonData', { proId: 'P4' }, ['one', 'two', 'three'].map(person)),
    ...replaceRows('floorManager', { proId: 'P4' }, [handles('one', 'F1'), handles('two', 'F2'), handles('one', 'F2')]),
  ])
  const everybody = { cache: 'projectPersonData', projectId: 'P4' }
  const of = (floorId: string) => ({ projectId: 'P4', fields: { allUserInProject: 'false', floorId } })

  await fetchPeople(window, of('F1'), { noToast: true })
  await fetchPeople(window, { ...everybody, onlyReads: true }, { noToast: true })
  userList = []
  await fetchPeople(window, everybody, { noToast: true })
  const known = async (source: Parameters<typeof cachedPeople>[0]) =>
    (await cachedPeople(source)).map(({ account }) => account)
  expect(await known(everybody)).toEqual(['one', 'two', 'three'])
  expect(await known(of('F1'))).toEqual(['one'])
  expect(await known(of(''))).toEqual(['one', 'two'])
})

test('a picker forgets whom it offered when the server has nobody to offer any more', async () => {
  const source = { cache: 'checkpersonData', projectId: 'P5' }
  userList = [{ account: 'jly', name: '白露', rolecode: 'JL', companyid: 'C2', companyname: '衡正监理' }]
  await fetchPeople(window, source, { noToast: true })
  await expect.poll(() => cachedPeople(source)).toHaveLength(1)
  userList = []
  await fetchPeople(window, source, { noToast: true })
  await expect.poll(() => cachedPeople(source)).toEqual([])
})
