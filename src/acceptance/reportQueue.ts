// Process reports, acceptances and spot checks that the server has not received yet.
//
//   const rows = [queuedReport({ id: manyId, request, form, page: 'supervisorAcceptance', ... })]
//   await submitAll(reportQueue, rows)        // by `useSending`: sends them, or
//   await save(reportQueue, rows)             // lets them wait

import type { ProcessReportRequest } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { formatDate } from '@/core/texts/dates'
import { newPlanTaskManySave_URL } from '@/core/server/endpoints'
import type { Queue } from '@/core/sending/queue'
import { post_multipart2, type SendOptions } from '@/core/server/upload'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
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
  async send(window, row, { goesOut, ...options } = {}) {
    const { cruxFileUrls = [] } = JSON.parse(row.pamars) as ProcessReportRequest
    const signs = await post_multipart2(window, row.upload_url, {}, cruxFileUrls as string[], {
      ...options,
      ...watermarkOf(row),
      withSize: 'true',
      justUpload: true,
    })
    if (!signs.ok) return { ...signs, failure: signs.failure && { ...signs.failure, ofSigns: true } }
    return sendReport(window, row, { cruxFileUrls: signs.photos }, { ...options, goesOut })
  },
  hasArrived: ({ pamars, viewid_text }, look) => hasReport(JSON.parse(pamars), JSON.parse(viewid_text), look),
}

/** Reports that go out straight from their form, which takes no photos with a sign. */
export const newReports: Queue<QueuedReport> = {
  ...reportQueue,
  send: (window, row, options) => sendReport(window, row, {}, options),
}

function sendReport(
  window: PlatformWindow,
  row: QueuedReport,
  signs: Pick<ProcessReportRequest, 'cruxFileUrls'>,
  options?: SendOptions,
) {
  const { fileUrls, ...request } = JSON.parse(row.pamars) as Partial<ProcessReportRequest>
  const body = { ...request, fileUrls: [], ...signs }
  return post_multipart2(window, row.upload_url, body, fileUrls ?? [], { ...options, ...watermarkOf(row), once: true })
}

function watermarkOf({ viewid_text }: QueuedReport) {
  const { procedureDes, procedure, address } = JSON.parse(viewid_text) as SavedForm
  return { nodeName: (procedureDes || procedure || '').split('>')[2] || '--', position: address || '--' }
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
const reportForms = ['quoteAcceptance', 'supervisorAcceptance'] as const

/** The page of a row, whatever its extension. */
export function formOf({ go_html_name }: QueuedReport) {
  return reportForms.find(page => page === go_html_name.split('.')[0])
}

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
    go_html_name: `${page}.html`,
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
