// The packages of drawings: zip files that are downloaded one after another and unpacked into the project's folder, where
// the drawing window finds them. They run outside any window, for one project at a time.

import { shallowReactive } from 'vue'
import type { ProjectRecord } from '@/contract/records'
import { deleteFile, download, fileExists, listFiles, unzip } from '@/platform/files/files'
import { unfinished } from '@/platform/files/folder'
import { getText, removeKeys, setRecord, setText } from '@/platform/store'
import type { AppWindow } from '../window/AppWindow'
import { hxZip_URL, hxZip2_URL } from '../server/endpoints'
import { outsideAddress } from '../server/outside'
import { post_default } from '../server/request'
import { perSession } from '../user/perSession'
import { isDefine, listProcess } from '../values/values'

declare module '@/contract/store' {
  interface StoredTexts {
    /** The version that a project's drawings were last brought to. */
    [version: `projectVersionId_${string}`]: string
    /** Marks a project's folder of drawings, so that clearing the cache finds it. */
    [folder: `localZip_${string}`]: string
    /** "1" while a package is on its way, else "0". */
    downingPic: '1' | '0'
  }
  interface StoredRecords {
    /** Whose package is on its way, by the number of the download. */
    [running: `currentProZip${number}`]: ProjectRecord
  }
}

interface PackageList {
  data?: {
    projectId: string
    version_sort: string
    zipInfoLists?: Package[]
  }
}

interface Package {
  zip_url: string
  size: number
}

interface Progress {
  state: 'loading' | 'done' | 'failed'
  /** Of the package that is on its way. */
  percent?: number
}

/** Nobody waits for what a former user has begun. */
const downloads = perSession(() => ({
  /** By project id: a download that ended with the app left nothing half there. */
  progress: shallowReactive(new Map<string, Progress>()),
  /** Packages of one project are asked for or on their way. */
  areBusy: false,
}))
type Downloads = ReturnType<typeof downloads>

/** Of the last download. */
let number = 10

export function packageProgress(projectId: string): Progress | undefined {
  return downloads().progress.get(projectId)
}

export async function hasDrawings({ projectId }: ProjectRecord): Promise<boolean> {
  const folder = folderOf(projectId)
  return folder !== undefined && fileExists(folder)
}

/** Forgets how earlier downloads ended; what the phone holds says enough. */
export function forgetEndedPackages(): void {
  const { progress } = downloads()
  for (const [projectId, { state }] of progress) if (state !== 'loading') progress.delete(projectId)
}

/** Asks for what is newer than the drawings on the phone and, when the user agrees to its size, downloads it. */
export async function syncHousePicZip(project: ProjectRecord, window: AppWindow): Promise<void> {
  const mine = downloads()
  if (mine.areBusy) return window.openToastText('ID_ONLY_ONE_PROJECT_PICTURES', 1000)
  mine.areBusy = true
  try {
    const { projectId, projectName } = project
    const versionSort = getText(`projectVersionId_${projectId}`)
    const { ok, reply } = await window.post_default<PackageList>(hxZip2_URL, { projectId, versionSort })
    if (!ok) return void mine.progress.set(projectId, { state: 'failed' })
    const packages = listProcess(reply.data?.zipInfoLists)
    if (!reply.data || packages.length === 0 || !(await isWanted(window, projectName, packages))) return

    window.toast('图片下载中... ', { time: 0, busy: true })
    const arrived = await fetchPackages(mine, project, packages)
    window.closeToast()
    mine.progress.set(projectId, { state: arrived ? 'done' : 'failed' })
    const { version_sort } = reply.data
    if (arrived && isDefine(version_sort)) setText(`projectVersionId_${reply.data.projectId}`, version_sort)
  } finally {
    mine.areBusy = false
  }
}

/** The older way: one zip with all drawings of a project, which take the place of those on the phone. */
export async function syncHousePic(project: ProjectRecord, window: AppWindow): Promise<void> {
  const mine = downloads()
  if (mine.areBusy) return window.openToastText('ID_ONLY_ONE_PROJECT_PICTURES', 1000)
  mine.areBusy = true
  const { projectId, projectName } = project
  mine.progress.set(projectId, { state: 'loading' })
  let isHere = false
  try {
    const { ok, reply } = await post_default<{ data?: string }>(window, hxZip_URL, { projectId })
    if (!ok || !reply.data) return

    window.toast('图片下载中... ', { time: 0, busy: true })
    const beforeUnpacking = () => window.toast(`${projectName}解压中...`, { time: 3000 })
    const arrival = await fetchZip(mine, project, reply.data, { beforeUnpacking, isWhole: true })
    isHere = arrival === 'here'
    if (arrival === 'lost') window.closeToast()
    else window.toast(`${projectName}${isHere ? '解压成功!' : '解压失败!'}`, { time: 3000 })
    // Which packages these drawings go back to isn't known.
    if (isHere) removeKeys(`projectVersionId_${projectId}`)
  } finally {
    mine.progress.set(projectId, { state: isHere ? 'done' : 'failed' })
    mine.areBusy = false
  }
}

async function isWanted(window: AppWindow, projectName: string, packages: Package[]): Promise<boolean> {
  const bytes = packages.reduce((sum, { size }) => sum + (Number(size) || 0), 0)
  const answer = await window.alert({
    title: `要下载${projectName}吗？`,
    text: `${projectName}项目离线包大小为${(bytes / 1024 / 1024).toFixed(2)}M.`,
    buttons: ['暂不', '确定'],
  })
  return answer === 1
}

/** All packages in turn; with the first that fails the rest is left for the next attempt. */
async function fetchPackages(mine: Downloads, project: ProjectRecord, packages: Package[]): Promise<boolean> {
  const { projectId } = project
  for (const { zip_url } of packages) {
    mine.progress.set(projectId, { state: 'loading', percent: 0 })
    if ((await fetchZip(mine, project, zip_url)) !== 'here') return false
    mine.progress.set(projectId, { state: 'done' })
  }
  return true
}

interface ZipOptions {
  beforeUnpacking?: () => void
  /** It has all drawings of the project: others that lie there are out of date. */
  isWhole?: boolean
}

/** Also known as `down_zip`. A zip that didn't arrive is lost; one that can't be unpacked is broken. */
async function fetchZip(
  mine: Downloads,
  project: ProjectRecord,
  address: string,
  { beforeUnpacking, isWhole }: ZipOptions = {},
): Promise<'here' | 'lost' | 'broken'> {
  const { projectId } = project
  const folder = folderOf(projectId)
  if (!folder) return 'lost'
  // What the end of the app leaves there is gone after a day.
  const file = `${unfinished}/${projectId}.zip`
  const running = `currentProZip${++number}` as const
  const end = new AbortController()
  const onProgress = (received: number, total: number) => {
    if (mine !== downloads()) end.abort()
    mine.progress.set(projectId, { state: 'loading', percent: Math.floor((received / total) * 100) })
  }
  try {
    setRecord(running, project)
    setText(`localZip_${projectId}`, projectId)
    setText('downingPic', '1')
    if (!(await download(outsideAddress(address), file, { onProgress, signal: end.signal })) || isCleared(projectId))
      return 'lost'
    beforeUnpacking?.()
    const names = await unzip(file, folder)
    if (isWhole && names.length > 0) await keepOnly(names, folder)
    if (!isCleared(projectId)) return 'here'
    await deleteFile(folder)
    return 'lost'
  } catch (error) {
    console.warn('A package of drawings could not be unpacked', error)
    return 'broken'
  } finally {
    removeKeys(running)
    setText('downingPic', '0')
    await deleteFile(file).catch(() => undefined)
  }
}

async function keepOnly(names: string[], folder: string): Promise<void> {
  const kept = new Set(names.map(name => name.split('/')[0]))
  for (const name of await listFiles(folder)) if (!kept.has(name)) await deleteFile(`${folder}/${name}`)
}

/** Whether somebody has cleared the cache meanwhile. */
function isCleared(projectId: string): boolean {
  return !getText(`localZip_${projectId}`)
}

/** A project's id names its folder; an id that could lead elsewhere has none. */
function folderOf(projectId: string): string | undefined {
  return !projectId || /[\\/]|^\.+$/.test(projectId) ? undefined : `drawings/${projectId}`
}
