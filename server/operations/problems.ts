// Quality problems: recording, handling, lists and places.

import type { BugDetail } from '../../src/contract/problems'
import { pageOf, Refusal, type Call, type Fields, type Operation, type Operations } from '../operation'
import { placesOf } from '../places'
import { placeTree } from '../problemPlaces'
import { historyOf, kindOf, problemsOf, whoActs, type ActionName, type Problem } from '../problems'
import { addSampleProblems } from '../sampleProblems'
import { todosOf } from '../todos'
import type { World } from '../world'

/**
 * Connects requests about problems with the store that `problemsOf` gives for a world. Changes go
 * through the store's `create` and `act` in the name of the person who asks. Lists and details
 * read its records and reshape them into the fields that pages expect, with filtering and sorting
 * done before `pageOf` cuts out a page. `seed` puts the sample problems into the same store.
 */
export const seed = (world: World) => addSampleProblems(problemsOf(world), world)

/**
 * Makes an operation out of an action name, for the routes that need nothing but to hand their
 * body on. Whatever the store's `act` returns is the answer.
 */
const act =
  (action: ActionName): Operation =>
  ({ world, person, body }) =>
    problemsOf(world).act(person, action, body)

/**
 * Tells the to-dos of the message before the record is opened. `olderDetail` calls this too, so
 * both routes do it.
 */
const detail: Operation = ({ world, person, body }) => {
  todosOf(world).read(person, body.messageid, body.bugid)
  return detailOf(world, problemsOf(world).open(person, body.bugid))
}

/** Its steps have their times twice. */
const olderDetail: Operation = async request => {
  // The cast is needed because the type `Operation` doesn't say what this one returns.
  const record = (await detail(request)) as BugDetail
  return { ...record, nodelists: record.nodelists?.map(step => ({ ...step, createtime: step.finishtime })) }
}

export default {
  'newBugs/bugCreate': ({ world, person, body }) => void problemsOf(world).create(person, body),
  'newBugs/newBugDetail': detail,
  'bugs/detail': olderDetail,

  'bugs/fixchangepeople': act('transfer'),
  'bugs/fixdelay': act('askDelay'),
  'bugs/fixback': act('appeal'),
  'bugs/fixfinish': act('finish'),
  'bugs/checkaccess': act('accept'),
  'bugs/checkback': act('sendBack'),
  'bugs/cancel': act('cancel'),

  'bugs/checkdelaylists': ({ world, person }) => ({
    lists: problemsOf(world)
      .all.filter(problem => problem.nodestatus === 1 && whoActs(problem) === person.account)
      .map(problem => applicationOf(problem)),
  }),

  'bugs/checkdelay': ({ world, person, body }) => {
    // `applyid` is tested first, because in a request without one `undefined` would otherwise
    // equal that of a problem without an application.
    const problem = problemsOf(world).all.find(({ applyid }) => applyid && applyid === body.applyid)
    if (!problem) throw new Refusal('该延期申请不存在')
    // Anything but 1 refuses.
    const decision = Number(body.status) === 1 ? 'grantDelay' : 'refuseDelay'
    // The request names the application while `act` goes by the problem, so `bugid` is added, and
    // last, to win over one in the body.
    problemsOf(world).act(person, decision, { ...body, bugid: problem.bugid })
  },

  'bugs/lists': call => {
    // `found` returns a new array with the oldest first, so reversing it leaves the store's order
    // alone. Without `timeorder` the newest come first.
    const rows = call.body.timeorder === 'asc' ? found(call) : found(call).reverse()
    return { buglists: pageOf(rows, call.body).map(problem => rowOf(call.world, problem)) }
  },

  'bugs/bugoverlist': ({ world, person, body }) => {
    const { bugtype, bugstate, projectId, operator } = body
    const overdue = problemsOf(world).overdueOf(person)
    // Has the same order and length as `overdue`, since the filter below finds a problem's company
    // by its index.
    const companies = overdue.map(({ fixpersonid }) => world.findPerson(fixpersonid)!)
    const rows = overdue.filter(
      (problem, index) =>
        (!projectId || problem.projectId === projectId) &&
        (!bugtype || kindOf(problem) === Number(bugtype)) &&
        (!bugstate || problem.bugstatus === Number(bugstate)) &&
        (!operator || companies[index]!.companyId === operator),
    )
    // Taken from all overdue problems and not from `rows`, so that the choice of companies doesn't
    // shrink when a filter is set. The map keeps each company once.
    const names = new Map(companies.map(({ companyId, companyName }) => [companyId, companyName]))
    return {
      buglists: pageOf(rows, body).map(overdueRowOf),
      isClimate: rows[0]?.isClimate,
      ...(String(body.loadOperateFlag) === 'true' && {
        coopCompanyList: [...names].map(([companyId, companyName]) => ({ companyId, companyName })),
      }),
    }
  },

  /** The places that have problems of this family. */
  'bugs/location': ({ world, body }) => {
    const problems = problemsOf(world).all.filter(
      ({ projectId, isClimate }) => projectId === body.projectId && isClimate === String(body.isClimate),
    )
    // The tree is JSON text inside the answer, so the receiver has to parse it separately.
    return { data: JSON.stringify({ pitemslist: placeTree(body.projectId, problems) }) }
  },
} satisfies Operations

// --- Lists ---------------------------------------------------------------------------------------------------------------

/** What the filters of a list leave, oldest first. */
function found({ world, person, body }: Call): Problem[] {
  const { projectId = body.R_projectid, isClimate, bugstate, type, severityLevel, ifdelay, ifcurrent, climate } = body
  // The values of `bugstatus` that each filter lets through. 1 and 11 do the same; 5 is narrowed
  // further below, to what is overdue. A filter that isn't listed gives undefined and leaves every
  // state in.
  const states = { 0: [0], 1: [0, 1], 11: [0, 1], 2: [2], 3: [3], 4: [4], 5: [0, 1, 2] }[String(bugstate)]
  return problemsOf(world)
    .all.filter(
      problem =>
        problem.projectId === projectId &&
        problem.isClimate === String(isClimate) &&
        (!states || states.includes(problem.bugstatus)) &&
        (Number(bugstate) !== 5 || problemsOf(world).isOverdue(problem)) &&
        (!type || kindOf(problem) === Number(type)) &&
        (!severityLevel || problem.severityLevel === Number(severityLevel)) &&
        (!ifdelay || problemsOf(world).isOverdue(problem) === (Number(ifdelay) === 1)) &&
        (!Number(ifcurrent) || whoActs(problem) === person.account) &&
        liesIn(problem, climate),
    )
    .sort((one, other) => one.createtime.localeCompare(other.createtime))
}

/** `rooms` is JSON text; the levels above the places narrow nothing by themselves. */
function liesIn({ roomid }: Problem, climate: Fields = {}): boolean {
  // An empty text would make `JSON.parse` throw, hence `'[]'`; the last fallback covers the text
  // `null`.
  const rooms: string[] = JSON.parse(climate.rooms || '[]') ?? []
  return rooms.length === 0 || rooms.includes(roomid)
}

// --- Records -------------------------------------------------------------------------------------------------------------

function rowOf(world: World, problem: Problem) {
  const { ifhurry, severityLevel, askdate } = problem
  // The sign is turned round: a problem due in three days has -3, one that was due two days ago
  // has 2.
  return { ...overdueRowOf(problem), ifhurry, severityLevel, leftDate: -world.daysUntil(askdate) }
}

/**
 * `rowOf` builds on this, so a field added here shows up in both lists.
 */
function overdueRowOf({ bugid, bugstatus, bugtypedesc, roomdesc, createtime, askdate, imagelist }: Problem) {
  return { bugid, bugstatus, bugtypedesc, roomdesc, createtime, askdate, icomimage: imagelist[0]?.imagepath ?? '' }
}

function applicationOf({ bugid, applyid, isClimate, roomdesc, bugtypedesc, ...problem }: Problem) {
  // Takes the last step for the application, which relies on the caller choosing problems with
  // `nodestatus` 1 and on there being a step.
  const { infodesc, finishtime } = problem.steps.at(-1)!
  return {
    bugid,
    applyid,
    applytime: finishtime,
    applydesc: infodesc,
    isclimate: isClimate,
    roomdesc,
    bugtypedesc,
    bugicon: problem.imagelist[0]?.imagepath ?? '',
    bugcreatetime: problem.createtime,
    bugaskdate: problem.askdate,
  }
}

function detailOf(world: World, problem: Problem): BugDetail {
  // These four are taken out so that `kept` doesn't carry them into the answer. `applyid` and
  // `deadline` return only while `nodestatus` is 1.
  const { steps, thermalRegion, applyid, deadline, ...kept } = problem
  const [creator, rectifier, checker] = [problem.createpersonid, problem.fixpersonid, problem.checkpersonid].map(
    account => world.findPerson(account),
  )
  // Unknown accounts drop out here, before names and mobiles are joined, so both texts list the
  // same people in the same order.
  const copies = problem.ccpersonid.split(',').flatMap(account => world.findPerson(account) ?? [])
  return {
    ...kept,
    nowpersonid: whoActs(problem),
    createpersonname: creator?.userName ?? '',
    fixpersonName: rectifier?.userName ?? '',
    fixpersonMobile: rectifier?.mobile,
    checkpersonName: checker?.userName ?? '',
    checkpersonMobile: checker?.mobile,
    ccpersonName: copies.map(({ userName }) => userName).join(','),
    ccpersonMobile: copies.map(({ mobile }) => mobile).join(','),
    delayAble: problem.nodestatus !== 1,
    ...(problem.nodestatus === 1 && { applyid, deadline }),
    thermalRegionList: thermalRegion.map(region => ({ ...region, ...zoneOf(problem, region) })),
    nodelists: historyOf(problem),
  }
}

/** The older pages spell the zone's id with a capital. */
function zoneOf({ projectId, apartmentId }: Problem, { precinctsId, thermalId }: Problem['thermalRegion'][number]) {
  // Looks through the zones of all zoned drawings of the project. An unknown zone or hot spot
  // leaves its name empty instead of failing.
  const zones = placesOf(projectId).zonedDrawings.flatMap(({ precinctsList }) => precinctsList)
  const zone = zones.find(({ id }) => id === precinctsId)
  const hotSpot = zone?.thermalRegionList.find(({ id }) => id === thermalId)
  return { precinctsid: precinctsId, precinctsName: zone?.name ?? '', thermalName: hotSpot?.name ?? '', apartmentId }
}
