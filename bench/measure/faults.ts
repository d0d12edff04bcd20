// Weeks on a site where the network breaks all the time, and now and then a battery: does the server get all work once, and as
// it was on the screen?
// `SEED=7 npm run bench -- faults` meets other faults.

import { placesOf } from '../../server/places'
import type { Position } from '../../server/positions'
import { problemsOf, type Problem } from '../../server/problems'
import { stepsOf } from '../../server/processNodes'
import { positionsFor, processTasksOf } from '../../server/processTasks'
import type { ProcessReportRequest } from '../../src/contract/acceptance'
import type { PointRecord } from '../../src/contract/drawings'
import type { RequestFields } from '../../src/core/server/requestFields'
import { openSite, pictureAt, sendWaiting, type Site } from '../badSite'
import { hurry } from '../impatientPeople'
import type { Line } from '../measure.ts'

const seed = Number(process.env.SEED ?? 1)

/** Texts that say what was sent, and what the server has; work that is alike has the same. */
interface Work {
  what: string
  sent: string[]
  arrived: () => string[]
}

export default async (): Promise<Line[]> => {
  const site = await openSite(seed)
  const { differing, ...hurried } = await hurry(site, seed, 200)
  const work = [
    await recordProblems(site, 'New problems', 300, ownThing),
    await recordProblems(site, 'New problems that all read the same', 60, () => ({})),
    await handleProblems(site, 40),
    await reportSteps(site, 40),
    hurried,
  ]
  const waiting = await site.sendRest()
  const results = work.map(({ what, sent, arrived }) => ({ what, value: sent.length, ...compare(sent, arrived()) }))
  // Whether one of those has arrived can't be known: in doubt it goes again.
  const [, alike] = results
  const repeated = alike!.twice.splice(0).length
  for (const { what, lost, twice } of results) if (lost.length + twice.length > 0) console.log(what, { lost, twice })
  if (differing.length > 0) console.log(differing)
  await site.close()

  const { requests, lost, deaths } = site.count
  const sum = (name: 'lost' | 'twice') => results.reduce((total, { [name]: works }) => total + works.length, 0)
  return [
    ...results,
    { what: `Requests, with seed ${seed}`, value: requests },
    { what: '  of work, whose answers got lost', value: lost },
    { what: '  at which a battery died', value: deaths },
    { what: 'Work that is lost', value: sum('lost'), goal: 0 },
    { what: 'Work that has arrived twice', value: sum('twice'), goal: 0 },
    { what: '  beside problems that all read the same', value: repeated },
    { what: 'Work that still waits in a good network', value: waiting, goal: 0 },
    { what: 'Requests unlike the screen at the tap', value: differing.length, goal: 0 },
  ]
}

/** Sends what waits with these ids until there are none; what takes too long is lost or stuck. */
async function sendUntilDone(site: Site, account: string, missing: () => string[]): Promise<void> {
  for (let run = 0; run < 20 && missing().length > 0; run++) await site.let(account, sendWaiting, missing())
}

function compare(sent: string[], arrived: string[]) {
  const rest = [...arrived]
  const lost = sent.filter(work => {
    const index = rest.indexOf(work)
    if (index >= 0) rest.splice(index, 1)
    return index < 0
  })
  return { lost, twice: rest }
}

// --- New problems --------------------------------------------------------------------------------------------------------

/**
 * All are in the same places, under the same category, and have at most one thing of their own by which the app can find
 * them again. The measurement knows them by their copy recipient.
 */
async function recordProblems(site: Site, what: string, number: number, ownOf: (index: number) => Own): Promise<Work> {
  const { all } = problemsOf(site.world)
  const known = all.length
  const rooms = placesOf('P001').rooms.slice(0, 5)
  const ids: string[] = []
  const sent: string[] = []
  const arrived = () =>
    all
      .filter(({ ccpersonid }) => ids.includes(ccpersonid))
      .map(problem => [problem.ccpersonid, photoOf(site, problem), problem.locationpoint].join())
  for (let index = 0; index < number; index++) {
    const { photo = '', bugdesc = '', locationpoint = [] } = ownOf(index)
    const { roomId, roomName } = rooms[index % rooms.length]!
    const id = `${known}${String(index).padStart(3, '0')}`
    const params = {
      ...{ projectid: 'P001', projectitemid: 'P001-01', roomid: roomId, roomdesc: `云栖花园>一期>1#楼>${roomName}` },
      ...{ bugtypeid: 'KD01-LX002-1-2-1-1-1', bugtypedesc: '装饰工程>墙面工程>抹灰>空鼓', locationpoint, bugdesc },
      ...{ askdate: '2030-01-01', fixpersonid: 'sgy', checkpersonid: 'jly', ccpersonid: id, isClimate: '1' },
    }
    ids.push(id)
    sent.push([id, photo, JSON.stringify(locationpoint)].join())
    await site.let('gcs', record, { id, params, photo })
    if (index % 25 === 24) await site.let('gcs', sendWaiting)
  }
  await sendUntilDone(site, 'gcs', () => (compare(sent, arrived()).lost.length > 0 ? [''] : []))
  return { what, sent, arrived }
}

interface Own {
  photo?: string
  bugdesc?: string
  locationpoint?: PointRecord[]
}

function ownThing(index: number): Own {
  if (index % 3 === 0) return { locationpoint: [[index, 40, 390, 500, '1']] }
  return index % 3 === 1 ? { photo: `photo/20260101093000-${index}.jpg` } : { bugdesc: `第${index}处` }
}

/** In the browser, as the form does: what could not be sent is saved once more as a draft. */
async function record({ id, params, photo }: { id: string; params: RequestFields; photo: string }): Promise<void> {
  const { addQuestion_URL: url, application, keepAndSend, keepRows, problemOutbox, outboxRow, writeFile } = window.parts
  if (photo) await writeFile(photo, new Blob([photo]))
  const shown = { viewName: 'createIssue', viewData: {}, extendData: { title: '空鼓', location: '' } }
  const draft = () => outboxRow({ id, url, params, photos: photo ? [photo] : [], ...shown })
  const [sent] = await keepAndSend(application, problemOutbox, [draft()])
  if (sent!.state === 'kept') await keepRows(problemOutbox, [draft()])
}

function photoOf(site: Site, { imagelist: [photo] }: Problem): string | undefined {
  return photo && pictureAt(site, photo.imagepath)
}

// --- What comes back to the same people ----------------------------------------------------------------------------------

interface Round {
  account: string
}

/** What the phone is told of a thing, with the ids that its rows may have. */
interface About {
  ids: string[]
  bugid?: string
}

interface Turns<Thing, R extends Round, A extends About> {
  work: (task: R & A & { round: number }) => Promise<void>
  about: (thing: Thing) => A
  lengthOf: (thing: Thing) => number
}

/** Each round waits until the server has all of the one before; answers may still be missing then. */
async function takeTurns<Thing, R extends Round, A extends About>(
  site: Site,
  things: Thing[],
  rounds: R[],
  { work, about, lengthOf }: Turns<Thing, R, A>,
): Promise<void> {
  const before = things.map(lengthOf)
  for (const [index, round] of rounds.entries()) {
    const { account } = round
    site.passHours(1)
    if (index % 3 === 2) await site.let(account, sendWaiting)
    for (const thing of things) {
      const task = { ...round, ...about(thing), round: index }
      while (task.bugid && !(await site.let(account, open, task.bugid)));
      await site.let(account, work, task)
    }
    const isLate = (thing: Thing, place: number) => lengthOf(thing) <= before[place]! + index
    await sendUntilDone(site, account, () => things.filter(isLate).flatMap(thing => about(thing).ids))
  }
}

interface ActionRound extends Round {
  url: 'bugs_fixchangepeople_URL' | 'bugs_finish_URL' | 'bugs_checkback_URL' | 'bugs_checkaccess_URL'
  desc: string
  personid?: string
  rate?: number
  hasPhoto?: boolean
}

/** They do and write the same again and again. */
async function handleProblems(site: Site, number: number): Promise<Work> {
  const handOn = (account: string, personid: string): ActionRound => ({
    ...{ account, personid },
    ...{ url: 'bugs_fixchangepeople_URL', desc: '不归我管' },
  })
  const finish: ActionRound = { account: 'sgy', url: 'bugs_finish_URL', desc: '已整改', hasPhoto: true }
  const check = (url: ActionRound['url'], desc: string, rate?: number): ActionRound => ({
    ...{ account: 'jly', hasPhoto: true },
    ...{ url, desc, rate },
  })
  const rounds: ActionRound[] = [
    ...[handOn('sgy', 'sgy2'), handOn('sgy2', 'sgy'), handOn('sgy', 'sgy2'), handOn('sgy2', 'sgy')],
    ...[finish, check('bugs_checkback_URL', '不合格')],
    ...[finish, check('bugs_checkaccess_URL', '合格', 5)],
  ]
  const problems = problemsOf(site.world).all.slice(-number)
  await takeTurns(site, problems, rounds, {
    work: act,
    about: ({ bugid }: Problem) => ({ bugid, ids: [bugid] }),
    lengthOf: ({ steps }) => steps.length,
  })
  const sent = problems.flatMap(({ bugid }) => rounds.map(({ account, desc }) => [bugid, account, desc].join()))
  const stepsOf = ({ bugid, steps }: Problem) =>
    steps.slice(1).map(({ personid, infodesc }) => [bugid, personid, infodesc].join())
  return { what: 'Actions on problems', sent, arrived: () => problems.flatMap(stepsOf) }
}

/** In the browser: people open a problem before they do something about it. */
async function open(bugid: string): Promise<boolean> {
  const { application, newBugs_detail_URL } = window.parts
  return (await application.post_default(newBugs_detail_URL, { bugid })).ok
}

/** In the browser. */
async function act(task: ActionRound & { bugid: string; ids: string[]; round: number }): Promise<void> {
  const { bugid, url, account, hasPhoto, round, ids: _, ...fields } = task
  const { application, keepAndSend, problemOutbox, outboxRow, writeFile, ...parts } = window.parts
  const photo = `photo/20260102093000-${round}${bugid.slice(1)}.jpg`
  if (hasPhoto) await writeFile(photo, new Blob([account]))
  const shown = { viewName: url, viewData: {}, extendData: { title: '空鼓', location: '' } }
  const row = outboxRow({
    id: bugid,
    url: parts[url],
    params: { bugid, ...fields },
    photos: hasPhoto ? [photo] : undefined,
    ...shown,
  })
  // Each form that opens afresh has work of its own.
  await keepAndSend(application, problemOutbox, [row], { work: { name: photo } })
}

interface ReportRound extends Round {
  isQualified: 0 | 1
}

interface ReportAbout extends About {
  position: Position
  request: Pick<ProcessReportRequest, 'nodeTypeId' | 'relPlanNodeId' | 'manyId' | 'stastId'>
}

/** Reported, failed, reported again, accepted. */
async function reportSteps(site: Site, number: number): Promise<Work> {
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === '瓷砖铺贴')!
  const { reports } = processTasksOf(site.world)
  const reportAt = ({ id }: Position) => reports.find(report => report.step === step && report.position.id === id)
  const rounds: ReportRound[] = [
    { account: 'sgy', isQualified: 1 },
    { account: 'jly', isQualified: 0 },
    { account: 'sgy', isQualified: 1 },
    { account: 'jly', isQualified: 1 },
  ]
  const positions = positionsFor(step)
    .filter(position => !reportAt(position))
    .slice(0, number)
  const { stageId, nodeTypeId, id: relPlanNodeId } = step
  await takeTurns(site, positions, rounds, {
    work: report,
    about: (position: Position): ReportAbout => {
      const { manyId = '', stastId = '' } = reportAt(position) ?? {}
      const id = manyId || [stageId, nodeTypeId, position.id].join('_')
      return { request: { nodeTypeId, relPlanNodeId, manyId, stastId }, position, ids: [id, position.id] }
    },
    lengthOf: position => reportAt(position)?.entries.length ?? 0,
  })
  const sent = positions.flatMap(({ id }) => rounds.map(({ account }) => [id, account].join()))
  const entriesOf = (position: Position) =>
    reportAt(position)!.entries.map(({ account }) => [position.id, account].join())
  return { what: 'Process reports and acceptances', sent, arrived: () => positions.flatMap(entriesOf) }
}

/** In the browser. */
async function report(task: ReportRound & ReportAbout): Promise<void> {
  const { account, isQualified, request, position, ids } = task
  const { application, keepAndSend, queuedReport, reportQueue } = window.parts
  const isReport = account === 'sgy'
  const row = queuedReport({
    id: ids[0]!,
    request: {
      ...{ ...request, stastIdList: [request.stastId], subjectIdList: [position.id], fileUrls: [] },
      ...{ planId: '', subjectId: position.id, inspection: '', rate: '0' },
      ...{ account, projectId: 'P001', isTemplate: 'LX002', reception: 'jly' },
      ...{ roleCode: isReport ? 'SGY' : 'JLY', totalRate: isReport ? '0' : 100 },
      nodeItemlist: [{ nodeItemId: '', isMainControl: 1, isQualified }],
    },
    form: {
      ...{ procedureDes: '装修>室内>瓷砖铺贴', address: position.address, totalRate: 0 },
      stastIdListObj: { subjectId: position.id, subjectType: 'DX06' },
    },
    page: 'quoteAcceptance',
    ...{ projectId: 'P001', projectType: 'LX002', hasHiddenWorks: false },
  })
  await keepAndSend(application, reportQueue, [row], { work: { name: crypto.randomUUID() } })
}
