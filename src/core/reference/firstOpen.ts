import type { ProjectRecord } from '@/contract/records'
import { publish } from '@/platform/channels'
import { getRecord } from '@/platform/store'
import type { AppWindow } from '../window/AppWindow'
import { application } from '../window/application'
import { fetchProjects } from '../projects/fetchProjects'
import { setCurrentProject } from '../projects/projects'
import { downloadProject } from './downloadQueue'

/**
 * For the to-do list, once when it opens: `void openFirstTime(win)`. After a login the phone doesn't know any project yet.
 * The only project of a user comes by itself; whoever has several chooses what to download. Then the boot pop-ups may
 * show, which on other days they do at once.
 */
export async function openFirstTime(win: AppWindow): Promise<void> {
  if (!getRecord('projectList')) {
    const projects = await win.whileOpen(fetchProjects(win))
    if (!projects) return
    // Not the window's own toast, which the next reply would take away.
    if (projects.length === 0) return application.openToastText('ID_NOT_HAVE_PROJECT_PERMISSION', 4000)
    if (projects.length === 1) oneProject(win, projects)
    else await win.ask('myProjectList', { query: { flag: 1 }, slides: false })
  }
  publish('openNewWinOnRootPage', 'bombBox')
}

/** Makes the first project current and downloads it. */
export function oneProject(win: AppWindow, [project]: ProjectRecord[]): void {
  if (!project) return
  setCurrentProject(project)
  void downloadProject(project, win)
}
