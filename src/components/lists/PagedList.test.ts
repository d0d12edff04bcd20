import { flushPromises, mount } from '@vue/test-utils'
import { defineComponent, h, ref, shallowReactive, type SetupContext } from 'vue'
import { expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import PagedList from './PagedList.vue'
import type { Paged } from './usePagedList'

// Like the library's, it draws its content by hand: Vue then takes each slot within for a new one.
vi.mock('./PullDown.vue', () => ({ default: (_: object, { slots }: SetupContext) => h('div', slots.default?.()) }))
vi.stubGlobal(
  'IntersectionObserver',
  class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
)

interface Row {
  id: number
  name: string
}

test('rows follow what they read, and no other row is drawn again, also while the list grows', async () => {
  const rowsUpTo = (count: number) => Array.from({ length: count }, (_, id): Row => ({ id, name: `row ${id}` }))
  const list = shallowReactive({ rows: rowsUpTo(12), state: 'loaded', key: 'id' }) as unknown as Paged<Row>
  const ticked = ref(new Set<number>())
  const language = ref('zh')
  let drawn: number[] = []
  const page = mount(
    defineComponent({
      components: { PagedList },
      setup: () => ({ list, ticked, language, note: ({ id }: Row) => void drawn.push(id) }),
      template: `<PagedList v-slot="{ row, index }" :list :top-button="language === 'en'">
        <p>{{ note(row) }}{{ index }} {{ row.name }} {{ language }} {{ ticked.has(row.id) ? '✓' : '' }}</p>
      </PagedList>`,
    }),
    { global: { provide: { [windowKey as symbol]: new AppWindow({ name: 'list', page: 'list' } as never) } } },
  )
  const settle = async () => {
    await vi.waitFor(() => expect(page.findAll('p')).toHaveLength(list.rows.length))
    await flushPromises()
  }
  const drawnBy = async (change: () => void) => {
    drawn = []
    change()
    await settle()
    return drawn.sort((one, other) => one - other)
  }
  await settle()

  expect(await drawnBy(() => (list.state = 'loadingMore'))).toEqual([])
  expect(await drawnBy(() => (list.rows = [...list.rows, ...rowsUpTo(30).slice(12)]))).toEqual(
    rowsUpTo(30).flatMap(({ id }) => (id < 12 ? [] : id)),
  )
  expect(
    await drawnBy(() => (list.rows = list.rows.map(row => (row.id === 7 ? { ...row, name: 'new' } : row)))),
  ).toEqual([7])
  expect(page.findAll('p')[7]!.text()).toBe('7 new zh')

  await drawnBy(() => (ticked.value = new Set([3])))
  await drawnBy(() => (language.value = 'en'))
  expect(
    page
      .findAll('p')
      .map(row => row.text())
      .slice(2, 4),
  ).toEqual(['2 row 2 en', '3 row 3 en ✓'])
})

test('a row that can’t be drawn says so in its place, until it comes anew', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const rows: Partial<Row>[] = [{ id: 0, name: 'one' }, { id: 1 }, { id: 2, name: 'three' }]
  const list = shallowReactive({ rows, state: 'loaded', key: 'id' }) as unknown as Paged<Row>
  const card = defineComponent({ props: ['row'], template: '<b>{{ row.name.toUpperCase() }}</b>' })
  const page = mount(
    defineComponent({
      components: { PagedList, card },
      setup: () => ({ list }),
      template: '<PagedList v-slot="{ row }" :list>{{ row.name.length }} <card :row /></PagedList>',
    }),
    { global: { provide: { [windowKey as symbol]: new AppWindow({ name: 'list', page: 'list' } as never) } } },
  )
  const shown = () => page.findAll('.row-block > div').map(row => row.text())
  await flushPromises()
  expect(shown()).toEqual(['3 ONE', '这条数据无法显示', '5 THREE'])
  list.rows = list.rows.map(row => ({ ...row, name: row.name ?? 'two' }))
  await flushPromises()
  expect(shown()).toEqual(['3 ONE', '3 TWO', '5 THREE'])
})
