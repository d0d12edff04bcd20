import { expect, test, vi } from 'vitest'
import type { ProjectRecord } from '@/contract/records'
import { publish } from '@/platform/window/channels'
import { deleteFile, download, fileExists, unzip } from '@/platform/files/files'
import { later } from '@/platform/window/later'
import { getText, removeKeys, setText, storedKeys } from '@/platform/store'
import { application, startApplication } from '../window/application'
import { packageProgress, syncHousePic, syncHousePicZip } from './drawingPackages'

vi.mock('@/platform/files/files', () => ({
  deleteFile: vi.fn(async () => {}),
  download: vi.fn(async () => true),
  fileExists: vi.fn(async () => true),
  listFiles: vi.fn(async () => ['old.png', 'a.png']),
  unzip: vi.fn(async () => ['a.png']),
}))
startApplication(() => {})
vi.spyOn(application, 'alert').mockResolvedValue(1)
vi.spyOn(console, 'warn').mockReturnValue()
vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
  if (url.endsWith('hxZip.do')) return Response.json({ result: '200', data: '/all.zip' })
  const { projectId } = JSON.parse(body)
  const zipInfoLists = ['/1.zip', '/2.zip'].map(zip_url => ({ zip_url, size: 1 }))
  return Response.json({ result: '200', data: { projectId, version_sort: '7', zipInfoLists } })
})

const attempt = async (projectId: string) => {
  await syncHousePicZip({ projectId, projectName: '' } as ProjectRecord, application)
  return [packageProgress(projectId)?.state, getText(`projectVersionId_${projectId}`)]
}

test('the version counts once all packages are unpacked, and a failure lets the next attempt start', async () => {
  vi.mocked(unzip).mockResolvedValueOnce([]).mockRejectedValueOnce(new Error('broken'))
  expect(await attempt('P1')).toEqual(['failed', ''])
  expect(await attempt('P1')).toEqual(['done', '7'])
  expect(deleteFile).toHaveBeenCalledWith('.unfinished/P1.zip')
})

test('what is on its way is marked until it has ended', async () => {
  const marks = () => [getText('downingPic'), storedKeys().find(key => key.startsWith('currentProZip'))]
  let during: unknown[] = []
  vi.mocked(download).mockImplementationOnce(async () => {
    during = marks()
    return false
  })
  await attempt('P4')
  expect(during).toEqual(['1', expect.stringMatching(/^currentProZip\d+$/)])
  expect(marks()).toEqual(['0', undefined])
})

test("a package that the former user has begun ends, and doesn't lock out the next one", async () => {
  let signal: AbortSignal | undefined
  vi.mocked(download).mockImplementationOnce(async (_url, _path, options) => {
    signal = options!.signal
    publish('openNewWinOnRootPage', 'login')
    await new Promise<void>(resolve => later(resolve))
    expect(await attempt('P6')).toEqual(['done', '7'])
    options!.onProgress!(1, 2)
    return !signal!.aborted
  })
  expect(await attempt('P5')).toEqual([undefined, ''])
  expect(signal!.aborted).toBe(true)
})

test('one zip with all drawings replaces those of the project, which stay until it is unpacked', async () => {
  const project = { projectId: 'P3', projectName: '' } as ProjectRecord
  setText('projectVersionId_P3', '7')
  vi.mocked(unzip).mockRejectedValueOnce(new Error('broken'))
  await syncHousePic(project, application)
  expect(packageProgress('P3')!.state).toBe('failed')
  expect(deleteFile).not.toHaveBeenCalledWith('drawings/P3/old.png')

  await syncHousePic(project, application)
  expect(packageProgress('P3')!.state).toBe('done')
  expect(deleteFile).toHaveBeenCalledWith('drawings/P3/old.png')
  expect(deleteFile).not.toHaveBeenCalledWith('drawings/P3/a.png')
  // The packages are asked for from the beginning.
  expect(getText('projectVersionId_P3')).toBe('')
})

test("drawings don't come back after the cache was cleared meanwhile", async () => {
  const clear = async () => removeKeys('localZip_P2')
  vi.mocked(download).mockImplementationOnce(() => clear().then(() => true))
  vi.mocked(unzip).mockClear()
  expect(await attempt('P2')).toEqual(['failed', ''])
  expect(unzip).not.toHaveBeenCalled()

  vi.mocked(unzip).mockImplementationOnce(() => clear().then(() => []))
  expect(await attempt('P2')).toEqual(['failed', ''])
  expect(deleteFile).toHaveBeenCalledWith('drawings/P2')
})

test.each(['', '..', '../photo', 'a\\b'])('a project whose id is "%s" gets no folder', async projectId => {
  vi.mocked(download).mockClear()
  expect(await attempt(projectId)).toEqual(['failed', ''])
  expect(download).not.toHaveBeenCalled()
  expect(fileExists).not.toHaveBeenCalled()
})
