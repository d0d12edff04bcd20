// Whether the server has a new problem, or an action on one, whose request got no answer.

import type { BugDetail, BugListRow } from '@/contract/problems'
import { getProjectByProjectId } from '../projects/projects'
import { bugs_list_URL, newBugs_detail_URL } from '../server/endpoints'
import type { RequestFields } from '../server/requestFields'
import { listProcess } from '../values/values'
import { isSameText, type Look } from './look'

/** A step by this person, with this text. New work that reads the same isn't done as long as it is their turn. */
export async function hasStep({ bugid, desc }: RequestFields, look: Look): Promise<boolean> {
  const problem = await look.ask<BugDetail>(newBugs_detail_URL, { bugid })
  if (!problem || (look.mayBeNew && look.isMine(problem.nowpersonid))) return false
  return listProcess(problem.nodelists).some(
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
  for (let pagenum = 1; ; pagenum++) {
    const page = await look.ask<{ buglists?: BugListRow[] }>(bugs_list_URL, {
      ...{ projectId, projectname, isClimate, pagenum, pagesize: pageSize },
      ...{ timeorder: 'desc', bugstate: '', type: '', severityLevel: '', ifdelay: '', ifcurrent: 0, climate: {} },
    })
    const rows = listProcess(page?.buglists)
    for (const row of rows) {
      if (!isSameText(row.bugtypedesc, bugtypedesc) || !isSameText(row.roomdesc, roomdesc)) continue
      const problem = await look.ask<BugDetail>(newBugs_detail_URL, { bugid: row.bugid })
      if (problem && isIt(problem, request, look)) return true
    }
    if (rows.length < pageSize || !look.isSince(rows.at(-1)!.createtime)) return false
  }
}

/** A photo proves it, and so do the same marks with the same text. */
function isIt(problem: BugDetail, { locationpoint, bugdesc }: RequestFields, look: Look): boolean {
  if (!look.isMine(problem.createpersonid)) return false
  if (look.hasPhotos(listProcess(problem.imagelist).map(({ imagepath }) => imagepath))) return true
  const marks = marksIn(locationpoint)
  return (
    marks !== '' &&
    marks === marksIn(problem.locationpoint) &&
    isSameText(problem.bugdesc, bugdesc) &&
    look.isSince(problem.createtime)
  )
}

/** The marks are a list, or its JSON. */
function marksIn(locationpoint: unknown): string {
  return String(typeof locationpoint === 'string' && locationpoint ? JSON.parse(locationpoint) : (locationpoint ?? ''))
}
