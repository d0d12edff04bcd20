import { t } from '@/core/texts/language'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord } from '@/platform/store'

/** Whether the phone knows the user's projects. Otherwise the user is told. */
export function requireProjects(win: AppWindow): boolean {
  if (getRecord('projectList')) return true
  void win.alert({
    title: t('ID_NOTIFICATION'),
    text: t('ID_NOT_HAVE_PROJECT_PERMISSION'),
    buttons: [t('ID_CONFIRM')],
  })
  return false
}
