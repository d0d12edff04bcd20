import { flushPromises, shallowMount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type FilterBar from '@/components/FilterBar.vue'
import { windowKey } from '@/platform/window/windowKey'
import confirmHistoryList from './confirmHistoryList.vue'
import confirmList from './confirmList.vue'
import sampleList from './sampleList.vue'
import searchSample from './searchSample.vue'

// What they draw comes with style sheets.
vi.mock('./SampleRows.vue', () => ({ default: { render: () => null } }))

const handed: Record<string, string> = { Samples_currentProId: 'P001', thirdTypeId: 'T211', sampleName: '岩棉板' }

async function open(list: object) {
  const post_default = vi.fn(async (_url: string, _fields: object) => ({ ok: true, reply: {} }))
  const subscribe = vi.fn()
  const win = { post_default, subscribe, onShownAgain: vi.fn(), handOffText: (key: string) => handed[key] }
  const page = shallowMount(list, {
    global: { renderStubDefaultSlot: true, provide: { [windowKey as symbol]: win } },
  })
  await flushPromises()
  return { page, subscribe, asked: () => post_default.mock.calls.map(([, fields]) => fields) }
}

const project = { projectid: 'P001', pagenum: 1 }
const review = { ...project, templetTypeId: '', showStatus: '1', auditStatus: '', sort: 'desc' }

test.each([
  ['of a type', sampleList, [{ ...project, templetTypeId: 'T211', showStatus: '0' }]],
  ['to review', confirmList, [review]],
  ['returned', confirmHistoryList, [{ ...project, showStatus: '2' }]],
  ['searched, before there is a word', searchSample, []],
])('samples %s', async (_, list, expected) => {
  expect((await open(list)).asked()).toEqual(expected)
})

test('a search asks with its word', async () => {
  const { page, asked } = await open(searchSample)
  page.getComponent({ name: 'SearchWindow' }).vm.$emit('update:modelValue', '禾木')
  await flushPromises()
  expect(asked()).toEqual([{ ...project, templetTypeId: 'T211', showStatus: '0', qureyParam: '禾木' }])
})

test('the samples to review keep their filter and order when one was decided', async () => {
  const { page, subscribe, asked } = await open(confirmList)
  const bar = page.getComponent<typeof FilterBar>({ name: 'FilterBar' })
  bar.props('tabs')[0]!.sort!.turn()
  bar.vm.$emit('update:modelValue', { auditStatus: '0' })
  await flushPromises()
  subscribe.mock.calls.find(([channel]) => channel === 'refreshSampleList')![1]('')
  await flushPromises()
  expect(asked().slice(1)).toEqual(Array(2).fill({ ...review, auditStatus: '0', sort: 'asc' }))
})
