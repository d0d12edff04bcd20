import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, reactive } from 'vue'
import { windowKey } from '@/platform/window/windowKey'
import ActionForm from './ActionForm.vue'
import type { FormButton } from './FormButtons.vue'
import type { FormPlan } from './fields'
import { useFields } from './useFields'

const emptySample = () => ({ stage: '', price: '', isUrgent: false, photos: [] as string[] })
type Sample = ReturnType<typeof emptySample>

function openForm(plan: (form: Sample) => FormPlan<Sample>, buttons: FormButton[]) {
  const form = reactive(emptySample())
  const win = {
    ...{ name: 'form', alert: vi.fn(async () => 0), hasWhatItNeeds: async () => true },
    ...{ toast: vi.fn(), takeBack: vi.fn(), subscribe: vi.fn() },
  }
  const window = defineComponent(() => {
    const fields = useFields(form, () => plan(form))
    return () => h(ActionForm, { title: '样板提交', fields, buttons, below: true })
  })
  document.body.innerHTML = '<div data-window="form"></div>'
  const page = mount(window, {
    attachTo: '[data-window]',
    global: { stubs: { Photo: true }, provide: { [windowKey as symbol]: win } },
  })
  const tap = async (text: string) => {
    await page
      .findAll('.form-buttons button')
      .find(button => button.text() === text)!
      .trigger('click')
    await flushPromises()
  }
  return { form, win, page, tap }
}

test('a refused form tells what is missing first, marks all that is, and goes when nothing is', async () => {
  const submit = vi.fn()
  const leave = vi.fn()
  const { form, win, page, tap } = openForm(
    ({ stage, price, photos }) => ({
      fields: [
        { kind: 'photos', of: 'photos', name: '图像' },
        { kind: 'choice', of: 'stage', name: '分期', choose: () => (form.stage = '一期') },
        { kind: 'line', of: 'price', name: '单价', input: { inputmode: 'numeric' } },
      ],
      checks: [
        ['stage', stage, '请选择分期'],
        ['price', /^\d+$/.test(price), '单价只能为数字！', { toast: 2000 }],
        ['photos', photos.length > 0, '至少上传一张图片'],
      ],
      telling: { title: '提示', button: '知道了' },
    }),
    [
      { text: '取消', quiet: true, always: true, run: leave },
      { text: '提交', run: submit },
    ],
  )
  const scrolled = vi.spyOn(Element.prototype, 'scrollIntoView')
  const marked = () => page.findAll('.missing').map(field => field.text().slice(0, 2))
  expect(marked()).toEqual([])

  await tap('提交')
  expect(win.alert).toHaveBeenCalledExactlyOnceWith({ title: '提示', text: '请选择分期', buttons: ['知道了'] })
  expect(marked()).toEqual(['图像', '分期', '单价'])
  expect(scrolled.mock.contexts).toEqual([page.get('.missing').element])

  await page.get('.input-select').trigger('click')
  await page.get('input').setValue('12.5')
  expect(marked()).toEqual(['图像', '单价'])
  await tap('提交')
  expect(win.toast).toHaveBeenCalledExactlyOnceWith('单价只能为数字！', { time: 2000 })
  expect(win.takeBack).not.toHaveBeenCalledWith('单价只能为数字！')
  await page.get('input').setValue('12')
  expect(win.takeBack).toHaveBeenLastCalledWith('单价只能为数字！')
  await tap('取消')
  expect([submit, leave].map(({ mock }) => mock.calls.length)).toEqual([0, 1])

  Object.assign(form, { photos: ['photo/1.jpg'] })
  await tap('提交')
  expect(submit).toHaveBeenCalledOnce()
  expect(marked()).toEqual([])
})

test('while one button works, no other takes a tap and no field a letter; afterwards all do, also when it failed', async () => {
  let end = (_failure?: Error) => {}
  const work = vi.fn(
    () => new Promise<void>((resolve, reject) => (end = failure => (failure ? reject(failure) : resolve()))),
  )
  const buttons = [
    { text: '保存', run: work },
    { text: '提交', run: work },
  ]
  const { page, tap } = openForm(() => ({ fields: [{ kind: 'line', of: 'price', name: '单价' }] }), buttons)
  page.vm.$.appContext.config.errorHandler = () => {}

  page.get('input').element.focus()
  await tap('保存')
  expect(document.activeElement).toBe(document.body)
  await tap('提交')
  expect(work).toHaveBeenCalledOnce()
  end(new Error('The window has closed'))
  await flushPromises()
  await tap('提交')
  expect(work).toHaveBeenCalledTimes(2)
})

test('a text that has no room left says so each time that happens', async () => {
  const { win, page } = openForm(
    () => ({ fields: [{ kind: 'text', of: 'price', name: '说明', limit: 3, counted: true, fullText: '最多3个字！' }] }),
    [],
  )
  const write = async (text: string) => {
    await page.get('textarea').setValue(text)
    return win.alert.mock.calls.length
  }
  expect([
    await write('好'),
    await write('好的吧'),
    await write('好的呀'),
    await write('好'),
    await write('不好吧'),
  ]).toEqual([0, 1, 1, 1, 2])
  expect(page.get('.count').text()).toBe('3/3')
})

// The compiler knows the form: none of these may pass.
void ([
  // @ts-expect-error: no such property
  { fields: [{ kind: 'line', of: 'prize', name: '' }] },
  // @ts-expect-error: photos are no text
  { fields: [{ kind: 'line', of: 'photos', name: '' }] },
  // @ts-expect-error: neither is a flag, unless its row says what stands there
  { fields: [{ kind: 'choice', of: 'isUrgent', name: '', choose: () => {} }] },
  // @ts-expect-error: no such field to mark
  { fields: [], checks: [['prize', true, '']] },
] satisfies FormPlan<Sample>[])
