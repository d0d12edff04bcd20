// What the report form starts with, what it refuses, and what becomes of it: a row for each position.

import type { Check } from '@/components/form/fields'
import type {
  LastReport,
  PositionEntry,
  ProcessNode,
  ProcessReportRequest,
  ReportForm,
  SavedReport,
} from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { currentProject } from '@/core/projects/projects'
import { getRoleGroupByroleCode } from '@/core/user/roles'
import { isSame } from '@/core/values/values'
import { getRecord, getText, setRecord } from '@/platform/store'
import { itemResults, savedItem, spotCheckTotal } from './items'
import type { Entry } from './nodes'
import { machineKinds } from './positions'
import { queuedReport } from './reportQueue'

/** What depends on the node, while none is chosen. */
export function noNode() {
  return {
    nodeTypeId: '',
    planId: '',
    relPlanNodeId: '',
    procedureDes: '',
    acceptanceObject: '',
    isHiddenAcceptance: 0,
    subjectIdList: [],
    sampleName: '',
    Model_newRelPlanNodeItemList: { relPlanNodeId: '', nodeItemListMain: [], nodeItemListCommon: [] },
  } satisfies Partial<ReportForm>
}

export function newReport(): ReportForm {
  return {
    ...noNode(),
    projectId: getText('currentProId'),
    projectName: getText('currentProName'),
    projectType: currentProject()?.projectType ?? '',
    projectItemId: '',
    projectItemName: '',
    taskName: '',
    reception: '',
    receptionDes: '',
    fileUrls: [],
    imgPathFromAlbum: [],
  }
}

/** What the same person chose last in the project, as far as it fits: a new report starts with it. */
export function lastChoices(entry: Entry): Partial<ReportForm> {
  const last = getRecord('lastDataOfModel_quoteAcceptance')
  if (last?.account !== getRecord('userInfo')?.account || last?.projectId !== getText('currentProId')) return {}
  const { account, roleGroupList, isTemplate, ...choices } = last
  const fits =
    (!entry.hiddenWorks || choices.isHiddenAcceptance === 1) &&
    (!entry.machinery || machineKinds.includes(choices.acceptanceObject || 'DX01'))
  return { ...choices, ...(fits ? { subjectIdList: positionOfStage(choices) } : noNode()) }
}

export function rememberChoices(form: ReportForm): void {
  const { projectId, projectName, projectItemId, projectItemName, procedureDes, nodeTypeId, planId } = form
  const { relPlanNodeId, acceptanceObject, isHiddenAcceptance, reception, receptionDes, taskName, sampleName } = form
  setRecord('lastDataOfModel_quoteAcceptance', {
    account: getRecord('userInfo')?.account ?? '',
    roleGroupList: getRoleGroupByroleCode(),
    isTemplate: form.projectType,
    ...{ projectId, projectName, projectItemId, projectItemName, procedureDes, nodeTypeId, planId },
    ...{ relPlanNodeId, acceptanceObject, isHiddenAcceptance, reception, receptionDes, taskName, sampleName },
  } satisfies LastReport)
}

/** The form of a report that was saved, also by an earlier version, which leaves some of it out. */
export function reopened({ stastIdListObj, Model_subjectHeaderTabData: picker, ...saved }: SavedReport): ReportForm {
  const { nodeItemListMain, nodeItemListCommon } = saved.Model_newRelPlanNodeItemList
  const tabs = (picker && picker.subjectTabList) || []
  const names = (saved.subjectTabListDes || '').split('>').filter(Boolean)
  const way = names.map(name => tabs.find(({ subjectName }) => subjectName === name) ?? { id: '', subjectName: name })
  return {
    ...newReport(),
    ...saved,
    isHiddenAcceptance: Number(saved.isHiddenAcceptance) || 0,
    subjectIdList: [{ ...stastIdListObj, subjectTabList: stastIdListObj.subjectTabList ?? way }],
    Model_newRelPlanNodeItemList: {
      relPlanNodeId: saved.relPlanNodeId,
      nodeItemListMain: nodeItemListMain.map(savedItem),
      nodeItemListCommon: nodeItemListCommon.map(savedItem),
    },
  }
}

/** The fields that come with a node. */
export function nodeFields([category, group, node]: [ProcessNode, ProcessNode, ProcessNode]) {
  return {
    nodeTypeId: node.nodeTypeId,
    planId: category.planId ?? '',
    relPlanNodeId: node.id,
    procedureDes: [category, group, node].map(({ nodeName }) => nodeName).join('>'),
    acceptanceObject: node.acceptanceObject ?? '',
    isHiddenAcceptance: Number(node.isHiddenworks) || 0,
  } satisfies Partial<ReportForm>
}

/** Some nodes are reported for a stage as a whole. */
export function positionOfStage({
  acceptanceObject,
  projectItemId,
  projectItemName,
}: Pick<ReportForm, 'acceptanceObject' | 'projectItemId' | 'projectItemName'>): PositionEntry[] {
  if (acceptanceObject !== 'DX02') return []
  return [positionEntry({ subjectId: projectItemId, name: projectItemName, subjectType: acceptanceObject })]
}

/** In logistics projects samples are reported, which have a name in place of a position. */
export function isLogistics({ projectType }: Pick<ReportForm, 'projectType'>): boolean {
  return projectType === 'LX007'
}

export function samplePosition(name: string, taskId = ''): PositionEntry {
  return positionEntry({ subjectId: 'LX007DontNeedSubjectId', name, taskId, subjectType: 'DX02' })
}

function positionEntry(fields: Pick<PositionEntry, 'subjectId' | 'name' | 'subjectType'> & Partial<PositionEntry>) {
  return { taskId: '', state: 0, rate: 0, subjectTabList: [], ...fields }
}

// --- Checks --------------------------------------------------------------------------------------------------------------

export function checksOf(form: ReportForm): (Check<ReportForm> | false)[] {
  const { projectItemId, nodeTypeId, reception, taskName, subjectIdList, fileUrls, imgPathFromAlbum } = form
  const hasHiddenWorks = form.isHiddenAcceptance === 1
  const fromAlbum = fileUrls.some(photo => imgPathFromAlbum.includes(photo))
  const onlyCamera = '含隐蔽验收项的隐蔽工序，添加的照片均需通过现场【拍照】获得，不能从【相册】中选择已有的图片'
  return [
    ['projectItemName', projectItemId, '分期Id为空，请先选择分期!'],
    ['procedureDes', nodeTypeId, '请选择工序!'],
    getRoleGroupByroleCode() === 'SGF' && ['receptionDes', reception, '请选择验收人!'],
    isLogistics(form)
      ? ['taskName', taskName.trim(), '请输入验收部位!']
      : ['subjectIdList', subjectIdList.length > 0, '请选择验收部位！'],
    hasHiddenWorks && ['fileUrls', fileUrls.length > 0, '含隐蔽验收项的隐蔽工序，必须上传图片', { button: '知道了' }],
    hasHiddenWorks && ['fileUrls', !fromAlbum, onlyCamera, { button: '知道了' }],
  ]
}

// --- Rows ----------------------------------------------------------------------------------------------------------------

/** Where the step is reported: at each of the places a report of its own. */
export function positionsOf(form: ReportForm): PositionEntry[] {
  return isLogistics(form) ? [samplePosition(form.taskName, form.subjectIdList[0]?.taskId)] : form.subjectIdList
}

export function reportRows(form: ReportForm): QueuedReport[] {
  return positionsOf(form).map(position => rowOf(form, position))
}

function rowOf(form: ReportForm, position: PositionEntry): QueuedReport {
  const { projectId, projectType, projectItemId, projectItemName, nodeTypeId } = form
  const { subjectId, taskId, name, subjectTabList, subjectType } = position
  const way = subjectTabList.map(({ subjectName }) => subjectName)
  const isStage = subjectId === projectItemId && subjectType === 'DX02'
  const request = requestFor(form, position)
  const { rate, totalRate } = request
  // Samples differ only by their names.
  const sample = isLogistics(form) ? [name] : []
  const id = [projectItemId, nodeTypeId, ...sample, subjectId].join('_')
  return queuedReport({
    id,
    request,
    form: {
      ...form,
      icacheId: id,
      stastIdListObj: position,
      stastIdList: [taskId],
      subjectIdList: [subjectId],
      subjectTabListDes: way.join('>'),
      subjectListDescribe: name,
      address: [projectItemName, ...way, ...(isStage ? [] : [name])].join('>'),
      ...{ rate, totalRate },
    } satisfies Omit<SavedReport, 'creatTime'>,
    page: 'quoteAcceptance',
    position: `${projectItemName}${way.join('>')}${name}`,
    projectId,
    projectType,
    hasHiddenWorks: isSame(form.isHiddenAcceptance, 1),
  })
}

/** A contractor's report names task and position in lists, the owner's spot check also by themselves. */
function requestFor(form: ReportForm, { taskId, subjectId }: PositionEntry): ProcessReportRequest {
  const { nodeItemListMain, nodeItemListCommon } = form.Model_newRelPlanNodeItemList
  const user = getRecord('userInfo')
  const isSpotCheck = getRoleGroupByroleCode() === 'JF'
  return {
    account: user?.account ?? '',
    projectId: form.projectId,
    projectItemId: form.projectItemId,
    nodeTypeId: form.nodeTypeId,
    planId: form.planId,
    relPlanNodeId: form.relPlanNodeId,
    roleCode: user?.roleCode ?? '',
    stastId: isSpotCheck ? taskId : '',
    stastIdList: [taskId],
    ...(isSpotCheck ? spotCheckTotal(nodeItemListMain) : { rate: '0', totalRate: '0' }),
    subjectId: isSpotCheck ? subjectId : '',
    subjectIdList: [subjectId],
    reception: form.reception,
    manyId: '',
    inspection: '',
    nodeItemlist: itemResults(nodeItemListMain, nodeItemListCommon),
    fileUrls: form.fileUrls,
    isTemplate: form.projectType,
    taskName: isLogistics(form) ? form.taskName : '',
  }
}
