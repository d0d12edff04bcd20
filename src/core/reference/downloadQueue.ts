// The downloads of project data, one after another. They belong to no window: screens only show how far they are.

import { shallowReactive } from 'vue'
import type { ProjectRecord } from '@/contract/records'
import { getRecord } from '@/platform/store'
import type { AppWindow } from '../window/AppWindow'
import { projectDataSynchronous } from './projectDownload'

type DownloadState = 'loading' | 'done' | 'failed'

/** By project id. Whoever waits for their turn is loading, too. */
export const projectDownloads = shallowReactive(new Map<string, DownloadState>())

let last: Promise<unknown> = Promise.resolve()

/** Downloads a project when those before it have ended, however they ended. A project that is under way stays so. */
export async function downloadProject(project: ProjectRecord, window: AppWindow): Promise<void> {
  const { projectId } = project
  if (projectDownloads.get(projectId) === 'loading') return
  projectDownloads.set(projectId, 'loading')
  const account = getRecord('userInfo')?.account
  const mine = last.then(() => getRecord('userInfo')?.account === account && projectDataSynchronous(project, window))
  last = mine.catch(() => undefined)
  const arrived = await mine.catch(() => false)
  projectDownloads.set(projectId, arrived ? 'done' : 'failed')
}

export function isDownloading(): boolean {
  return [...projectDownloads.values()].includes('loading')
}

/** Forgets how earlier downloads ended; what the phone holds says enough. */
export function forgetEndedDownloads(): void {
  for (const [projectId, state] of projectDownloads) if (state !== 'loading') projectDownloads.delete(projectId)
}
