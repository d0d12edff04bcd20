// A form of the inspection whose record waits on the phone, and opens again from there.
//
//   const { inspection, keep } = useQueuedInspection({ queue: ownerChecks, failure: '插入数据失败!' })
//   if (await keep({ fpresent: '60' })) win.close()

import type { NodeInspectionInfo } from '@/contract/inspection'
import type { NodeOutboxRow } from '@/contract/queues'
import { findSame, recordedOf, type Queue } from '@/core/sending/queue'
import { useSending } from '@/core/sending/useSending'
import { DatabaseFailure } from '@/core/storage/database'
import { useWindow } from '@/core/window/useWindow'
import { setText } from '@/platform/store'
import { findingsOf, type Findings, type Results } from './findings'
import type { Items } from './items'
import type { ShownRecord } from './queues'
import { save2LocStorage } from './savedRecord'
import { useInspection } from './useInspection'

interface Options {
  queue: Queue<NodeOutboxRow>
  /** What is said when the record could not be written. */
  failure: string
  /** Percent, at first. */
  progress?: string
  /** What is known of the place beside its waiting record. */
  findMore?: (items: Items) => Promise<Partial<Findings> | undefined>
  /** Remembers the record in yet another place, also when it can't be queued. */
  rememberMore?: (record: NodeInspectionInfo) => Promise<void>
  /** The text of where the place lies already ends with its name. */
  isWhole?: boolean
}

export function useQueuedInspection({ queue, failure, progress, findMore, rememberMore, isWhole = false }: Options) {
  const win = useWindow()
  const handedId = win.handOffText('nodecheckid')
  const inspection = useInspection({ restore, progress })
  const { save } = useSending()

  /** Whoever opens the form may go by another project than the record. */
  async function findRow() {
    const find = (id: string) => findSame(queue, { id, pamars: '', view_text: '' })
    return (await find(handedId)) ?? (await find(inspection.id))
  }

  async function restore(items: Items) {
    const row = await findRow()
    const name = row && recordedOf(queue, row).work
    // The form goes on with that very work, also where it opens from a to-do.
    if (name) win.work = { name }
    const record = row && (JSON.parse(row.pamars) as NodeInspectionInfo)
    return {
      ...(record && { ...findingsOf(record.termlist, items), photos: record.imglist, terms: record.termlist }),
      // Also 0 is a progress.
      ...(record?.fpresent && { progress: record.fpresent }),
      ...(await findMore?.(items)),
    }
  }

  /** False when the record doesn't wait: the user has been told, and the form has everything. */
  async function keep(
    more: Pick<NodeInspectionInfo, 'fpresent' | 'lastfpresent'>,
    view: Partial<ShownRecord> = {},
  ): Promise<boolean> {
    if (!(await inspection.hasNumbers())) return false
    const record = inspection.record(more)
    const results = inspection.results.value
    save2LocStorage(record, results)
    await rememberMore?.(record)
    try {
      const id = (await findRow())?.id ?? (handedId || inspection.id)
      const view_text = JSON.stringify({ ...viewOf(record, results, isWhole), id, ...view })
      await save(queue, [{ id, pamars: JSON.stringify(record), view_text }])
      setText('nodecheckid', id)
    } catch (error) {
      if (!(error instanceof DatabaseFailure)) throw error
      await win.alert({ title: '提示', text: failure, buttons: ['确定'] })
      return false
    }
    return true
  }

  return { inspection, keep }
}

function viewOf(record: NodeInspectionInfo, { main, general }: Results, isWhole: boolean): Omit<ShownRecord, 'id'> {
  const { roomdesc, nodetypedesc, roomname, houseid, proid, typeid } = record
  const above = isWhole ? roomdesc.split('>').slice(0, -1).join('>') : roomdesc
  const [masterResult, generalResult, allResult] = [main, general, main && general].map(isGood =>
    isGood ? '合格' : '不合格',
  ) as [string, string, string]
  return {
    title: `${above}>${nodetypedesc}`,
    roomNames: roomname,
    roomIds: houseid,
    proId: proid,
    nodeTypeId: typeid,
    nodeTypeName: nodetypedesc,
    ...{ masterResult, generalResult, allResult },
  }
}
