// The queues of the older problem screens, which write down first and send later, all together.

import type { ProblemNotes, QueuedAction, QueuedProblem } from '@/contract/queues'
import { tables } from '@/contract/tables'
import { getText } from '@/platform/store'
import { newAddQuestion_URL } from '../server/endpoints'
import { getProjectByProjectId } from '../projects/projects'
import { hasProblem, hasStep, noteSentWords } from './lookForProblem'
import { SQLite_exeSql } from '../storage/database'
import type { Queue } from './queue'
import { post_multipart2 } from '../server/upload'
import { isSame } from '../values/values'

/** Handling actions. */
export const queuedActions: Queue<QueuedAction> = {
  table: 'questionmodel',
  columns: ['id', 'upload_url', 'pamars', 'viewid_text', 'go_html_name'],
  notes: 'viewid_text',
  address: 'upload_url',
  request: ['upload_url', 'pamars'],
  send(window, { upload_url, pamars, go_html_name }, options) {
    const { image_path, ...request } = JSON.parse(pamars)
    const photos = go_html_name === 'quesCorrectOthers_content' ? [] : pathsIn(image_path, '#')
    return post_multipart2(window, upload_url, request, photos, options)
  },
  hasArrived: ({ pamars }, look) => hasStep(JSON.parse(pamars), look),
}

/** Problems whose form was saved. Rows in other states only hold a place, or marks on a drawing. */
export const queuedProblems: Queue<QueuedProblem> = {
  table: 'pointQuestionInfo',
  columns: tables.pointQuestionInfo.columns,
  condition: `form_flag = '1'`,
  notes: 'parma',
  send: (window, row, options) =>
    post_multipart2(window, newAddQuestion_URL, problemRequest(row), pathsIn(row.question_img, ','), options),
  hasArrived: (row, look) => hasProblem(problemRequest(row), look),
  noteAccepted: row => noteSentWords(problemRequest(row), pathsIn(row.question_img, ',')),
  /** A room loses its mark when the last of its problems was sent. */
  async hasGone({ roomId }, how) {
    if (how === 'deleted') return
    const sql = `
      UPDATE roomInfo SET flag = '0'
      WHERE roomId = ?1 AND NOT EXISTS (SELECT * FROM pointQuestionInfo WHERE roomId = ?1)`
    await SQLite_exeSql(sql, [roomId])
  },
}

/** The same in every state, also before their forms are filled in. */
export const recordedProblems: Queue<QueuedProblem> = { ...queuedProblems, condition: undefined }

export function newProblemRow(fields: Partial<QueuedProblem>): QueuedProblem {
  const empty = Object.fromEntries(tables.pointQuestionInfo.columns.map(column => [column, '']))
  return { ...(empty as Record<keyof QueuedProblem, string>), ...fields }
}

export function notesOfProblem({ parma }: QueuedProblem): ProblemNotes {
  return JSON.parse(parma || '{}')
}

function problemRequest(row: QueuedProblem) {
  const [coopCompanyId = '', coopCompanyName = ''] = row.page_w.split(',')
  const { isNew, thermalRegion, apartmentId = getText('curApartmentId') } = notesOfProblem(row)
  return {
    projectid: row.point_y,
    projectitemid: row.point_x,
    roomid: row.roomId,
    bugtypeid: row.bugtypeid,
    ifhurry: row.ifhurry,
    askdate: row.askdate,
    bugdesc: row.bugdesc,
    fixpersonid: row.fixpersonid,
    checkpersonid: row.checkpersonid,
    ccpersonid: row.ccpersonid,
    locationpoint: row.locationpoint,
    roomdesc: row.roomdesc,
    bugtypedesc: row.bugtypedesc,
    tableflag: row.tableflag,
    filegourpid: row.filegourpid,
    coopCompanyId,
    coopCompanyName,
    isClimate: row.isClimate,
    lineCompanyId: getProjectByProjectId(row.point_y)?.companyId ?? getText('curLineCompanyId'),
    ...(isSame(isNew, 1) && { apartmentId, thermalRegion }),
  }
}

function pathsIn(text: string | undefined, separator: string): string[] {
  return (text ?? '').split(separator).filter(Boolean)
}
