// The problems of projects in reports: counted, listed, and by the company that rectifies them.

import type { ProblemFigures, Rectification, ReportedProblem } from '../../src/contract/problemReports'
import { pageOf, type Operations } from '../operation'
import { kindOf, type Problem } from '../problems'
import { projectsFor } from '../projectPeople'
import { isRectified, reportedProblems } from '../reportedProblems'
import type { World } from '../world'

/**
 * Answers three reports: figures by project and kind, a filtered list of one project's problems,
 * and a ranking of the companies that rectify them. Each begins with `reportedProblems` and counts
 * anew for every request. Positions carry meaning: an index in `kinds` plus one is the number of
 * the kind, and `type` minus one picks the field in `rankings`, so neither order may change.
 */
const kinds = ['质量', '安全', '设计']
/** So many days each time span goes back. */
const spans: Record<string, number> = { 1: 30, 2: 91, 3: 182, 4: 365 }
const rankings = [
  'problemNumber',
  'onScheduleHandleNumber',
  'overdueHandleNumber',
  'notHandleNumber',
  'overdueNumber',
] as const

export default {
  /** With status 3 only the project of this name. */
  'statistics/bug': ({ world, person, body }) => {
    const { companyId, status, queryParam } = body
    const some = projectsFor(world, person, companyId, status).filter(
      ({ projectName }) => Number(status) !== 3 || projectName === queryParam,
    )
    const statisticList = some.map(({ projectId, projectName }) => {
      const problems = reportedProblems(world, [projectId])
      return { projectId, projectName, dataList: kinds.map((name, index) => figuresOf(name, problems, index + 1)) }
    })
    // Without projects the answer lacks the list altogether instead of holding an empty one.
    return statisticList.length > 0 ? { statisticList } : {}
  },

  'statistics/tatisticsBugList': ({ world, body }) => {
    const { projectId, type = '', status = '' } = body
    // Only the empty text counts as no filter, so status 0 does narrow the list.
    const problems = reportedProblems(world, [projectId])
      .filter(problem => type === '' || kindOf(problem) === Number(type))
      .filter(({ bugstatus }) => status === '' || bugstatus === Number(status))
      .sort((one, other) => other.createtime.localeCompare(one.createtime))
    return { bugList: pageOf(problems, body).map(rowOf) }
  },

  'statistics/rectificationBugList': ({ world, body }) => {
    const { projectId, type, time } = body
    // An unknown span has no limit. With `time` 1, a problem created 30 days ago is still included
    // and one of 31 days isn't.
    const days = spans[time] ?? Infinity
    const problems = reportedProblems(world, [projectId]).filter(
      ({ createtime }) => -world.daysUntil(createtime.slice(0, 10)) <= days,
    )
    const companyOf = ({ fixpersonid }: Problem) => world.findPerson(fixpersonid)!.companyName
    // `type` must be 1 to 5 here; 2 ranks by `onScheduleHandleNumber`, the highest first.
    const ranking = rankings[Number(type) - 1]!
    const rows = [...new Set(problems.map(companyOf))].map(company =>
      rectificationOf(
        world,
        company,
        problems.filter(problem => companyOf(problem) === company),
      ),
    )
    return {
      bugList: pageOf(
        rows.sort((one, other) => other[ranking] - one[ranking]),
        body,
      ),
    }
  },
} satisfies Operations

function figuresOf(bugTypeName: string, problems: Problem[], kind: number): ProblemFigures {
  const some = problems.filter(problem => kindOf(problem) === kind)
  const completeCount = some.filter(isRectified).length
  return { bugTypeName, completeCount, notCompleteCount: some.length - completeCount, totalCount: some.length }
}

/** Buildings are called "1#" here. */
function rowOf({
  bugid,
  bugtypedesc,
  roomdesc,
  imagelist,
  tableflag,
  createtime,
  bugstatus,
}: Problem): ReportedProblem {
  const [, typename2 = '', typename3 = ''] = bugtypedesc.split('>')
  // The first part is skipped. `X>Y>1#楼>302室` gives item name `Y`, area `1#` and number `302`; the
  // last part is the room however many levels lie between.
  const [, itemname = '', ...place] = roomdesc.split('>')
  return {
    bugid,
    iconimage: imagelist?.[0]?.imagepath ?? '',
    typename2,
    typename3,
    itemname,
    areaname: (place[0] ?? '').replace(/楼$/, ''),
    areanumber: (place.at(-1) ?? '').replace(/室$/, ''),
    tableflag: tableflag ?? 0,
    createtime,
    lstatus: bugstatus,
  }
}

/**
 * Finishing on the day of `askdate` is still on time, since only the date part is compared. On
 * time, late and open add up to `problemNumber`; `overdueNumber` is a part of the open ones.
 */
function rectificationOf(world: World, companyName: string, problems: Problem[]) {
  const rectified = problems.filter(isRectified)
  const open = problems.filter(problem => !isRectified(problem))
  const onTime = rectified.filter(problem => rectifiedAt(problem).slice(0, 10) <= problem.askdate).length
  return {
    companyName,
    problemNumber: problems.length,
    onScheduleHandleNumber: onTime,
    overdueHandleNumber: rectified.length - onTime,
    notHandleNumber: open.length,
    overdueNumber: open.filter(({ askdate }) => world.daysUntil(askdate) < 0).length,
  } satisfies Rectification
}

/**
 * The last step with `sstatus` 1 decides, so a later one replaces an earlier. `steps` must not be
 * empty.
 */
function rectifiedAt({ steps }: Problem): string {
  return (steps.findLast(({ sstatus }) => sstatus === 1) ?? steps.at(-1)!).finishtime ?? ''
}
