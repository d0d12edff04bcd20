// Process reports as the older inspection knows them: submissions, each of one step at several places. A place goes by its
// id and the step's `nodeTypeId`; its record on the server is the report, by `manyId`.

import { randomUUID } from 'node:crypto'
import type { NodeItemResult } from '../../src/contract/acceptance'
import {
  stepCategories,
  type NodeDetailRecord,
  type NodeDetailRow,
  type NodeListRow,
} from '../../src/contract/inspection'
import { pageOf, Refusal, type Fields, type Operations } from '../operation'
import type { Person } from '../people'
import { positionsOf } from '../positions'
import { stepsOf, type Step } from '../processNodes'
import { isFailed, processTasksOf, type Entry, type Report } from '../processTasks'
import { peopleOf, projectsOf } from '../projectPeople'
import { projects } from '../projects'
import { todosOf } from '../todos'
import { part, type World } from '../world'

/** Self-checks that no list has reported yet. */
const selfChecksOf = part(() => new Map<string, Fields>())

/**
 * What has been reported lives in the reports of `processTasksOf`, and the reading handlers shape
 * rows from them. A self-check takes two calls: `node/createnode` parks its results in
 * `selfChecksOf` under a fresh id, and `node/createnodelist` claims them by that id and saves them
 * with the submission. Other checks skip the parking and are saved straight to a report that
 * exists.
 */
export default {
  /** How the places of a step stand for whoever reports it. */
  'node/getfiltercreate': ({ world, body }) => ({
    roomlist: reportsOf(world, body).map(({ position, state, totalRate }) => ({
      houseid: position.id,
      lstatus: state === 1 ? 1 : 2,
      fpresent: String(totalRate),
    })),
  }),

  /** The places that the owner can sample, or has. */
  'node/getfiltercheck': ({ world, body }) => ({
    roomlist: reportsOf(world, body)
      .filter(({ state }) => [2, 6, 8].includes(state))
      .map(({ position, manyId, state, totalRate }) => ({
        houseid: position.id,
        nodeHouseId: manyId,
        lstatus: state === 2 ? 2 : 3,
        fpresent: String(totalRate),
      })),
  }),

  /** A self-check waits until a list names it; an acceptance or a spot check counts at once. */
  'node/createnode': ({ world, person, body }) => {
    const { proid, typeid, houseid, committype, mainpass, fpresent, imgs: fileUrls = [] } = body
    // `stepAt` throws for an unknown step or place, so nothing is parked or saved for one. A
    // missing `termlist` gives an empty list of results.
    const results = { nodeItemlist: resultsOf(stepAt(proid, typeid, houseid), body.termlist ?? []), fileUrls }
    if (Number(committype) === 1) {
      const termrecordid = `C${randomUUID()}`
      // What is parked holds neither place nor step; the list that names this id supplies both.
      selfChecksOf(world).set(termrecordid, results)
      return { termrecordid }
    }
    // The check is saved under the report's own `manyId` and may keep its `totalRate`, so the
    // place must have been reported before.
    const known = reportAt(world, typeid, houseid)
    if (!known) throw new Refusal('该部位尚未提报')
    const { manyId, totalRate } = known
    const [flag, passed] = [Number(committype), Number(mainpass) === 1]
    // With flag 2 the form's `fpresent` counts, passed or not. With other flags the rate stays if
    // the check passed and drops to 0 if it failed: a report at 80 stays 80 or becomes 0.
    const total = flag === 2 ? Number(fpresent) : passed ? totalRate : 0
    processTasksOf(world).save(person, { ...results, manyId, flag, passed, totalRate: total })
    return { termrecordid: manyId }
  },

  /** What waits for its supervisor already stays there, unless it was checked anew. */
  'node/createnodelist': ({ world, person, body }) => {
    const { proid: projectId, typeid, nodelist, checkPresionId } = body
    // The count includes places reported by themselves, so with two of those and no list yet the
    // first list is L3.
    const submission = `L${submissionsOf(world).length + 1}`
    // Every place is examined before the first is saved. A refusal for one therefore leaves the
    // whole list unsaved, and the parked self-checks can still be claimed by another attempt.
    const places = (nodelist as Fields[]).map(({ houseid, termrecordid }) => {
      const known = reportAt(world, typeid, houseid)
      if (known?.totalRate === 100) throw new Refusal(`${known.position.name}已验收合格`)
      // The supervisor chosen in the form comes before the one who received the place's earlier
      // report.
      const reception = checkPresionId || known?.reception
      if (!world.findPerson(reception)) throw new Refusal('请选择监理员')
      // With a single id in `subjectIdList`, each place is saved by a call of its own, and the
      // shared `submission` is what ties the places together.
      const place = { projectId, relPlanNodeId: stepAt(projectId, typeid, houseid).id, subjectIdList: [houseid] }
      return { termrecordid, waits: known?.state === 1, report: { ...place, reception, submission } }
    })
    for (const { termrecordid, waits, report } of places) {
      const selfCheck = selfChecksOf(world).get(termrecordid)
      // A self-check can be claimed once. If the same id comes again, or is unknown, `selfCheck`
      // is undefined and spreading it below adds nothing.
      selfChecksOf(world).delete(termrecordid)
      // A place skipped here keeps its earlier submission and does not become part of the new one.
      if (!waits || selfCheck) processTasksOf(world).save(person, { ...selfCheck, ...report })
    }
  },

  /** `nodestate` 0 asks for all, 1 for what waits to be accepted, 2 for what was accepted or not, 3 for what was sampled. */
  'node/getnodelist': ({ world, person, body }) => {
    // A number outside 1 to 3, or none at all, finds no entry, so `states` is undefined and the
    // filter by state falls away.
    const states = { 1: [1], 2: [2, 7], 3: [6, 8] }[Number(body.nodestate)]
    // The first report answers for project and procedure. States are sought in `current` alone, so
    // a submission whose places have all been reported again shows up only when all are asked for.
    return listOf(world, body, submission => {
      const { projectId, step } = submission.reports[0]!
      return (
        projectId === body.R_projectid &&
        concerns(submission, person) &&
        (!body.nodetype || step.procedure.startsWith(`${stepCategories[body.nodetype]}>`)) &&
        (!states || submission.current.some(({ state }) => states.includes(state)))
      )
    })
  },

  /** `nodestate` 1 asks for what was accepted, 2 for what the owner must sample in any project. */
  'node/getReNodeList': ({ world, person, body }) => {
    const own = projectsOf(world, person).map(({ projectId }) => projectId)
    // One and the same place must meet all the conditions. For `nodestate` 2, a place in state 2
    // at 80 beside another at 100 that still waits is not enough.
    return listOf(world, body, ({ current }) =>
      current.some(
        ({ projectId, step, state, totalRate }) =>
          own.includes(projectId) &&
          state === 2 &&
          (Number(body.nodestate) === 1 || (step.spotCheck === true && totalRate === 100)),
      ),
    )
  },

  'node/getnodelisthis': ({ world, person, body }) =>
    listOf(
      world,
      body,
      submission => concerns(submission, person) && submission.current.some(({ state }) => state !== 1),
    ),

  /** `type` 0 asks as a contractor. A message names one of the places. */
  'node/getnodelistdetail': ({ world, person, body }) => {
    const { nodelistid, messageid, type } = body
    const submissions = submissionsOf(world)
    // The id is tried as a submission's first and then as a place's `manyId`. The second search
    // goes through `current`, so it leads to the submission that the place was last reported with.
    const found =
      submissions.find(({ id }) => id === nodelistid) ??
      submissions.find(({ current }) => current.some(({ manyId }) => manyId === nodelistid))
    if (messageid) todosOf(world).read(person, messageid, nodelistid)
    return { nodelist: (found?.reports ?? []).map(report => roomRow(report, Number(type) === 0)) }
  },

  'detail/getNodeDetail': ({ world, body }) => {
    // An unknown id is answered with an empty record whose status 0 is none of the values that
    // `stageOf` gives.
    const report = processTasksOf(world).reports.find(({ manyId }) => manyId === body.nodeDetailId)
    return report ? detailOf(report) : { status: 0, nodeId: '', mainItemList: null, commonItemList: null, picList: [] }
  },

  'node/getnodedetailhis': ({ world, body }) => {
    const report = reportAt(world, body.typeid, body.houseid)
    // `report!` holds because this is called only while the entries of that report are mapped.
    // Items come out under their names from the step, as the entry keeps just their ids.
    const failedIn = ({ nodeItemlist }: Entry, isMainControl: number) =>
      nodeItemlist
        .filter(item => Number(item.isMainControl) === isMainControl && isFailed(item))
        .map(({ nodeItemId }) => ({
          termid: nodeItemId,
          termname: report!.step.items.find(item => item.nodeItemId === nodeItemId)?.itemName,
        }))
    // For a place without a report the list is undefined, not empty.
    return {
      nodeGetDetailHisList: report?.entries.map(entry => ({
        nodeDate: entry.time,
        nodedetailtype: entry.flag,
        userName: world.findPerson(entry.account)?.userName,
        mainItemList: failedIn(entry, 1),
        commonItemList: failedIn(entry, 0),
      })),
    }
  },

  'find/findJianLi': ({ world, body }) => {
    // The part of a place's id before the first dash is its project: 'P1-2-3' belongs to 'P1'.
    const projectId = String(body.houseid).split('-')[0]!
    const project = projects.find(project => project.projectId === projectId)
    // The project is tested first. An unknown one ends in an empty list, whereas a step or place
    // unknown within a known project is refused by `stepAt`.
    const isCovered = project && !stepAt(projectId, body.typeid, body.houseid).unsupervised
    const people = isCovered ? peopleOf(world, project) : []
    return {
      jianLiList: people
        .filter(({ roleCode }) => ['ZJ', 'JLY', 'JLGCS'].includes(roleCode))
        .map(({ account, userName }) => ({ account, name: userName })),
    }
  },
} satisfies Operations

// --- Places -------------------------------------------------------------------------------------------------------------

/** The same step has a node in each stage. */
function stepAt(projectId: string, typeid: string, houseid: string): Step {
  // The dash added to both sides makes whole parts of the id match. Without it a place 'P1-10-2'
  // would also count as part of stage 'P1-1'. A stage's own id still matches itself.
  const step = [...stepsOf(projectId).values()].find(
    ({ nodeTypeId, stageId }) => nodeTypeId === typeid && `${houseid}-`.startsWith(`${stageId}-`),
  )
  if (!step || !positionsOf(projectId).has(houseid)) throw new Refusal('工序或验收部位不存在')
  return step
}

/**
 * Undefined means that the step has not been reported at this place, which callers use to refuse a
 * check or to recognise a first report.
 */
function reportAt(world: World, typeid: string, houseid: string): Report | undefined {
  return processTasksOf(world).reports.find(
    ({ step, position }) => step.nodeTypeId === typeid && position.id === houseid,
  )
}

/**
 * `nodetype` is a step's `nodeTypeId` here, unlike in `node/getnodelist`, where it is a key of
 * `stepCategories`.
 */
function reportsOf(world: World, { proid, nodetype }: Fields): Report[] {
  return processTasksOf(world).reports.filter(
    ({ projectId, step }) => projectId === proid && step.nodeTypeId === nodetype,
  )
}

// --- Submissions --------------------------------------------------------------------------------------------------------

interface Submission {
  /**
   * The id given by `node/createnodelist`, or the report's `manyId` for a place reported by
   * itself.
   */
  id: string
  account: string
  /**
   * Compared as text for sorting, so its format must put earlier times first.
   */
  time: string
  /**
   * Never empty, because a submission is created only when there is a report to put into it;
   * `listRow` and the filters rely on that.
   */
  reports: Report[]
  /** Those that have not been reported again with another submission. */
  current: Report[]
}

/** Newest first. A place that was reported by itself is one, too. */
function submissionsOf(world: World): Submission[] {
  // Submissions are not stored. They are grouped anew from the entries on each call, so a saved
  // entry shows at the next one.
  const found = new Map<string, Submission>()
  for (const report of processTasksOf(world).reports) {
    const idOf = ({ submission }: Entry) => submission ?? report.manyId
    // Acceptances and spot checks are saved without a submission. Left in, they would fall back to
    // `manyId` and appear as submissions of their own.
    const entries = report.entries.filter(({ flag }) => flag === 1)
    // The map keeps the last entry for each id, so a place reported twice within one submission is
    // added to it once.
    for (const [id, { account, time }] of new Map(entries.map(entry => [idOf(entry), entry]))) {
      const submission = found.get(id) ?? { id, account, time, reports: [], current: [] }
      found.set(id, submission)
      submission.reports.push(report)
      // The last reporting entry decides. A place reported in L1 and again in L4 is among the
      // `reports` of both, but `current` only in L4.
      if (idOf(entries.at(-1)!) === id) submission.current.push(report)
    }
  }
  return [...found.values()].sort((one, other) => other.time.localeCompare(one.time))
}

/** Contractors see what they have reported, supervisors what they accept, the owner everything. */
function concerns({ account, reports }: Submission, person: Person): boolean {
  // Only the first role group is looked at, so the list must not be empty.
  const [group] = person.roleGroupList[0]!
  if (group === 'SGF') return account === person.account
  // One place received by the supervisor is enough to show the whole submission, including places
  // that others receive.
  return group !== 'JL' || reports.some(({ reception }) => reception === person.account)
}

/**
 * The order is settled before the page is cut, since otherwise only the rows within a page would
 * be turned round. `filter` has made a new array, so reversing it in place disturbs nothing else.
 */
function listOf(world: World, body: Fields, isWanted: (submission: Submission) => boolean) {
  const found = submissionsOf(world).filter(isWanted)
  if (body.timeorder === 'asc') found.reverse()
  return { nodelist: pageOf(found, body).map(submission => listRow(world, submission)) }
}

function listRow(world: World, { id, account, time, reports }: Submission): NodeListRow {
  // The first report stands for the submission: step, project and building come from it, while the
  // other places add their names. The status looks at all `reports`, even those since reported
  // again, and is 1 when each is at 100.
  const [{ projectId, step, position }] = reports as [Report]
  return {
    nodelistid: id,
    typeid: step.nodeTypeId,
    nodetypedesc: step.nodeName,
    builddesc: above(position),
    houselistname: reports.map(({ position }) => position.name).join('、'),
    createtime: time,
    upaccount: world.findPerson(account)?.userName ?? '',
    proid: projectId,
    liststatus: reports.every(({ totalRate }) => totalRate === 100) ? 1 : 0,
  }
}

/**
 * Drops the last part, the place itself: 'A>B>C' keeps A and B. An address of one part gives an
 * empty text.
 */
function above({ address }: Report['position']): string {
  return address.split('>').slice(0, -1).join('&gt;')
}

/**
 * A contractor gets status 0 only for a place past the first stage with `mainpass` 0, and
 * otherwise 1; others get the stage less one. State 7, for example, has stage 2 and `mainpass` 0,
 * which gives the contractor 0 and others 1.
 */
function roomRow(report: Report, isContractor: boolean): NodeDetailRow {
  const { manyId, position, step, state, totalRate } = report
  const lstatus = stageOf(report)
  // There is such an entry because the reports come from `submissionsOf`, which takes in only
  // those with an entry of flag 1.
  const ownCheck = report.entries.findLast(({ flag }) => flag === 1)!.nodeItemlist
  // While the place waits, a failed item in the contractor's own check gives 0 and none gives -1,
  // for undecided. Later states 2 and 6 give 1, and 7 and 8 give 0.
  const mainpass = state === 1 ? (ownCheck.some(isFailed) ? 0 : -1) : [2, 6].includes(state) ? 1 : 0
  return {
    detailid: manyId,
    houseId: position.id,
    roomname: position.name,
    roomdesc: `${above(position)}>${position.name}`,
    noteTypeDesc: step.nodeName,
    status: isContractor ? (lstatus > 1 && mainpass === 0 ? 0 : 1) : lstatus - 1,
    mainpass,
    lstatus,
    fpresent: String(totalRate),
  }
}

/** 1 reported, 2 accepted or not, 3 sampled. */
function stageOf({ state }: Report): 1 | 2 | 3 {
  return ({ 1: 1, 2: 2, 7: 2, 6: 3, 8: 3 } as const)[state]
}

// --- Items --------------------------------------------------------------------------------------------------------------

/** What a form has found out. It names an item by the id of its row or by `nodeItemId`, which is the same in all stages. */
function resultsOf({ items }: Step, terms: Fields[]): NodeItemResult[] {
  // The step's items lead, not the form's terms. An item without a term is left out of the
  // results, and a term that fits no item is ignored.
  return items.flatMap(({ id, nodeItemId, isMainControl, isControl }) => {
    const term = terms.find(({ termid }) => [id, nodeItemId].includes(termid))
    if (!term) return []
    const isLeftOut = Number(term.ifn) === 1
    const result = { nodeItemId, isMainControl, isControl }
    // A main item has no measurements; -1 marks it as left out, and otherwise the form's value is
    // kept as it came.
    if (isMainControl === 1) return { ...result, isQualified: isLeftOut ? -1 : term.mvalue }
    // An empty `rangeValue` marks a left-out item, and `detailOf` reads it that way. Otherwise
    // only the exact text '100%' qualifies; '99.5%' gives 0.
    return isLeftOut
      ? { ...result, rangeValue: '' }
      : { ...result, rangeValue: term.lvalue, isQualified: term.lpersent === '100%' ? 1 : 0 }
  })
}

function detailOf(report: Report): NodeDetailRecord {
  // The last entry counts whatever its flag, so after an acceptance the details show what the
  // acceptance recorded.
  const { nodeItemlist, fileUrls } = report.entries.at(-1)!
  // Starting from the step's items keeps those without a result in the record, with `result`
  // undefined.
  const found = report.step.items.map(item => ({
    item,
    result: nodeItemlist.find(({ nodeItemId }) => nodeItemId === item.nodeItemId),
  }))
  const of = (kind: number) => found.filter(({ item }) => item.isMainControl === kind)
  return {
    status: stageOf(report),
    nodeId: report.step.nodeTypeId,
    mainItemList: of(1).map(({ item: { nodeItemId: termId }, result }) => {
      // An item without a result is treated like one left out: value -1 and `ifn` 1.
      const value = Number(result?.isQualified ?? -1)
      return { termId, ifn: value === -1 ? 1 : 0, value }
    }),
    commonItemList: of(0).map(({ item: { nodeItemId: termId, low, high }, result }) => {
      const valueList = result?.rangeValue?.split(',') ?? []
      // An empty text would split into one empty value, which counts as 0, so it has to be caught
      // before the percentage is worked out.
      if (!result?.rangeValue) return { termId, ifn: 1, percent: '' }
      // Both limits are inclusive, and a missing one is replaced by the value itself, so it
      // excludes no number. With no `low` and a `high` of 5, '3,5,9' has two fitting values of
      // three, 66.67%. `Number` drops needless zeros, so a full score reads '100%'.
      const fit = valueList.map(Number).filter(value => value >= Number(low ?? value) && value <= Number(high ?? value))
      return { termId, ifn: 0, percent: `${Number(((fit.length / valueList.length) * 100).toFixed(2))}%`, valueList }
    }),
    picList: fileUrls,
  }
}
