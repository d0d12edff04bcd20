import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { windowKey } from '@/platform/window/windowKey'
import { getText, isStored, removeKeys, setText } from '@/platform/store'
import ChoiceSheet from './ChoiceSheet.vue'
import type { Sheet, SheetChoice } from './choiceSheets'

beforeEach(() => localStorage.clear())

const buildings = ['1#', '2#', '2#', '3#'].map((name, index) => ({ id: `B${index + 1}`, name }))

async function open(choices: SheetChoice[], more: Partial<Sheet> = {}) {
  const win = { name: 'form', publish: vi.fn(), addLayer: () => () => {}, onClosed: () => {} }
  const sheet: Sheet = {
    read: async () => choices,
    keys: ['apprPfName', 'apprPfId'],
    news: ['APPRPFSUB', 'APPRPF'],
    ...more,
  }
  const page = mount(ChoiceSheet, { global: { provide: { [windowKey as symbol]: win } } })
  await page.setProps({ modelValue: sheet })
  await flushPromises()
  const cells = () => page.findAll('.cell-grid button')
  const tap = (text: string) =>
    page
      .findAll('button')
      .find(button => button.text() === text)!
      .trigger('click')
  const marked = () => cells().flatMap((cell, index) => (cell.attributes('aria-pressed') === 'true' ? index + 1 : []))
  return { win, page, tap, marked, names: () => cells().map(cell => cell.text()) }
}

test('buildings are marked by the first key that is there, also an empty one, and all that bear the name', async () => {
  const marks = ['apprPfName', 'workRange'] as const
  setText('workRange', '2#,3#')
  expect((await open(buildings, { marks })).marked()).toEqual([2, 3, 4])
  setText('apprPfName', '')
  expect((await open(buildings, { marks })).marked()).toEqual([])
  removeKeys('apprPfName', 'workRange')
  expect((await open(buildings, { marks })).marked()).toEqual([])
})

test('"all" marks and unmarks in turn, and several are handed back in their order', async () => {
  const { win, tap, marked } = await open(buildings, { marks: ['apprPfName'] })
  await tap('全选')
  await tap('1#')
  expect(marked()).toEqual([2, 3, 4])
  await tap('全选')
  expect(marked()).toEqual([])
  await tap('3#')
  await tap('1#')
  await tap('确认')
  expect([getText('apprPfName'), getText('apprPfId')]).toEqual(['1#,3#', 'B1,B4'])
  expect(win.publish.mock.calls).toEqual([['APPRPFSUB', 'APPRPF']])

  await (await open(buildings, { marks: ['workRange'] })).tap('确认')
  expect([isStored('apprPfName'), getText('apprPfName'), getText('apprPfId')]).toEqual([true, '', ''])
})

test('line companies stand under their areas, each area once', async () => {
  const company = (id: string, group: string) => ({ id, name: `company ${id}`, group })
  const { tap, names, page } = await open([company('1', 'north'), company('2', 'south'), company('3', 'north')])
  expect(names()).toEqual(['north', 'south'])
  await tap('north')
  expect(names()).toEqual(['company 1', 'company 3'])
  await tap('返回')
  await tap('south')
  await tap('company 2')
  expect([getText('apprPfName'), getText('apprPfId')]).toEqual(['company 2', '2'])
  expect(page.emitted('update:modelValue')).toEqual([[undefined]])
})
