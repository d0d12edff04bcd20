// The packages of drawings: zip files that are downloaded one after another and unpacked into the project's folder, where
// the drawing window finds them. They run outside any window, for one project at a time.

import { shallowReactive } from 'vue'
import type { ProjectRecord } from '@/contract/records'
import { deleteFile, download, fileExists, listFiles, unzip } from '@/platform/files'
import { getText, removeKeys, setRecord, setText } from '@/platform/store'
import type { AppWindow } from '../window/AppWindow'
import { hxZip_URL, hxZip2_URL } from '../server/endpoints'
import { outsideAddress } from '../server/outside'
import { post_default } from '../server/request'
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

/** By project id, as long as the app runs: a download that ended with the app left nothing half there. */
export const packageProgress = shallowReactive(new Map<string, Progress>())

/** Packages of one project are asked for or on their way. */
let busy = false

/** The number of the last download. */
let downloads = 10

export async function hasDrawings({ projectId }: ProjectRecord): Promise<boolean> {
  const folder = folderOf(projectId)
  return folder !== undefined && fileExists(folder)
}

/** Forgets how earlier downloads ended; what the phone holds says enough. */
export function forgetEndedPackages(): void {
  for (const [projectId, { state }] of packageProgress) if (state !== 'loading') packageProgress.delete(projectId)
}

/** Asks for what is newer than the drawings on the phone and, when the user agrees to its size, downloads it. */
export async function syncHousePicZip(project: ProjectRecord, window: AppWindow): Promise<void> {
  if (busy) return window.openToastText('ID_ONLY_ONE_PROJECT_PICTURES', 1000)
  busy = true
  try {
    const { projectId, projectName } = project
    const versionSort = getText(`projectVersionId_${projectId}`)
    const { ok, reply } = await window.post_default<PackageList>(hxZip2_URL, { projectId, versionSort })
    if (!ok) return void packageProgress.set(projectId, { state: 'failed' })
    const packages = listProcess(reply.data?.zipInfoLists)
    if (!reply.data || packages.length === 0 || !(await isWanted(window, projectName, packages))) return

    window.toast('图片下载中... ', { time: 0, busy: true })
    const arrived = await fetchPackages(project, packages)
    window.closeToast()
    packageProgress.set(projectId, { state: arrived ? 'done' : 'failed' })
    const { version_sort } = reply.data
    if (arrived && isDefine(version_sort)) setText(`projectVersionId_${reply.data.projectId}`, version_sort)
  } finally {
    busy = false
  }
}

/** The older way: one zip with all drawings of a project, which take the place of those on the phone. */
export async function syncHousePic(project: ProjectRecord, window: AppWindow): Promise<void> {
  if (busy) return window.openToastText('ID_ONLY_ONE_PROJECT_PICTURES', 1000)
  busy = true
  const { projectId, projectName } = project
  packageProgress.set(projectId, { state: 'loading' })
  let isHere = false
  try {
    const { ok, reply } = await post_default<{ data?: string }>(window, hxZip_URL, { projectId })
    if (!ok || !reply.data) return

    window.toast('图片下载中... ', { time: 0, busy: true })
    const beforeUnpacking = () => window.toast(`${projectName}解压中...`, { time: 3000 })
    const arrival = await fetchZip(project, reply.data, { beforeUnpacking, isWhole: true })
    isHere = arrival === 'here'
    if (arrival === 'lost') window.closeToast()
    else window.toast(`${projectName}${isHere ? '解压成功!' : '解压失败!'}`, { time: 3000 })
    // Which packages these drawings go back to isn't known.
    if (isHere) removeKeys(`projectVersionId_${projectId}`)
  } finally {
    packageProgress.set(projectId, { state: isHere ? 'done' : 'failed' })
    busy = false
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
async function fetchPackages(project: ProjectRecord, packages: Package[]): Promise<boolean> {
  const { projectId } = project
  for (const { zip_url } of packages) {
    packageProgress.set(projectId, { state: 'loading', percent: 0 })
    if ((await fetchZip(project, zip_url)) !== 'here') return false
    packageProgress.set(projectId, { state: 'done' })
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
  project: ProjectRecord,
  address: string,
  { beforeUnpacking, isWhole }: ZipOptions = {},
): Promise<'here' | 'lost' | 'broken'> {
  const { projectId } = project
  const folder = folderOf(projectId)
  if (!folder) return 'lost'
  const file = `${folder}.zip`
  const running = `currentProZip${++downloads}` as const
  const onProgress = (received: number, total: number) =>
    packageProgress.set(projectId, { state: 'loading', percent: Math.floor((received / total) * 100) })
  try {
    setRecord(running, project)
    setText(`localZip_${projectId}`, projectId)
    setText('downingPic', '1')
    if (!(await download(outsideAddress(address), file, { onProgress })) || isCleared(projectId)) return 'lost'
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
