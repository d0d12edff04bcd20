import type { AppWindow } from '../window/AppWindow'
import { leadToDownload } from './projectData'
import { checkProjectData } from './projects'

/**
 * Runs once the phone holds places of the current project. Until then the user is told, and led to the download:
 *
 *   withProjectData(win, showStages)
 */
export function withProjectData(win: AppWindow, run: () => void): void {
  let waits = true
  const runOnce = () => {
    if (!waits || checkProjectData() !== 'there') return
    waits = false
    run()
  }
  runOnce()
  if (!waits) return
  leadToDownload(win)
  win.onShownAgain(runOnce)
}
