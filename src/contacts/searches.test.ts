import { expect, test } from 'vitest'
import { keepContacts, type Contact } from '@/core/reference/projectPeople'
import { replaceRows } from '@/core/reference/replaceRows'
import { SQLite_transaction } from '@/core/storage/database'
import { AppWindow } from '@/core/window/AppWindow'
import { setText } from '@/platform/store'
import { searches } from './searches'

const win = new AppWindow({ name: 'x', page: 'x', query: '', root: false, slides: false })

test('people are found by their own name, companies by that of the others, in the current project alone', async () => {
  const people = [
    ['an', 'Anna', 'C2', '禾川建筑', '1'],
    ['lin', '林松', 'C1', '松汀建材'],
    ['bai', '白露', 'C1', '松汀建材'],
    ['he', '何松', 'C1', '松汀建材'],
    ['yu', '于_1', 'C3', '100%园林'],
  ].map(([account, name, companyid, companyname, flag]) => ({ account, name, companyid, companyname, flag }) as Contact)
  await keepContacts('P1', people)
  await keepContacts('P2', [{ ...people[1]!, account: 'elsewhere' }])
  setText('currentProId', 'P1')

  const find = async (keyword: string) => {
    const { people = [], companies = [] } = await searches.people(win, keyword)
    return [people.map(({ contact }) => contact.account), companies.map(({ companyId }) => companyId)]
  }
  expect(await find('松')).toEqual([['lin', 'he'], ['C1']])
  expect(await find('anna')).toEqual([[], []])
  expect(await find('_')).toEqual([['yu'], []])
  expect(await find('%')).toEqual([[], ['C3']])
  expect(await find('')).toEqual([[], []])

  const [anna] = (await searches.people(win, 'Anna')).people!
  expect(anna!.contact).toEqual({ account: 'an', name: 'Anna', companyname: '禾川建筑', isKeldo: '1' })
})

test('team groups are found by their initials, and members of any group without a keyword', async () => {
  setText('account', 'sgy')
  const team = { id: 'T1', groupName: '木工班', groupInitial: 'MGB', groupInitialAll: 'mugongban' }
  await SQLite_transaction([
    ...replaceRows('listTeamGroups', { account: 'sgy' }, [team]),
    ...replaceRows('listTeamGroups', { account: 'other' }, [{ ...team, id: 'T2' }]),
    ...replaceRows('listTeamGroupUserInfos', { account: 'sgy', teamGroupId: 'T1' }, [
      { loginName: 'one', name: '田小满' },
    ]),
  ])
  expect((await searches.myClass(win, 'mgb')).teams).toMatchObject([{ id: 'T1' }])
  expect((await searches.teamMembers(win, '')).members).toMatchObject([{ account: 'one', isKeldo: '0' }])
})
