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
import { publish } from '@/platform/window/channels'
import { getRecord, getText, removeKeys } from '@/platform/store'
import type { ChosenPlace } from './chosenPlaces'
import { nodeRoomRecordKey, remember, waitingId } from './recordKeys'
import { readSaved } from './savedRecord'

const columns = ['id', 'pamars', 'view_text'] as const

// --- Lists of places -----------------------------------------------------------------------------------------------------

/** What lists show of a waiting list, and what opens it again. */
export interface ShownList {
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
  request: row => [row.pamars, headOf(row)],
  send: (window, row, options) =>
    post_multipart(window, node_createnodelist_URL, { ...headOf(row), nodelist: JSON.parse(row.pamars) }, [], options),
  /** Single places may have been reported elsewhere since. */
  async hasArrived(row, look) {
    const { typeid } = headOf(row)
    for (const { houseid } of JSON.parse(row.pamars) as ReportedPlace[])
      if (!(await isInspected({ houseid, typeid, committype: '1' }, look))) return false
    return true
  },
  async hasGone(row, how) {
    if (how === 'sent') tellSent(row)
    await markWaitingPlaces()
  },
}

/** What goes out beside the places. */
function headOf({ view_text }: NodeOutboxRow) {
  const view = JSON.parse(view_text) as ShownList
  const { proId: proid, builddesc, nodeTypeId: typeid, nodeTypeName: nodetypedesc } = view
  const { scopetype, stagesId: prostageid, checkPresionId } = view
  return {
    ...{ proid, builddesc, typeid, nodetypedesc },
    ...(isDefine(scopetype) && { scopetype, prostageid }),
    ...(isDefine(checkPresionId) && { checkPresionId }),
  }
}

export interface ListToReport {
  /** The name of the work: those of a window that opens afresh are new, also where the same places have come back. */
  work?: string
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
export async function queueList({ places, work, ...list }: ListToReport): Promise<void> {
  const { projectId, nodeTypeId, nodeTypeName, builddesc } = list
  const ids = places.map(({ id }) => id)
  const id = waitingId(projectId, nodeTypeId, ...ids)
  const before = (await ownRows(nodeLists)).filter(row => isOfStep(row, list))
  const waiting = before.flatMap(({ pamars }) => JSON.parse(pamars) as ReportedPlace[])
  const recordOf = (id: string) =>
    getText(nodeRoomRecordKey(id, nodeTypeId, 'submit')) ||
    (waiting.find(({ houseid }) => houseid === id)?.termrecordid ?? '')

  const { fpresent, ...names } = namesOf(places)
  const view: ShownList = {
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
  const left = before.filter(row => placesOf(row).some(place => ids.includes(place.id))).map(row => without(row, ids))
  const rows = [
    { id, pamars: JSON.stringify(nodelist), view_text: JSON.stringify(view) },
    ...left.filter(({ pamars }) => pamars !== '[]'),
  ]
  const [queued] = await keepRows(nodeLists, rows, { work })
  for (const row of left) if (row.pamars === '[]' && row.id !== queued!.id) await removeRow(nodeLists, row.id)
  await markWaitingPlaces()
  publish('placesQueued', JSON.stringify(ids.map(id => waitingId(projectId, nodeTypeId, id))))
  removeKeys(...ids.flatMap(id => [nodeRoomRecordKey(id, nodeTypeId), nodeRoomRecordKey(id, nodeTypeId, 'submit')]))
}

/** A damaged list is none: it must keep no other from waiting. */
function isOfStep(row: NodeOutboxRow, { projectId, nodeTypeId }: Pick<ListToReport, 'projectId' | 'nodeTypeId'>) {
  try {
    const { proid, typeid } = headOf(row)
    return isSame(proid, projectId) && isSame(typeid, nodeTypeId) && placesOf(row).length > 0
  } catch {
    return false
  }
}

/** The places of a waiting list, as they were chosen. */
export function placesOf({ pamars, view_text }: NodeOutboxRow): ChosenPlace[] {
  const progress = String((JSON.parse(view_text) as ShownList).fpresent ?? '').split('#')
  return (JSON.parse(pamars) as ReportedPlace[]).map(({ houseid, roomname }, index) => {
    return { id: houseid, name: roomname, progress: progress[index] ?? '', recordId: '' }
  })
}

function without(row: NodeOutboxRow, ids: string[]): NodeOutboxRow {
  const nodelist = (JSON.parse(row.pamars) as ReportedPlace[]).filter(({ houseid }) => !ids.includes(houseid))
  const view = { ...JSON.parse(row.view_text), ...namesOf(placesOf(row).filter(({ id }) => !ids.includes(id))) }
  return { ...row, pamars: JSON.stringify(nodelist), view_text: JSON.stringify(view) }
}

function namesOf(places: ChosenPlace[]): Pick<ShownList, 'roomNames' | 'roomIds' | 'fpresent'> {
  return {
    roomNames: places.map(({ name }) => name).join(),
    roomIds: places.map(({ id }) => id).join(),
    fpresent: places.map(({ progress }) => progress).join('#'),
  }
}

// --- Records of one place ------------------------------------------------------------------------------------------------

/** What lists show of a record, and what opens it again. */
export interface ShownRecord {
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
      if (!sent.ok) return sent
      remember(record.houseid, record.typeid, 'submit', sent.reply.termrecordid ?? '')
      // The record that is shown later has the server's photos: those of the phone may go.
      const saved = readSaved(record)
      if (sent.photos && JSON.stringify(saved?.imglist) === JSON.stringify(photos))
        remember(record.houseid, record.typeid, '', JSON.stringify({ ...saved, imglist: sent.photos }))
      return sent
    },
    hasArrived: ({ pamars }, look) => isInspected(JSON.parse(pamars), look),
    async hasGone(row, how) {
      if (how !== 'sent') return
      const { houseid, typeid } = JSON.parse(row.pamars) as NodeInspectionInfo
      remember(houseid, typeid, 'Result', '1')
      tellSent(row)
    },
  }
}

// --- Where places stand ----------------------------------------------------------------------------------------------------

/** The places that wait in these queues, each marked as in `saveRoomIds`. */
export async function waitingPlaces(...queues: Queue<NodeOutboxRow>[]): Promise<ReadonlySet<string>> {
  const rows = (await Promise.all(queues.map(queue => ownRows(queue)))).flat()
  return new Set(rows.flatMap(marksIn))
}

/** A damaged row marks none. */
function marksIn({ view_text }: NodeOutboxRow): string[] {
  try {
    const { proId, nodeTypeId, roomIds } = JSON.parse(view_text) as ShownList | ShownRecord
    return roomIds.split(',').map(id => waitingId(proId, nodeTypeId, id))
  } catch {
    return []
  }
}

/** What the server has told of its places before is outdated. */
function tellSent(row: NodeOutboxRow): void {
  publish('placesSent', JSON.stringify(marksIn(row)))
}

type Place = Pick<NodeInspectionInfo, 'houseid' | 'typeid'>

/** Asks for the inspections of a place. */
export function historyRequest({ houseid, typeid }: Place) {
  return { typeid, houseid, type: getRecord('userInfo')?.roleCode === 'JLY' ? 1 : 0 }
}

/** The history names people, not accounts. */
export async function isInspected(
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
