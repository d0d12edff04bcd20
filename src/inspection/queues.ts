// What was recorded of places, until the server has it. Contractors send lists of places that they have checked; supervisors
// and owners send each record by itself.
//
//   await queueList({ projectId, nodeTypeId, nodeTypeName, builddesc, places, checkPresionId: supervisor.account, ... })
//   await save(supervisorChecks, [queuedRecord(record, results)])

import type { InspectionStep, NodeInspectionInfo, ReportedPlace } from '@/contract/inspection'
import type { NodeOutboxRow, WorkTable } from '@/contract/queues'
import type { Look } from '@/core/sending/look'
import { keepRows, ownRows, removeRow, type Queue } from '@/core/sending/queue'
import { node_createnode_URL, node_createnodelist_URL, query_node_detail_URL } from '@/core/server/endpoints'
import { post_multipart } from '@/core/server/upload'
import { markWaitingPlaces } from '@/core/storage/waitingPlaces'
import { isDefine, isSame, listProcess } from '@/core/values/values'
import { getRecord, getText, removeKeys } from '@/platform/store'
import type { ChosenPlace } from './chosenPlaces'
import { nodeRoomRecordKey, remember, waitingId } from './recordKeys'

const columns = ['id', 'pamars', 'view_text'] as const

// --- Lists of places -----------------------------------------------------------------------------------------------------

/** What lists show of a waiting list, and what opens it again. */
export interface ListView {
  title: string
  /** Joined by ",". */
  roomNames: string
  roomIds: string
  proId: string
  nodeTypeId: string
  nodeTypeName: string
  id: string
  builddesc: string
  scopetype: string
  stagesId: string
  /** Joined by "#". */
  fpresent: string
  /** Account of the supervisor who is to accept. */
  checkPresionId: string
}

export const nodeLists: Queue<NodeOutboxRow> = {
  table: 'waiteNodeList',
  columns,
  notes: 'view_text',
  send(window, { pamars, view_text }, options) {
    const { proId, builddesc, nodeTypeId, nodeTypeName, scopetype, stagesId, checkPresionId } = JSON.parse(
      view_text,
    ) as ListView
    const request = {
      ...{ proid: proId, builddesc, typeid: nodeTypeId, nodetypedesc: nodeTypeName, nodelist: JSON.parse(pamars) },
      ...(isDefine(scopetype) && { scopetype, prostageid: stagesId }),
      ...(isDefine(checkPresionId) && { checkPresionId }),
    }
    return post_multipart(window, node_createnodelist_URL, request, [], options)
  },
  hasArrived: ({ pamars, view_text }, look) =>
    isInspected({ ...JSON.parse(pamars)[0], typeid: JSON.parse(view_text).nodeTypeId, committype: '1' }, look),
  hasGone: markWaitingPlaces,
}

export interface ListToReport {
  projectId: string
  nodeTypeId: string
  nodeTypeName: string
  /** Where the places lie, as `builddesc` has it. */
  builddesc: string
  scopetype: string
  stagesId: string
  checkPresionId: string
  places: ChosenPlace[]
}

/**
 * Lets places wait to be reported together. Those that waited in another list leave it. What the phone remembers of their
 * records goes. Rejects with `DatabaseFailure`.
 */
export async function queueList({ places, ...list }: ListToReport): Promise<void> {
  const { projectId, nodeTypeId, nodeTypeName, builddesc } = list
  const ids = places.map(({ id }) => id)
  const id = waitingId(projectId, nodeTypeId, ...ids)
  const before = (await ownRows(nodeLists)).filter(row => {
    const { proId, nodeTypeId: step } = JSON.parse(row.view_text) as ListView
    return isSame(proId, projectId) && isSame(step, nodeTypeId)
  })
  const waiting = before.flatMap(({ pamars }) => JSON.parse(pamars) as ReportedPlace[])
  const recordOf = (id: string) =>
    getText(nodeRoomRecordKey(id, nodeTypeId, 'submit')) ||
    (waiting.find(({ houseid }) => houseid === id)?.termrecordid ?? '')

  const { fpresent, ...names } = namesOf(places)
  const view: ListView = {
    title: `${builddesc}>${nodeTypeName}`,
    ...names,
    proId: projectId,
    nodeTypeId,
    nodeTypeName,
    id,
    builddesc,
    scopetype: list.scopetype,
    stagesId: list.stagesId,
    fpresent,
    checkPresionId: list.checkPresionId,
  }
  const nodelist = places.map(({ id, name }): ReportedPlace => ({
    houseid: id,
    roomname: name,
    roomdesc: `${builddesc}>${name}`,
    termrecordid: recordOf(id),
  }))
  const others = before.filter(row => row.id !== id && placesOf(row).some(place => ids.includes(place.id)))
  const left = others.map(row => without(row, ids))
  await keepRows(nodeLists, [
    { id, pamars: JSON.stringify(nodelist), view_text: JSON.stringify(view) },
    ...left.filter(({ pamars }) => pamars !== '[]'),
  ])
  for (const row of left) if (row.pamars === '[]') await removeRow(nodeLists, row.id)
  await markWaitingPlaces()
  removeKeys(...ids.flatMap(id => [nodeRoomRecordKey(id, nodeTypeId), nodeRoomRecordKey(id, nodeTypeId, 'submit')]))
}

/** The places of a waiting list, as they were chosen. */
export function placesOf({ pamars, view_text }: NodeOutboxRow): ChosenPlace[] {
  const progress = String((JSON.parse(view_text) as ListView).fpresent ?? '').split('#')
  return (JSON.parse(pamars) as ReportedPlace[]).map(({ houseid, roomname }, index) => {
    return { id: houseid, name: roomname, progress: progress[index] ?? '', recordId: '' }
  })
}

function without(row: NodeOutboxRow, ids: string[]): NodeOutboxRow {
  const nodelist = (JSON.parse(row.pamars) as ReportedPlace[]).filter(({ houseid }) => !ids.includes(houseid))
  const view = { ...JSON.parse(row.view_text), ...namesOf(placesOf(row).filter(({ id }) => !ids.includes(id))) }
  return { ...row, pamars: JSON.stringify(nodelist), view_text: JSON.stringify(view) }
}

function namesOf(places: ChosenPlace[]): Pick<ListView, 'roomNames' | 'roomIds' | 'fpresent'> {
  return {
    roomNames: places.map(({ name }) => name).join(),
    roomIds: places.map(({ id }) => id).join(),
    fpresent: places.map(({ progress }) => progress).join('#'),
  }
}

// --- Records of one place ------------------------------------------------------------------------------------------------

/** What lists show of a record, and what opens it again. */
export interface RecordView {
  title: string
  roomNames: string
  roomIds: string
  proId: string
  nodeTypeId: string
  nodeTypeName: string
  lastfpresent?: string
  id: string
  builddesc?: string
  masterResult: string
  generalResult: string
  allResult: string
  nodeHouseId?: string
  fpresent?: string
}

/** They are never sent: their place goes out with its list. */
export const selfChecks = recordQueue('waiteNodeDetailList')
export const supervisorChecks = recordQueue('waiteCheckNodeList')
export const ownerChecks = recordQueue('waiteRecheckNodeList')

function recordQueue(table: WorkTable): Queue<NodeOutboxRow> {
  return {
    table,
    columns,
    notes: 'view_text',
    async send(window, { pamars }, options) {
      const record = JSON.parse(pamars) as NodeInspectionInfo
      const photos = listProcess(record.imglist)
      const sent = await post_multipart<{ termrecordid?: string }>(window, node_createnode_URL, { ...record }, photos, {
        ...options,
        once: true,
      })
      if (sent.ok) remember(record.houseid, record.typeid, 'submit', sent.reply.termrecordid ?? '')
      return sent
    },
    hasArrived: ({ pamars }, look) => isInspected(JSON.parse(pamars), look),
  }
}

type Place = Pick<NodeInspectionInfo, 'houseid' | 'typeid'>

/** Asks for the inspections of a place. */
export function historyRequest({ houseid, typeid }: Place) {
  return { typeid, houseid, type: getRecord('userInfo')?.roleCode === 'JLY' ? 1 : 0 }
}

/** The history names people, not accounts. */
async function isInspected(
  { committype, ...place }: Place & Pick<NodeInspectionInfo, 'committype'>,
  look: Look,
): Promise<boolean> {
  const reply = await look.ask<{ nodeGetDetailHisList?: InspectionStep[] }>(
    query_node_detail_URL,
    historyRequest(place),
  )
  return listProcess(reply?.nodeGetDetailHisList).some(
    ({ nodedetailtype, userName, nodeDate }) =>
      isSame(nodedetailtype, committype) && userName === getRecord('userInfo')?.userName && look.isSince(nodeDate),
  )
}
