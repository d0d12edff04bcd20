import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { PersonDuties } from '@/contract/contacts'
import { user_getRailListForAccount_URL } from '@/core/server/endpoints'
import { isDefine } from '@/core/values/values'
import { AppWindow } from '@/core/window/AppWindow'
import { handOver, type HandedValues } from '@/platform/window/handOff'
import { windowKey } from '@/platform/window/windowKey'
import { recentContacts } from './calls'
import page from './personBaseInfo.vue'

/** A card whose opener has left these keys, and on which somebody taps the call button after the answer. */
async function callFromCard(handed: HandedValues, reply?: PersonDuties) {
  handOver(handed)
  const win = new AppWindow({ name: 'card', page: 'card', query: '', root: false, slides: true })
  const ask = (win.post_default = vi.fn(async () => ({ ok: Boolean(reply), reply })) as never)
  const dial = (win.dial = vi.fn(isDefine))
  const card = mount(page, { global: { provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  await card.find('footer button').trigger('click')
  return { card, ask, dial }
}

const known = { account: 'jly', isKeldo: '0', name: '白露', companyname: '衡岳监理', mobile: '138' }

test('the project circle names somebody once, and after that the lists do again', async () => {
  const circle = { getToPersonnalPageSendUserAccount: 'gcs', getToPersonnalPageIskeldo: '1' }
  const reply = { userName: '顾以宁', companyName: '岚石', mobile: '139', photo: '/1.jpg' }
  const { ask } = await callFromCard({ contact_personbaseinfo: known, ...circle }, reply)
  expect(ask).toHaveBeenCalledWith(user_getRailListForAccount_URL, { account: 'gcs', isKeldo: '1' }, expect.anything())
  await callFromCard({ contact_personbaseinfo: known })
  const gcs = { account: 'gcs', isKeldo: '1', name: '顾以宁', companyname: '岚石', mobile: '139', photo: '/1.jpg' }
  expect(recentContacts()).toEqual([known, gcs])
})

test.each([undefined, 'null'])(
  'a number that the server no longer has is neither shown nor dialled: %s',
  async mobile => {
    const reply = { userName: '白露', mobile }
    const { card, dial } = await callFromCard({ contact_personbaseinfo: { ...known, account: 'gone' } }, reply)
    expect(card.find('.person').text()).toBe('白露白露')
    expect(dial).toHaveBeenCalledWith(mobile)
    expect(recentContacts().map(({ account }) => account)).not.toContain('gone')
  },
)

test('an answer without a name and a picture still shows and dials the number', async () => {
  const reply = { userName: null, photo: null, mobile: '139' }
  const { card, dial } = await callFromCard({ contact_personbaseinfo: known }, reply)
  expect(card.find('.person p').text()).toBe('139')
  expect(dial).toHaveBeenCalledWith('139')
})

test('the first of several projects shows what somebody answers for there', async () => {
  const duty = (projectName: string, itemName: string) => ({
    ...{ projectInfoId: projectName, projectName, itemName },
    ...{ workingRangeName: '1#,2#', managementName: '监理员' },
  })
  const userList = [duty('云栖花园', '一期'), duty('临港物流园', '三期'), duty('云栖花园', '二期')]
  const { card } = await callFromCard({ contact_personbaseinfo: known }, { userList })
  expect(card.find('main').text()).toMatch(/云栖花园.*一期.*1#,2#.*二期.*临港物流园$/s)
})
