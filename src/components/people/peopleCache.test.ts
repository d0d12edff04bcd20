import { expect, test, vi } from 'vitest'
import { replaceRows } from '@/core/reference/replaceRows'
import { SQLite_transaction } from '@/core/storage/database'
import { PlatformWindow } from '@/platform/PlatformWindow'
import { cachedPeople, fetchPeople } from './peopleCache'

const userList = [{ account: 'sgy', name: '石大勇', rolecode: 'SGY', companyid: 'C1', companyname: '禾川建筑' }]
vi.stubGlobal('fetch', async () => Response.json({ result: '200', userList }))

const window = new PlatformWindow({ name: 'x', page: 'x', query: '', root: false, slides: false, restored: false })

test('a picker that comes first leaves the people of a project a table that the download can fill', async () => {
  const source = { cache: 'projectPersonData', projectId: 'P3' }
  const [person] = (await fetchPeople(window, source, { noToast: true }))!
  await expect.poll(() => cachedPeople(source)).toEqual([person])
  await SQLite_transaction(replaceRows('projectPersonData', { proId: 'P3' }, [{ ...person, roleCode: 'SGF' }]))
  expect(await cachedPeople(source)).toMatchObject([{ account: 'sgy', roleCode: 'SGF' }])
})
