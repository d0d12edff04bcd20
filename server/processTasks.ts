// The life of a process step at a position: reported by a contractor, accepted by the supervisor whom the report names,
// sampled by the owner, and reported again where it failed. Who must act next has a to-do.
//
//   processTasksOf(world).save(sgy, { relPlanNodeId, subjectIdList: [storey], reception: 'jlgcs', nodeItemlist, ... })
//   processTasksOf(world).save(jlgcs, { manyId, totalRate: 100, nodeItemlist, ... })
//
// The older inspection (`operations/inspection.ts`) works on the same reports. It also says who judges (`flag`), what came
// of it (`passed`), and with which others a place was reported (`submission`).

import type { NodeItemResult, PositionKind } from '../src/contract/acceptance'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { positionsOf, type Position } from './positions'
import { stepsOf, type Step } from './processNodes'
import { peopleOf, projectsOf } from './projectPeople'
import { projects } from './projects'
import { todosOf } from './todos'
import { part, type World } from './world'

/** One for each step and position, from the first report on. */
export interface Report {
  manyId: string
  /** The task. */
  stastId: string
  projectId: string
  step: Step
  /** In a logistics project a sample that only has a name. */
  position: Pick<Position, 'id' | 'name' | 'address'>
  /** As in `contract/acceptance`. */
  state: 1 | 2 | 6 | 7 | 8
  /** Percent, and what the last entry has added. */
  totalRate: number
  rate: number
  /** Account of the supervisor. */
  reception: string
  /** Newest last. */
  entries: Entry[]
}

export interface Entry {
  /** Report, acceptance, spot check. */
  flag: 1 | 2 | 3
  account: string
  time: string
  /** How the report stood afterwards. */
  state: Report['state']
  totalRate: number
  nodeItemlist: NodeItemResult[]
  fileUrls: string[]
  cruxFileUrls: { url: string }[]
  /** Of a report that came together with others: the same for all of them. */
  submission?: string
}

/** What stands for the position in a logistics project. */
export const sampleSubject = 'LX007DontNeedSubjectId'

const kinds = { SGF: 1, JL: 2, JF: 3 } as const

/** Contractor, supervisor, owner. */
const whoActs = { 1: 1, 2: 2, 6: 2, 7: 0, 8: 0 } as const

export class ProcessTasks {
  readonly reports: Report[] = []
  private readonly byTask = new Map<string, Report>()

  constructor(private readonly world: World) {}

  /** What it means depends on who sends it. */
  save(person: Person, fields: Fields, time = this.world.date()): Report {
    const report = this.record(person, fields, time)
    this.tellWhoActs(report, person, time)
    return report
  }

  /** The same, of long ago: nobody has a message about it any more. */
  record(person: Person, fields: Fields, time: string): Report {
    const flag: Entry['flag'] | undefined = fields.flag ?? kinds[person.roleGroupList[0]![0] as keyof typeof kinds]
    if (!flag) throw new Refusal('您的角色没有权限')
    const report = flag === 1 ? this.report(person, fields) : this.judge(person, flag, fields)
    const { nodeItemlist = [], fileUrls = [], cruxFileUrls = [], submission } = fields
    const { state, totalRate } = report
    const results = { nodeItemlist, fileUrls, cruxFileUrls }
    report.entries.push({ flag, account: person.account, time, state, totalRate, ...results, submission })
    return report
  }

  find(fields: { manyId?: unknown; stastId?: unknown }): Report {
    const report = this.reports.find(({ manyId, stastId }) =>
      fields.manyId ? manyId === fields.manyId : stastId === fields.stastId,
    )
    if (!report) throw new Refusal('该工序任务不存在或已删除')
    return report
  }

  /** How a step stands at a position, or at a sample with a name. */
  taskOf({ id }: Pick<Step, 'id'>, position: string): Pick<Report, 'stastId' | 'totalRate'> & { state: number } {
    const stastId = `T-${id}-${position}`
    return this.byTask.get(stastId) ?? { stastId, state: 0, totalRate: 0 }
  }

  /** When the whole of a step was accepted at a position; nothing as long as something is left to be done there. */
  doneOn({ id }: Pick<Step, 'id'>, position: string): string | undefined {
    const report = this.byTask.get(`T-${id}-${position}`)
    return report?.totalRate === 100 ? report.entries.findLast(({ flag }) => flag === 2)?.time : undefined
  }

  /** Whether a step is accepted everywhere in its stage. */
  isDone(step: Step): boolean {
    const positions = positionsFor(step)
    return positions.length > 0 && positions.every(({ id }) => this.doneOn(step, id))
  }

  private report(person: Person, fields: Fields): Report {
    const known = fields.manyId ? this.find(fields) : this.start(person, fields)
    if (known.state === 1 && known.entries.length > 0 && !fields.submission) throw new Refusal('该部位已提报')
    if (known.totalRate === 100) throw new Refusal('该部位已验收合格')
    if (!this.world.findPerson(fields.reception)) throw new Refusal('请选择验收人')
    if (!fields.submission && fields.nodeItemlist?.some(isFailed)) throw new Refusal('验收项必须全部合格才能提交')
    if (!this.byTask.has(known.stastId)) this.reports.push(known)
    this.byTask.set(known.stastId, known)
    return Object.assign(known, { state: 1, rate: 0, reception: fields.reception })
  }

  /** The report of a task that nobody has reported yet, or the one that there is. */
  private start(person: Person, fields: Fields): Report {
    const { projectId, relPlanNodeId, subjectIdList, taskName } = fields
    if (!projectsOf(this.world, person).some(project => project.projectId === projectId))
      throw new Refusal('您没有该项目的权限')
    const step = stepsOf(projectId).get(relPlanNodeId)
    const [subject] = subjectIdList ?? []
    const position = subject === sampleSubject ? sampleOf(step, taskName) : positionsOf(projectId).get(subject)
    if (!step || !position) throw new Refusal('工序或验收部位不存在')
    const { stastId } = this.taskOf(step, position.id)
    const known = this.byTask.get(stastId)
    if (known) return known
    const manyId = `R${20_001 + this.reports.length}`
    return { manyId, stastId, projectId, step, position, state: 1, totalRate: 0, rate: 0, reception: '', entries: [] }
  }

  private judge(person: Person, flag: 2 | 3, fields: Fields): Report {
    const report = this.find(fields)
    const accepts = flag === 2
    if (accepts && report.reception !== person.account) throw new Refusal('该工序当前不由您验收')
    if (report.state !== (accepts ? 1 : 2)) throw new Refusal('该工序的状态已变更')
    const total = Number(fields.totalRate)
    const isGood = fields.passed ?? (accepts ? fields.nodeItemlist?.every(isPassed) !== false : total === 100)
    const totalRate = accepts && !isGood ? report.totalRate : total
    const state = accepts ? (isGood ? 2 : 7) : isGood ? 6 : 8
    return Object.assign(report, { state, totalRate, rate: totalRate - report.totalRate })
  }

  private tellWhoActs(report: Report, actor: Person, time: string): void {
    const todos = todosOf(this.world)
    const { manyId, state, projectId, step, position, reception } = report
    const contractor = report.entries.findLast(({ flag }) => flag === 1)!.account
    const message = {
      servtype: isLogistics(projectId) ? 13 : 7,
      servid: manyId,
      projectId,
      nodetypeid: step.nodeTypeId,
      messagecontent: `${position.address.split('>').slice(1).join(' ')} ${step.nodeName}`,
      createtime: time,
    }
    const tell = (accounts: string[], messagetitle: string) => {
      todos.close(manyId)
      for (const account of accounts) todos.add({ ...message, servparm: whoActs[state], account, messagetitle })
    }
    if (state === 1) tell([reception], '工序待验收')
    else if (state === 7 || state === 8)
      tell([contractor], state === 7 ? '工序验收不合格，请整改后再次提报' : '工序抽检不合格，请整改后再次提报')
    else if (state === 2 && step.spotCheck && report.totalRate === 100) tell(this.engineersOf(projectId), '工序待抽检')
    else todos.settle(manyId, actor.account)
    const decided = { 1: '', 2: '工序已验收', 6: '工序抽检合格', 7: '工序验收不合格', 8: '工序抽检不合格' }[state]
    if (decided) todos.notify({ ...message, servparm: 1, account: contractor, messagetitle: decided })
  }

  private engineersOf(projectId: string): string[] {
    const project = projects.find(project => project.projectId === projectId)!
    return peopleOf(this.world, project)
      .filter(({ roleCode }) => /^(HK)?(JFGCS|XMBJL)$/.test(roleCode))
      .map(({ account }) => account)
  }
}

export const processTasksOf = part(world => new ProcessTasks(world))

/** The positions at which a step is accepted. */
export function positionsFor({ stageId, at }: Step): Position[] {
  const kinds: PositionKind[] = at === 'DX11' ? ['DX03', 'DX09'] : [at]
  const positions = positionsOf(stageId.split('-')[0]!).values()
  return [...positions].filter(
    ({ kind, id }) => kinds.includes(kind) && (id === stageId || id.startsWith(`${stageId}-`)),
  )
}

function sampleOf(step: Step | undefined, name: unknown): Report['position'] | undefined {
  const stage = step && positionsOf(step.stageId.split('-')[0]!).get(step.stageId)
  return name && stage
    ? { id: `${sampleSubject}-${name}`, name: String(name), address: `${stage.address}>${name}` }
    : undefined
}

export function isFailed({ isQualified }: NodeItemResult): boolean {
  return isQualified !== undefined && Number(isQualified) === 0
}

/** General items are only measured. */
function isPassed({ isMainControl, isQualified }: NodeItemResult): boolean {
  return Number(isMainControl) !== 1 || Number(isQualified) === 1
}

export function isLogistics(projectId: string): boolean {
  return projects.find(project => project.projectId === projectId)?.projectType === 'LX007'
}
