// The downloads of project data, one after another. They belong to no window: screens only show how far they are.

import { shallowReactive } from 'vue'
import type { ProjectRecord } from '@/contract/records'
import { getRecord } from '@/platform/store'
import { perSession } from '../user/perSession'
import type { AppWindow } from '../window/AppWindow'
import { projectDataSynchronous } from './projectDownload'

type DownloadState = 'loading' | 'done' | 'failed'

/** Nobody waits for what a former user has begun. */
const downloads = perSession(() => ({
  /** By project id. Whoever waits for their turn is loading, too. */
  states: shallowReactive(new Map<string, DownloadState>()),
  last: Promise.resolve() as Promise<unknown>,
}))

/** Nothing where the user hasn't asked for the project. */
export function downloadState(projectId: string): DownloadState | undefined {
  return downloads().states.get(projectId)
}

/** Downloads a project when those before it have ended, however they ended. A project that is under way stays so. */
export async function downloadProject(project: ProjectRecord, window: AppWindow): Promise<void> {
  const mine = downloads()
  const { projectId } = project
  if (mine.states.get(projectId) === 'loading') return
  mine.states.set(projectId, 'loading')
  const account = getRecord('userInfo')?.account
  const arrival = mine.last.then(
    () => getRecord('userInfo')?.account === account && projectDataSynchronous(project, window),
  )
  mine.last = arrival.catch(() => undefined)
  const hasArrived = await arrival.catch(() => false)
  mine.states.set(projectId, hasArrived ? 'done' : 'failed')
}

export function isDownloading(): boolean {
  return [...downloads().states.values()].includes('loading')
}

/** Forgets how earlier downloads ended; what the phone holds says enough. */
export function forgetEndedDownloads(): void {
  const { states } = downloads()
  for (const [projectId, state] of states) if (state !== 'loading') states.delete(projectId)
}
