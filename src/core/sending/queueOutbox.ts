// The outbox of the newer problem module: new problems, and actions on problems, that the server has not received yet.
// Work of any other kind has a queue of its own.
//
//   const row = outboxRow({ id: bugid, url: bugs_finish_URL, params, photos, viewName: 'issueRectification', ... })
//   const { state } = await submit(problemOutbox, row)          // by `useSending`

import type { OutboxRow } from '@/contract/queues'
import { tables } from '@/contract/tables'
import { getRecord } from '@/platform/store'
import { SQLite_exeSql } from '../storage/database'
import { hasProblem, hasStep, noteSentWords } from './lookForProblem'
import type { Queue } from './queue'
import { addQuestion_URL } from '../server/endpoints'
import type { RequestFields } from '../server/requestFields'
import { post_multipart2 } from '../server/upload'

export const problemOutbox: Queue<OutboxRow> = {
  table: 'outbox',
  columns: tables.outbox.columns,
  order: 'creatTime DESC',
  notes: 'extendData',
  address: 'url',
  request: ['url', 'params', 'fileList'],
  send: (window, { url, params, fileList }, options) =>
    post_multipart2(window, url, JSON.parse(params), fileList ? JSON.parse(fileList) : [], options),
  hasArrived: ({ url, params }, look) =>
    (url === addQuestion_URL ? hasProblem : hasStep)(JSON.parse(params) as RequestFields, look),
  noteAccepted: ({ url, params, fileList }) =>
    url === addQuestion_URL ? noteSentWords(JSON.parse(params), JSON.parse(fileList || '[]')) : [],
  hasFailed: ({ id }, { reply, failure }) =>
    SQLite_exeSql('UPDATE outbox SET response = ? WHERE id = ?', [JSON.stringify(reply ?? failure ?? {}), id]),
}

interface Submission {
  /** The form's own id for a new problem, the problem's `bugid` for a handling action. */
  id: string
  url: string
  params: RequestFields
  /** Paths of the photos; left out where the form takes none. */
  photos?: string[]
  /** The page that opens the row again, and the state that it needs for that. */
  viewName: string
  viewData: object
  /** What the pending list shows. */
  extendData: { title: string; type?: string; location: string }
}

export function outboxRow({ photos, params, viewData, extendData, ...row }: Submission): OutboxRow {
  return {
    ...row,
    params: JSON.stringify(params),
    viewData: JSON.stringify(viewData),
    extendData: JSON.stringify(extendData),
    fileList: photos ? JSON.stringify(photos) : '',
    account: getRecord('userInfo')?.account ?? '',
    creatTime: String(Date.now()),
    response: '',
  }
}
