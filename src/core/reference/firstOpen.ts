import type { ProjectRecord } from '@/contract/records'
import { publish } from '@/platform/window/channels'
import { getRecord } from '@/platform/store'
import { knownProjects } from '../projects/fetchProjects'
import { perSession } from '../user/perSession'
import type { AppWindow } from '../window/AppWindow'
import { application } from '../window/application'
import { noteTap, shownAgain } from '../window/latestTap'
import { downloadProject } from './downloadQueue'

/** The notice centre asks, too, and may open over a to-do list that is still at it. */
const first = perSession(() => ({ isUnderWay: false }))

/**
 * For the to-do list, once when it opens: `void openFirstTime(win)`. After a login the phone doesn't know any project yet.
 * The only project of a user comes by itself; whoever has several chooses what to download. Then the boot pop-ups may
 * show, which on other days they do at once.
 */
export async function openFirstTime(win: AppWindow): Promise<void> {
  if (!getRecord('projectList')) {
    const session = first()
    if (session.isUnderWay) return
    session.isUnderWay = true
    try {
      if (!(await offerProjects(win))) return
    } finally {
      session.isUnderWay = false
    }
  }
  publish('openNewWinOnRootPage', 'bombBox')
}

/** Answers whether there are any. */
async function offerProjects(win: AppWindow): Promise<boolean> {
  const isLatest = noteTap(win)
  const projects = await win.whileOpen(knownProjects(win))
  if (!projects) return false
  // Not the window's own toast, which the next reply would take away.
  if (projects.length === 0) application.openToastText('ID_NOT_HAVE_PROJECT_PERMISSION', 4000)
  if (projects.length === 1) oneProject(win, projects)
  if (projects.length > 1) {
    if (!isLatest()) await shownAgain(win)
    await win.ask('myProjectList', { query: { flag: 1 }, slides: false })
  }
  return projects.length > 0
}

/** Downloads the only project of a user, which has just become current. */
export function oneProject(win: AppWindow, [project]: ProjectRecord[]): void {
  if (project) void downloadProject(project, win)
}
