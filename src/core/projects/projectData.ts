// Most work needs the data of the current project on the phone.

import { getText } from '@/platform/store'
import { t } from '../texts/language'
import { isDefine } from '../values/values'
import type { AppWindow } from '../window/AppWindow'
import { checkProjectData } from './projects'

/** Answers 'there' when work can start. Otherwise the user is told, and offered the download where it is missing. */
export function requireProjectData(window: AppWindow): ReturnType<typeof checkProjectData> {
  const state = checkProjectData()
  if (state === 'missing') void offerDownload(window)
  if (state === 'empty') window.openToastText('ID_NO_PHASE_PERMISSIONS')
  return state
}

/** The older windows lead to the download at once. */
export function leadToDownload(window: AppWindow): void {
  window.openToastText('ID_NO_DATA_IS_FOUND')
  window.open('dataDownload')
}

/** For what needs any project at all. */
export async function tellMissingProject(window: AppWindow): Promise<void> {
  const text = t('ID_SYNCHRONIZE_THE_DATA_FIRST')
  await window.alert({ title: t('ID_NOTIFICATION'), text, buttons: [t('ID_CONFIRM')] })
}

/** Tells that the data of the current project is missing, and leads to the download. */
export async function offerDownload(window: AppWindow): Promise<void> {
  const project = getText('currentProName')
  const chosen = await window.alert({
    title: t('ID_NOTIFICATION'),
    text: isDefine(project)
      ? `当前是${project}项目，为保证您的正常工作请先下载该项目数据`
      : t('ID_THERE_IS_NO_PROJECT_AT_PRESENT'),
    buttons: [t('ID_TEMPORARILY_NOT_DOWNLOAD'), t('ID_TO_DOWNLOAD')],
  })
  if (chosen === 1) window.open('myProjectList')
}
