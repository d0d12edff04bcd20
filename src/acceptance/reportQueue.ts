// Process reports, acceptances and spot checks that the server has not received yet.
//
//   const rows = [queuedReport({ id: manyId, request, form, page: 'supervisorAcceptance', ... })]
//   await win.submitAll(reportQueue, rows, { form })        // sends them, or
//   await win.whileOpen(keepRows(reportQueue, rows))        // lets them wait

import type { ProcessReportRequest } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { formatDate } from '@/core/texts/dates'
import { newPlanTaskManySave_URL } from '@/core/server/endpoints'
import type { Queue } from '@/core/sending/queue'
import { post_multipart2 } from '@/core/server/upload'
import { getRecord } from '@/platform/store'
import { hasReport } from './lookForReport'

export const reportQueue: Queue<QueuedReport> = {
  table: 'newPlanTaskManySave_icache',
  columns: [
    ...(['id', 'upload_url', 'pamars', 'viewid_text', 'account', 'go_html_name'] as const),
    ...(['position', 'nodeType', 'projectId', 'type'] as const),
  ],
  notes: 'viewid_text',
  address: 'upload_url',
  request: ['upload_url', 'pamars'],
  async send(window, { upload_url, pamars, viewid_text }, options) {
    const { fileUrls, cruxFileUrls = [], ...request } = JSON.parse(pamars) as ProcessReportRequest
    const { procedureDes, procedure, address } = JSON.parse(viewid_text) as SavedForm
    const nodeName = (procedureDes || procedure || '').split('>')[2] || '--'
    const texts = { nodeName, position: address || '--' }
    const signs = await post_multipart2(window, upload_url, {}, cruxFileUrls as string[], {
      ...texts,
      from: options?.from,
      withSize: 'true',
      justUpload: true,
    })
    if (!signs.ok) return { ...signs, failure: signs.failure && { ...signs.failure, ofSigns: true } }
    const body = { ...request, fileUrls: [], cruxFileUrls: signs.photos }
    return post_multipart2(window, upload_url, body, fileUrls, { ...options, ...texts, once: true })
  },
  hasArrived: ({ pamars, viewid_text }, look) => hasReport(JSON.parse(pamars), JSON.parse(viewid_text), look),
}

/** What lists and requests read of a saved form, whichever it is. */
interface SavedForm {
  /** Names of the three nodes and of the places, each joined by ">". The report form and the other one differ in the first. */
  procedureDes?: string
  procedure?: string
  address: string
  /** Percent. */
  totalRate: number | string
}

/** The pages that open a saved form again. */
export const reportForms = ['quoteAcceptance', 'supervisorAcceptance'] as const

interface Waiting<Form extends SavedForm> {
  id: string
  request: ProcessReportRequest
  form: Form
  page: (typeof reportForms)[number]
  projectId: string
  projectType: string
  hasHiddenWorks: boolean
  /** For the filter; the address by itself. */
  position?: string
}

export function queuedReport<Form extends SavedForm>(waiting: Waiting<Form>): QueuedReport {
  const { id, request, form, page, projectId, projectType, ...row } = waiting
  return {
    id,
    upload_url: newPlanTaskManySave_URL,
    pamars: JSON.stringify(request),
    viewid_text: JSON.stringify({ ...form, creatTime: Date.now() }),
    account: getRecord('userInfo')?.account ?? '',
    go_html_name: page,
    position: row.position ?? form.address,
    nodeType: (form.procedureDes || form.procedure || '').split('>')[0]!,
    projectId,
    type: projectType === 'LX002' ? `${projectType}-${row.hasHiddenWorks ? '01' : '00'}` : projectType,
  }
}

/** What a list shows of a row, as of a report that the server has. */
export function shownReport({ viewid_text }: QueuedReport) {
  const { procedureDes, procedure, address, totalRate, creatTime } = JSON.parse(viewid_text) as SavedForm & {
    creatTime: number
  }
  const [firstNodeName = '', , thirdNodeName = ''] = (procedureDes || procedure || '').split('>')
  return { rate: totalRate, updateTime: formatDate(creatTime, 'M月d日 H:mm'), firstNodeName, thirdNodeName, address }
}
