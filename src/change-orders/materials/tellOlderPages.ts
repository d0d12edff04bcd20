import type { AppWindow } from '@/core/window/AppWindow'

/** Something was decided. The lists of today load again by themselves when they are shown again. */
export function tellOlderPages(win: AppWindow): void {
  win.publish('reflash.getInfoNums', '')
  for (const list of ['notificationList', 'backlogList']) win.call(list, 'init')
}
