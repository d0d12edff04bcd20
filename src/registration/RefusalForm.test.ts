import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import RefusalForm from './RefusalForm.vue'

test('a reason that the phone has kept for one application isn’t ready for the next', async () => {
  const place = {
    name: 'changeApproval',
    page: 'changeApproval',
    query: '',
    root: false,
    slides: false,
  }
  const open = (of: string) => {
    const global = { provide: { [windowKey as symbol]: new AppWindow(place) } }
    return mount(RefusalForm, { props: { of }, global, attachTo: document.body })
  }
  const chosen = (page: ReturnType<typeof open>) => page.findAll('[aria-current]').length

  await open('A1').findAll('.list-row')[0]!.trigger('click')
  await flushPromises()
  expect([chosen(open('A1')), chosen(open('A2'))]).toEqual([1, 0])
})
