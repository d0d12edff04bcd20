// The process reports of the sample projects, at every stage of their life.

import type { NodeItemResult } from '../src/contract/acceptance'
import type { Fields } from './operation'
import { photoAddress } from './photos'
import { stepsOf, type Step } from './processNodes'
import { isLogistics, positionsFor, sampleSubject, type ProcessTasks } from './processTasks'
import type { World } from './world'

/** What became of a report: the supervisor's total, or "failed"; then the owner's spot check. */
type Story = [] | [accepted: number | 'failed'] | [accepted: number, sampled: 'good' | 'bad']

/**
 * Chosen by a number that runs on through all shares. As the four supervisors divide evenly into
 * these eight stories, each story keeps its supervisor: the waiting reports at 0 and 5 go to jlgcs
 * and jly, and none to zj.
 */
const stories: Story[] = [[], [100], ['failed'], [100, 'good'], [50], [], [100, 'bad'], [100]]

/** For each project: steps, and at how many of their positions they have been reported. */
const shares: [projectId: string, step: string, count: number][] = [
  ['P001', '桩身完整性检测', 5],
  ['P001', '底板防水', 3],
  ['P001', '钢筋绑扎', 9],
  ['P001', '混凝土浇筑', 7],
  ['P001', '卫生间闭水试验', 6],
  ['P001', '墙面抹灰', 4],
  ['P001', '外墙涂料', 2],
  ['P001', '塔吊安装验收', 2],
  ['P001', '塔吊顶升加节', 3],
  ['P002', '外墙涂料', 1],
  ['P002', '瓷砖铺贴', 1],
  ['P005', '主体封顶', 3],
]

/** The works that were finished long ago: so many floors of the first building, from the basement up, or areas around it. */
const finished: [step: string, floors: number][] = [
  ['砌筑完成', 6],
  ['管道试压', 5],
  ['线管预埋', 8],
  ['瓷砖铺贴', 4],
  ['土建装修移交', 7],
  ['人防门安装', 1],
  ['消防工程', 9],
  ['强电工程', 12],
  ['地形土', 4],
  ['种植土', 3],
  ['乔木', 2],
  ['灌木', 1],
]

/** In a logistics project a report names its place itself. */
const finishedSamples: [step: string, place: string, rate: number][] = [
  ['桩头处理', 'A1 单层库', 100],
  ['钢筋绑扎', 'A1 单层库', 100],
  ['主体封顶', 'A1 单层库', 60],
  ['桩头处理', 'A2 双层库', 100],
  ['底板防水', 'A2 双层库', 35],
  ['瓷砖铺贴', '倒班宿舍', 80],
  ['铺装完成', '环场道路', 100],
  ['铺装完成', '东侧坡道', 45],
]

/** Several places that were reported together, in the order of the step's list, from one on; "bad" failed its own check. */
const submissions: { step: string; from: string; day: number; places: (Story | 'bad')[] }[] = [
  {
    step: '卫生间闭水试验',
    from: 'P001-01-F02-U1-101',
    day: -31,
    places: [[], 'bad', [100], [60], ['failed'], [100, 'good'], [100, 'bad']],
  },
  { step: '卫生间闭水试验', from: 'P001-01-F02-U2-101', day: -30, places: [[], [], []] },
  { step: '墙面抹灰', from: 'P001-01-F02-U2-101', day: -32, places: [['failed'], ['failed'], ['failed']] },
  { step: '主体结构验收', from: 'P001-01-F01-L00', day: -33, places: [[100], [100], [60], ['failed'], []] },
]

const contractors = ['sgy', 'sgy', 'sgy2']
const supervisors = ['jlgcs', 'jly', 'jlgcs', 'zj']

export function addSampleReports(tasks: ProcessTasks, world: World): void {
  // Runs on from share to share, while index starts anew for each. Contractor, supervisor, story
  // and time therefore vary even between steps with a single report.
  let number = 0
  for (const [projectId, name, count] of shares) {
    const step = stepNamed(projectId, name)
    for (let index = 0; index < count; index++) addReport(tasks, world, { projectId, step, index, number: number++ })
  }
  for (const [name, floors] of finished) {
    const step = stepNamed('P001', name)
    // The added dash lets the id of the building itself match the prefix as well as the ids of
    // everything inside it.
    const places = positionsFor(step).filter(({ id, kind }) => kind === 'DX10' || `${id}-`.startsWith('P001-01-F01-'))
    for (const [index, { id, kind, name, parentId }] of places.entries()) {
      // The name of a DX06 position ends in two digits for the room, so 1203 is on floor 12.
      // Positions of other kinds are simply counted in list order.
      const floor = kind === 'DX06' ? Number(name.slice(0, -2)) : index
      // Higher floors were finished later: floor 0 was 60 days ago and floor 5 was 40. From floor
      // 15 on the day would no longer be in the past.
      const day = 4 * floor - 60
      // Positions with the same step, parent and floor share a submission, so the rooms of one
      // floor of a unit count as reported together.
      const place = { projectId: 'P001', subjectIdList: [id], submission: `${step.id}-${parentId}-${floor}` }
      if (floor < floors) addFinished(tasks, world, { ...place, step }, { day, supervisor: 'jly' })
    }
  }
  for (const [number, submission] of submissions.entries()) addSubmission(tasks, world, `S${number + 1}`, submission)
  for (const [name, taskName, totalRate] of finishedSamples)
    addFinished(
      tasks,
      world,
      { projectId: 'P002', step: stepNamed('P002', name), subjectIdList: [sampleSubject], taskName },
      { totalRate },
    )
}

function stepNamed(projectId: string, name: string): Step {
  // The first step of that name wins. A name that the project lacks gives undefined, and the
  // caller fails when it reads the step.
  return [...stepsOf(projectId).values()].find(({ nodeName }) => nodeName === name)!
}

/**
 * Records a report and its acceptance a day later. Without options the acceptance is 89 days ago,
 * by jlgcs, with a total of 100.
 */
function addFinished(
  tasks: ProcessTasks,
  world: World,
  { step, ...place }: Fields & { step: Step },
  { totalRate = 100, day = -89, supervisor = 'jlgcs' } = {},
): void {
  const contractor = 'sgy'
  const results = { nodeItemlist: resultsOf(step), fileUrls: [photoAddress('done')] }
  const report = { ...place, ...results, relPlanNodeId: step.id, reception: supervisor }
  // The manyId that comes back ties the supervisor's record to this report, so the contractor's
  // has to come first.
  const { manyId } = tasks.record(world.findPerson(contractor)!, report, world.date(day - 1))
  tasks.record(world.findPerson(supervisor)!, { ...results, manyId, totalRate }, world.date(day))
}

interface Place {
  projectId: string
  step: Step
  /** Of the position in the step's list. */
  index: number
  number: number
}

/**
 * The index only picks the position, or the name of the sample in a logistics project; everything
 * else follows from the number. Number 10 is reported 1 + 10 * 0.7 = 8 days ago.
 */
function addReport(tasks: ProcessTasks, world: World, { projectId, step, index, number }: Place): void {
  const [contractor, supervisor] = [turn(contractors, number), turn(supervisors, number)]
  const report = { projectId, ...placeOf(projectId, step, index), reception: supervisor }
  const minute = String((number * 17) % 60).padStart(2, '0')
  const time = { day: world.date(-1 - number * 0.7, 'yyyy-MM-dd'), minute }
  addStory(tasks, world, { step, report, contractor, time }, turn(stories, number))
}

interface Told {
  step: Step
  report: Fields
  contractor: string
  time: { day: string; minute: string }
}

/**
 * Plays a story on a single day: the report at 9, the supervisor's check at 13 and the owner's
 * spot check at 16. It stops where the story ends, so an empty one leaves the report waiting for
 * the supervisor.
 */
function addStory(tasks: ProcessTasks, world: World, { step, report, contractor, time }: Told, story: Story): void {
  const at = (hour: string) => `${time.day} ${hour}:${time.minute}:00`
  const fileUrls = [photoAddress('done')]
  const [accepted, sampled] = story
  // The report is spread last, so that results of its own, as addSubmission gives, replace the
  // good ones.
  const { manyId } = tasks.save(
    world.findPerson(contractor)!,
    { nodeItemlist: resultsOf(step), fileUrls, ...report },
    at('09'),
  )
  if (accepted === undefined) return
  const failed = accepted === 'failed'
  // A failed check has a total of 0 and one unqualified item. A partial one, such as 50, still has
  // all main-control items qualified.
  const [nodeItemlist, totalRate] = [resultsOf(step, failed), failed ? 0 : accepted]
  const cruxFileUrls = step.key ? [{ url: photoAddress('rebar') }] : []
  tasks.save(world.findPerson(report.reception)!, { manyId, nodeItemlist, totalRate, fileUrls, cruxFileUrls }, at('13'))
  if (!sampled) return
  const good = sampled === 'good'
  // The spot check knows only all or nothing: a good one totals 100, a bad one 0 with a failed
  // item, whatever the supervisor gave.
  const check = { manyId, nodeItemlist: resultsOf(step, !good), totalRate: good ? 100 : 0, fileUrls }
  tasks.save(world.findPerson('gcs')!, check, at('16'))
}

function addSubmission(tasks: ProcessTasks, world: World, id: string, submission: (typeof submissions)[number]): void {
  const step = stepNamed('P001', submission.step)
  const positions = positionsFor(step)
  // The places take consecutive positions from here on, so the starting id must exist and the list
  // must have enough positions after it.
  const first = positions.findIndex(({ id }) => id === submission.from)
  const time = { day: world.date(submission.day, 'yyyy-MM-dd'), minute: '20' }
  for (const [index, place] of submission.places.entries()) {
    const report = {
      ...{ projectId: 'P001', relPlanNodeId: step.id, subjectIdList: [positions[first + index]!.id] },
      ...{ reception: 'jly', submission: id, nodeItemlist: resultsOf(step, place === 'bad') },
    }
    // A place marked "bad" carries the failed item in the contractor's own results and then waits
    // like an empty story.
    addStory(tasks, world, { step, report, contractor: 'sgy', time }, place === 'bad' ? [] : place)
  }
}

function placeOf(projectId: string, { id, ...step }: Step, index: number): Fields {
  if (isLogistics(projectId))
    return { relPlanNodeId: id, subjectIdList: [sampleSubject], taskName: `${step.nodeName}样板${index + 1}` }
  // The count of a share must not exceed the number of positions of its step, or there is no
  // position to read the id from.
  return { relPlanNodeId: id, subjectIdList: [positionsFor({ id, ...step })[index]!.id] }
}

/** Everything is well, or the last main-control item isn't. */
function resultsOf({ items }: Step, failed = false): NodeItemResult[] {
  // Without a main-control item this is -1, which matches no index, so nothing fails even when a
  // failure is asked for.
  const last = items.findLastIndex(({ isMainControl }) => isMainControl === 1)
  return items.map(({ nodeItemId, isMainControl, isControl, low, high }, index) => {
    const result = { nodeItemId, isMainControl, isControl }
    if (isMainControl === 1) return { ...result, isQualified: failed && index === last ? 0 : 1 }
    // The loose comparison covers both null and undefined. An item without an upper bound gets an
    // empty range and no verdict; one from 0 to 5 gets "0,5" and is qualified.
    return high == null ? { ...result, rangeValue: '' } : { ...result, isQualified: 1, rangeValue: `${low},${high}` }
  })
}

/**
 * Wraps around: number 5 among the three contractors gives index 2, sgy2.
 */
function turn<T>(list: readonly T[], index: number): T {
  return list[index % list.length]!
}
