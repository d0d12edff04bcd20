import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import type { FormItem } from '@/contract/acceptance'
import { windowKey } from '@/platform/window/windowKey'
import AcceptanceItems from './AcceptanceItems.vue'
import { freshItem, measure } from './items'
import MeasureDialog from './MeasureDialog.vue'

test.each([
  [true, ''],
  [false, '12'],
])('an emptied field, where that clears: %s', async (emptyClears, left) => {
  const item = freshItem({ nodeItemId: 'I1', itemName: '垂直度', isMainControl: 0, low: 0, high: 10 })
  const items = mount(AcceptanceItems, {
    props: {
      ...{ mainControl: [], general: [measure(item, ['12'])], emptyClears },
      'onUpdate:general': (general: FormItem[]) => items.setProps({ general }),
    },
    global: { stubs: { MeasureDialog: true }, provide: { [windowKey as symbol]: {} } },
  })
  await items.get('.values').trigger('click')
  items.getComponent(MeasureDialog).vm.$emit('confirm', [''])
  await nextTick()
  expect(items.props('general')[0]!.rangeValue).toBe(left)
})
