import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { download, readFile } from '@/platform/files/files'
import { addPages } from '@/platform/window/pages'
import { mayShare, openElsewhere } from '@/platform/files/sharing'
import { openWindow, startWindows } from '@/platform/window/stack'
import { windowKey } from '@/platform/window/windowKey'
import { useAttachments } from './useAttachments'

vi.mock('@/platform/device', () => ({ isAndroid: true }))
vi.mock('@/platform/files/files', () => ({
  deleteFile: vi.fn(async () => {}),
  download: vi.fn(async () => true),
  readFile: vi.fn(async () => new Blob(['text'])),
}))
vi.mock('@/platform/files/sharing', () => ({ mayShare: vi.fn(() => true), openElsewhere: vi.fn(async () => {}) }))
vi.mock('@/platform/files/readPdf', () => ({}))

const page = async () => ({ default: {} })
addPages({ order: page, documentReader: page, imageBrowser: page })
startWindows({ createWindow: place => new AppWindow(place), whenEmpty: () => {} })
enableAutoUnmount(afterEach)
beforeEach(() => vi.clearAllMocks())

/** A window whose user says yes, with all that it shows to them. */
function start(options?: Parameters<typeof useAttachments>[0]) {
  const win = openWindow('order') as AppWindow
  const seen: string[] = []
  win.toast = text => void seen.push(text)
  win.open = (page, ...[options]) => void seen.push(`${page} ${Object.values(options?.query ?? {})[0]}`)
  win.alert = vi.fn(async ({ text, buttons }) => {
    seen.push(text)
    return buttons.indexOf('确定')
  })
  let openAttachment!: ReturnType<typeof useAttachments>
  const setup = () => {
    openAttachment = useAttachments(options)
    return () => undefined
  }
  mount({ setup }, { global: { provide: { [windowKey as symbol]: win } } })
  return { win, seen, openAttachment }
}

const question = '请确认有支持打开该文件的软件！'
const loading = '加载进度：0%'
const failed = '读取失败，请稍后再试！'

test.each([
  ['/a/photo.JPG', '', ['imageBrowser ["/a/photo.JPG"]']],
  ['/a/plan.PDF', '', [question, loading, 'documentReader documents/name']],
  ['/a/photo.Jpg', '', [question, loading, 'other app: name.Jpg']],
  ['/a/name', '', [question, loading, 'other app: name']],
  ['/a/name.', '', ['暂无文件']],
  [null, '', ['暂无文件']],
  [null, 'emptyFails', [question, loading, failed]],
])('%s %s', async (address, option, expected) => {
  const { seen, openAttachment } = start({ [option]: true })
  vi.mocked(openElsewhere).mockImplementation(async (_file, name) => void seen.push(`other app: ${name}`))
  await openAttachment(address, '../name')
  expect(seen).toEqual(expected)
})

test('who says no to the question fetches nothing', async () => {
  const { win, seen, openAttachment } = start({ confirmFirst: true, texts: { cancelled: '已取消' } })
  vi.mocked(win.alert).mockResolvedValue(1)
  await openAttachment('/a/list.docx', 'list')
  expect([seen, vi.mocked(download).mock.calls]).toEqual([['已取消'], []])
})

test('of two documents only the second one opens, and a closed window opens none', async () => {
  const ends: ((arrived: boolean) => void)[] = []
  vi.mocked(download).mockImplementation(() => new Promise(resolve => ends.push(resolve)))
  const { win, seen, openAttachment } = start()
  const opening = [openAttachment('/a/1.docx', '1'), openAttachment('/a/2.docx', '2')]
  await expect.poll(() => ends).toHaveLength(2)
  const signals = vi.mocked(download).mock.calls.map(([, , options]) => options?.signal)
  expect(signals.map(signal => signal?.aborted)).toEqual([true, false])
  ends.forEach(end => end(true))
  await Promise.all(opening)
  expect(vi.mocked(openElsewhere).mock.calls.map(([, name]) => name)).toEqual(['2.docx'])
  expect(seen).not.toContain(failed)

  const late = openAttachment('/a/3.docx', '3').catch(error => error.name)
  await expect.poll(() => ends).toHaveLength(3)
  win.end()
  ends[2]!(true)
  expect([await late, vi.mocked(readFile).mock.calls.length]).toEqual(['WindowClosed', 1])
})

test('after a long download the phone wants a further tap before it takes a document', async () => {
  vi.mocked(download).mockResolvedValue(true)
  vi.mocked(mayShare).mockReturnValue(false)
  const { win, openAttachment } = start()
  win.choose = vi.fn(async ([choice]) => {
    expect(openElsewhere).not.toHaveBeenCalled()
    choice!.run!()
    return 0
  })
  await openAttachment('/a/list.docx', 'list')
  expect(openElsewhere).toHaveBeenCalledWith(expect.any(Blob), 'list.docx')
})
