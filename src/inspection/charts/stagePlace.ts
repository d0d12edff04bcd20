import { isDefine } from '@/core/values/values'
import { getText } from '@/platform/store'

/** Where a chart is: the current project, and a stage of it. */
export function stagePlace(stageName: string, between = ' '): string {
  const project = getText('currentProName')
  return isDefine(project) ? [project, stageName].join(between) : ''
}
