// Whether the server has a new problem, or an action on one, whose request got no answer.

import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import type { BugDetail, BugListRow } from '@/contract/problems'
import { createStatement } from '@/contract/tables'
import { getProjectByProjectId } from '../projects/projects'
import { bugs_list_URL, newBugs_detail_URL } from '../server/endpoints'
import type { RequestFields } from '../server/requestFields'
import { SQLite_selSql, type Step } from '../storage/database'
import { listProcess } from '../values/values'
import { isSameText, plainText, serverTime, type Look } from './look'

/** A step by this person, with this text. */
export async function hasStep({ bugid, desc }: RequestFields, look: Look): Promise<boolean> {
  const problem = await look.ask<BugDetail>(newBugs_detail_URL, { bugid })
  return listProcess(problem?.nodelists).some(
    ({ personid, finishtime, infodesc, rejectDesc }) =>
      look.isMine(personid) &&
      look.isSince(finishtime) &&
      [infodesc, rejectDesc || infodesc].some(text => isSameText(text, desc)),
  )
}

const pageSize = 20

/** The API gives no id by which a repeated problem could be told, so it is looked for among the newest ones. */
export async function hasProblem(request: RequestFields, look: Look): Promise<boolean> {
  const { projectid: projectId, isClimate, bugtypedesc, roomdesc } = request
  const projectname = getProjectByProjectId(String(projectId))?.projectName ?? ''
  let newestBefore = ''
  for (let pagenum = 1; ; pagenum++) {
    const page = await look.ask<{ buglists?: BugListRow[] }>(bugs_list_URL, {
      ...{ projectId, projectname, isClimate, pagenum, pagesize: pageSize },
      ...{ timeorder: 'desc', bugstate: '', type: '', severityLevel: '', ifdelay: '', ifcurrent: 0, climate: {} },
    })
    const rows = listProcess(page?.buglists)
    for (const row of rows) {
      if (!isSameText(row.bugtypedesc, bugtypedesc) || !isSameText(row.roomdesc, roomdesc)) continue
      const problem = await look.ask<BugDetail>(newBugs_detail_URL, { bugid: row.bugid })
      if (problem && (await isIt(problem, request, look))) return true
    }
    if (rows.length < pageSize || !look.isSince(rows.at(-1)!.createtime)) return false
    // Some servers give their last page again for each that follows.
    if (rows[0]!.bugid === newestBefore) return false
    newestBefore = rows[0]!.bugid
  }
}

/** A photo proves it, and so do the same marks with the same text. */
async function isIt(problem: BugDetail, request: RequestFields, look: Look): Promise<boolean> {
  if (!look.isMine(problem.createpersonid)) return false
  const photos = listProcess(problem.imagelist).map(({ imagepath }) => imagepath)
  if (look.hasPhotos(photos)) return true
  const marks = marksIn(request.locationpoint)
  if (marks === '' && (look.sentPhotos || photos.length > 0)) return false
  return (
    marks === marksIn(problem.locationpoint) &&
    isSameText(problem.bugdesc, request.bugdesc) &&
    look.isSince(problem.createtime) &&
    (marks !== '' || (await isKnownByWords(problem, request, look)))
  )
}

/** The marks are a list, or its JSON. */
function marksIn(locationpoint: unknown): string {
  const marks: unknown = typeof locationpoint === 'string' && locationpoint ? JSON.parse(locationpoint) : locationpoint
  return String(marks ?? '')
}

// --- Problems with neither photo nor mark --------------------------------------------------------------------------------
// Only its words tell such a problem from others, and the next one in the same room may well read the same.

const sentWords = 'sentProblemWords'

/** Notes what such a problem reads that is on the server now: there it proves nothing about another one. */
export function noteSentWords(request: RequestFields, photos: string[]): Step[] {
  if (photos.length > 0 || marksIn(request.locationpoint) !== '') return []
  return [
    { sql: createStatement(sentWords, { columns: ['words', 'time'], key: 'words' }) },
    { sql: `INSERT OR REPLACE INTO ${sentWords} VALUES (?, ?)`, values: [wordsOf(request), serverTime(lateness)] },
  ]
}

/** An earlier try of the same problem may arrive after its repeat. */
const lateness = 60_000

async function isKnownByWords(problem: BugDetail, request: RequestFields, look: Look): Promise<boolean> {
  const { askdate, fixpersonid } = problem
  if ((askdate && askdate !== request.askdate) || (fixpersonid && fixpersonid !== request.fixpersonid)) return false
  const sql = `SELECT time FROM ${sentWords} WHERE words = ?`
  const sent = await SQLite_selSql<{ time: string }>(sql, [wordsOf(request)])
  return !sent.some(({ time }) => time >= look.since)
}

/** Only a digest: others may use the phone later. */
function wordsOf({ roomdesc, bugtypedesc, bugdesc }: RequestFields): string {
  return bytesToHex(md5(new TextEncoder().encode([roomdesc, bugtypedesc, bugdesc].map(plainText).join('\n'))))
}
