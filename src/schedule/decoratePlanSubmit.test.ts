import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import PhotoField from '@/components/photos/PhotoField.vue'
import type { PlanStatus, PlanType } from '@/contract/olderPlans'
import { checkPlan_URL } from '@/core/server/endpoints'
import { post_multipart } from '@/core/server/upload'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import { setRecord } from '@/platform/store'
import decoratePlanSubmit from './decoratePlanSubmit.vue'

vi.mock('@/core/server/upload', () => ({ post_multipart: vi.fn(async () => ({ ok: true, reply: {} })) }))

async function openItem(type: PlanType, statusId: PlanStatus) {
  setRecord('userInfo', { account: 'gcs', isKeldo: '1' } as never)
  const handed: Record<string, string> = {
    'openDesc.changePageFlag': type,
    'decoratePlanSubmit.proId': 'I1',
    'decoratePlanSubmit.checkDate': '2026-05-01',
  }
  const place = { name: 'decoratePlanSubmit', page: 'decoratePlanSubmit', query: '', root: false, slides: false }
  const win = Object.assign(new AppWindow(place), {
    handOffText: (key: string) => handed[key] ?? '',
    chooseDay: async () => '2026-05-07',
    post_default: async () => ({
      ok: true,
      reply: { planList: [{ statusId, checkDate: null, checkPhotoList: null }] },
    }),
    close: vi.fn(),
    publish: vi.fn(),
  })
  const page = mount(decoratePlanSubmit, {
    global: { stubs: { Photo: true }, provide: { [windowKey as symbol]: win } },
  })
  await flushPromises()
  return { win, page }
}

test.each([
  ['3', { checkDate: '2026-05-07 23:59:59', statusName: '完成' }],
  ['0', { checkDate: '2026-05-07', endDate: '2026-05-01' }],
] as const)(
  'plan %s is told of a completed item in its own words, with the photos as they were added',
  async (type, own) => {
    const { win, page } = await openItem(type, '0')
    const photos = page.findComponent(PhotoField)
    const steps = [
      ['', '', 'third'],
      ['first', '', 'third'],
      ['first', '', 'better'],
    ]
    for (const slots of steps) {
      photos.vm.$emit('update:modelValue', slots)
      await flushPromises()
    }
    await page.find('.input-select').trigger('click')
    await flushPromises()
    await page.find('.form-buttons button').trigger('click')
    await flushPromises()

    const [, url, fields, sent] = vi.mocked(post_multipart).mock.lastCall!
    const common = { id: 'I1', checkDesc: '', statusId: '1', checkUserName: 'gcs', checkUserType: '1' }
    expect([url, fields, sent]).toEqual([checkPlan_URL, { ...common, ...own }, ['better', 'first']])
    expect(win.publish).toHaveBeenCalledWith('decorateCheckPlanClose', '')
  },
)

test('each plan has its own idea of what is still open', async () => {
  const isOpen = async (type: PlanType, status: PlanStatus) =>
    (await openItem(type, status)).page.find('.form-buttons button').exists()
  expect([await isOpen('3', '1'), await isOpen('3', '2'), await isOpen('0', '2'), await isOpen('0', '-2')]).toEqual([
    ...[false, true],
    ...[false, false],
  ])
})
