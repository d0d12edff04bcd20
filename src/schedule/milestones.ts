// How a milestone stands, and what somebody can do with it.

import { logisticsTypes } from '@/contract/places'
import type { Milestone, MilestoneFacts } from '@/contract/schedule'
import type { StateKind } from '@/core/problems/problems'
import { t } from '@/core/texts/language'
import type { RoleGroup } from '@/core/user/roles'
import { isDefine, isSame } from '@/core/values/values'

/** Nothing is known of one that is still being read. */
type Standing = Partial<Pick<Milestone, 'state' | 'daysBetween'>>

export const isReached = ({ state }: Standing) => isSame(state, 5)
export const isOpen = ({ state }: Standing) => isSame(state, 4)

export function stateKind({ state, daysBetween }: Standing): StateKind {
  if (isReached({ state })) return 'good'
  return Number(daysBetween) < 0 ? 'bad' : 'plain'
}

export type MilestoneAction = 'accept' | 'read'

/** Nothing for one that is reached with its process step, nor for an open one that somebody else accepts. */
export function actionOf(milestone: Milestone, group: RoleGroup | ''): MilestoneAction | undefined {
  if (!isSame(milestone.checkType, 0)) return undefined
  if (isReached(milestone)) return 'read'
  return isOpen(milestone) && group === 'JF' ? 'accept' : undefined
}

/** What the windows of an accepted milestone are handed. */
export function milestoneKeys({ planId, stastId, nodeName }: Milestone) {
  return { planId, stastId, nodeName }
}

/** What the forms are handed that accept one. */
export function acceptanceKeys(milestone: Milestone) {
  return { ...milestoneKeys(milestone), milestoneId: milestone.id, planEndDate: milestone.planEndDate || '' }
}

/** In a logistics project the form asks for more of it first. */
export function logisticsAcceptanceKeys(milestone: Milestone) {
  return { ...acceptanceKeys(milestone), milestonPlanId: milestone.planId, milestonStastId: milestone.stastId }
}

/** How many days it was early or late, or what is left of its time. */
export function daysText({ state, daysBetween }: Standing): string {
  if (daysBetween === '' || daysBetween == null) return ''
  const days = Number(daysBetween)
  if (days < 0) return `${t('ID_OVERDUE')}${-days}天`
  if (days > 0) return `${isReached({ state }) ? '提前' : '剩余'}${days}天`
  return isReached({ state }) ? '如期完成' : ''
}

/** Percent; nothing where the server gives no rate. */
export function percentOf(rate: Milestone['aheadOfTime'] | undefined): string {
  return isDefine(rate) ? `${rate}%` : ''
}

/** What a logistics project tells beside the acceptance. */
export function factRows(facts: Partial<MilestoneFacts>, responsible = ''): { name: string; value: string }[] {
  return [
    { name: '对象', value: facts.dicName || '' },
    { name: '里程碑任务', value: facts.taskName || '' },
    { name: '计划完成时间', value: facts.planEndDate || '' },
    { name: '实际完成时间', value: facts.realEndDate || '' },
    { name: '滞后节点预计完成时间', value: facts.lagNodeTime || '' },
    { name: '责任人', value: responsible },
  ]
}

/** What a logistics project has milestones for: kinds of buildings and areas, and the stage itself. */
export const subjectTypes = [...Object.keys(logisticsTypes), 'DX02']

export function subjectName(type: string): string {
  return type === 'DX02' ? t('ID_PHASE') : logisticsTypes[type]!
}
