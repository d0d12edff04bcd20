// What can be done with a report, by the group of the user's role: the supervisor accepts it, the owner samples it, the
// contractor reports it again. Others read it.

import type { Check } from '@/components/form/fields'
import type { AcceptanceForm, ProcessReport, ProcessReportRequest } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { getProjectByProjectId } from '@/core/projects/projects'
import { getRoleGroupByroleCode } from '@/core/user/roles'
import { isSame } from '@/core/values/values'
import { getRecord } from '@/platform/store'
import { faultOfItems, freshItem, isQualified, isUndecided, itemResults, savedItem, spotCheckTotal } from './items'
import { queuedReport } from './reportQueue'

const titles: Record<string, string> = { JF: '抽检', JL: '监理验收', SGF: '工序任务详情' }

export function titleFor(group: string): string {
  return titles[group] ?? '提报验收'
}

export function mayDecide(group: string): boolean {
  return group in titles
}

/** Nothing is judged yet, whatever the report says, and the supervisor accepts all of it unless they say otherwise. */
export function freshForm(report: ProcessReport, projectId: string): AcceptanceForm {
  return {
    ...report,
    projectId,
    projectType: getProjectByProjectId(projectId)?.projectType ?? '',
    roleCode: getRecord('userInfo')?.roleCode ?? '',
    roleGroup: getRoleGroupByroleCode(),
    mainControlItem: (report.mainControlItem ?? []).map(freshItem),
    commonItem: (report.commonItem ?? []).map(freshItem),
    fileUrls: [],
    cruxFileUrls: [],
    totalRate: 100,
  }
}

/** The form of a decision that was saved, also by an earlier version. */
export function reopenedForm(saved: AcceptanceForm): AcceptanceForm {
  return {
    ...saved,
    mainControlItem: saved.mainControlItem.map(savedItem),
    commonItem: saved.commonItem.map(savedItem),
    fileUrls: saved.fileUrls ?? [],
    cruxFileUrls: saved.cruxFileUrls ?? [],
  }
}

/** Percent. What a failed item has taken back comes again when the item is corrected. */
export function totalOf({ mainControlItem, chosenRate, totalRate }: AcceptanceForm): number {
  return Number(chosenRate !== undefined && mainControlItem.every(isQualified) ? chosenRate : totalRate)
}

export function lastTotal({ newPlanTaskMany }: Pick<ProcessReport, 'newPlanTaskMany'>): number {
  return Number(newPlanTaskMany.totalRate) || 0
}

/** The supervisor shows the sign of a key process on photos of its own. */
export function needsSign({ roleGroup, cruxProcess }: AcceptanceForm): boolean {
  return roleGroup === 'JL' && isSame(cruxProcess, 1)
}

export function hasHiddenWorks({ mainControlItem, commonItem }: AcceptanceForm): boolean {
  return [...mainControlItem, ...commonItem].some(({ isHidden }) => isSame(isHidden, 1))
}

/** What must hold before the form is sent or saved. */
export function checksOf(form: AcceptanceForm): (Check<AcceptanceForm> | false)[] {
  const { roleGroup, mainControlItem, commonItem, cruxFileUrls, manyId } = form
  const failing = mainControlItem.filter(item => !isQualified(item))
  const undecided = (roleGroup === 'SGF' ? failing.slice(0, 1) : failing).some(isUndecided)
  const fault = roleGroup === 'SGF' && faultOfItems(mainControlItem, commonItem)
  return [
    needsSign(form) && totalOf(form) === 100 && ['cruxFileUrls', cruxFileUrls.length > 0, '关键工序必须上传举牌照片'],
    ['mainControlItem', !undecided, '请选择主控项!'],
    ['mainControlItem', !fault, fault || ''],
    ['manyId', manyId, '验收提报Id为空，该工序任务不存在或已删除!'],
  ]
}

/** A failed main-control item leaves the supervisor's total where it was, and takes everything back in a spot check. */
function totalsOf(form: AcceptanceForm): Pick<ProcessReportRequest, 'rate' | 'totalRate'> {
  const { roleGroup, mainControlItem, newPlanTaskMany } = form
  if (roleGroup === 'JF') return spotCheckTotal(mainControlItem)
  if (roleGroup === 'SGF' || !mainControlItem.every(isQualified))
    return { rate: 0, totalRate: newPlanTaskMany.totalRate }
  return { rate: totalOf(form) - lastTotal(form), totalRate: String(totalOf(form)) }
}

export function acceptanceRow(form: AcceptanceForm): QueuedReport {
  const { manyId, projectId, projectType, mainControlItem, totalRate, chosenRate = totalRate } = form
  const totals = totalsOf(form)
  return queuedReport({
    id: manyId,
    request: { ...requestFor(form), ...totals },
    form: { ...form, ...totals, chosenRate: mainControlItem.every(isQualified) ? undefined : chosenRate },
    page: 'supervisorAcceptance',
    projectId,
    projectType,
    hasHiddenWorks: hasHiddenWorks(form),
  })
}

function requestFor(form: AcceptanceForm): Omit<ProcessReportRequest, 'rate' | 'totalRate'> {
  const { cruxProcess, mustCheck, roleCode, nodeTypeId, relPlanNodeId, stastId, subjectId, manyId, fileUrls } = form
  const reportsAgain = form.roleGroup === 'SGF'
  return {
    ...{ cruxProcess, mustCheck, roleCode, nodeTypeId, relPlanNodeId, stastId, subjectId, manyId, fileUrls },
    account: getRecord('userInfo')?.account ?? '',
    planId: form.newPlanTaskMany.planId,
    stastIdList: reportsAgain ? [stastId] : '',
    subjectIdList: reportsAgain ? [subjectId] : '',
    reception: form.newPlanTaskMany.receptionAccount,
    inspection: '',
    nodeItemlist: itemResults(form.mainControlItem, form.commonItem),
    cruxFileUrls: form.roleGroup === 'JL' ? form.cruxFileUrls : [],
  }
}
