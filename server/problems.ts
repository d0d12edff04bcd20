// The life of a quality problem. Who must act next has a to-do for it, and nobody else may act:
//
//   const problem = problemsOf(world).create(gcs, { projectid: 'P001', fixpersonid: 'sgy', checkpersonid: 'jly', ... })
//   problemsOf(world).act(sgy, 'fixfinish', { bugid: problem.bugid, desc: '已修补', imgs: ['...'] })

import type { BugDetail, ProblemStep, SeverityLevel } from '../src/contract/problems'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { findCategory } from './problemCategories'
import { kindOfPlace } from './problemPlaces'
import { projectsOf } from './projectPeople'
import { todosOf } from './todos'
import { part, type World } from './world'

type Kept =
  | ('bugid' | 'bugstatus' | 'isClimate' | 'createpersonid' | 'createtime' | 'bugtypedesc' | 'roomdesc' | 'roomid')
  | ('tableflag' | 'locationpoint' | 'askdate' | 'ifhurry' | 'bugdesc' | 'rejectDesc' | 'rate' | 'imagelist')
  | ('fixpersonid' | 'checkpersonid' | 'ccpersonid' | 'applyid' | 'deadline')

/** What the server keeps of a problem; names and numbers of people are added when somebody asks for it. */
export interface Problem extends Pick<Required<BugDetail>, Kept> {
  /** 0 for none. */
  nodestatus: 0 | 1 | 2 | 3 | 4
  projectId: string
  /** The stage. */
  projectitemid: string
  severityLevel: SeverityLevel
  thermalRegion: { precinctsId: string; thermalId: string }[]
  apartmentId: string
  /** What has been done, oldest first. */
  steps: ProblemStep[]
}

/** What somebody did who had to act, and what the others hear of it. */
interface Action {
  /** Which problems it can be done with. */
  needs: (problem: Problem) => boolean
  /** The kind of step that it leaves in the history. */
  step: number
  then: (fields: Fields, problem: Problem) => Partial<Problem>
  /** Title of the notification for who recorded and who rectified it. */
  tells?: string
}

const isRectified = ({ bugstatus, nodestatus }: Problem) => bugstatus < 2 && nodestatus !== 1 && nodestatus !== 2
const isChecked = ({ bugstatus }: Problem) => bugstatus === 2
const asksForDelay = ({ nodestatus }: Problem) => nodestatus === 1
const isAppealed = ({ nodestatus }: Problem) => nodestatus === 2

/** Everything that can be done with a problem. */
const actions = {
  transfer: {
    needs: isRectified,
    step: 1,
    then: ({ personid }) => ({ nodestatus: 0, fixpersonid: personid }),
    tells: '问题已转交',
  },
  askDelay: {
    needs: isRectified,
    step: 6,
    // The date stands in the last brackets of the text.
    then: ({ desc }, { bugid, steps }) => ({
      nodestatus: 1,
      applyid: `${bugid}-${steps.length}`,
      deadline: /.*【(.+?)】/s.exec(desc)?.[1] ?? '',
    }),
  },
  grantDelay: {
    needs: asksForDelay,
    step: 7,
    then: ({ deadline }, problem) => ({ nodestatus: 3, askdate: deadline || problem.deadline, deadline: '' }),
  },
  refuseDelay: { needs: asksForDelay, step: 8, then: () => ({ nodestatus: 4, deadline: '' }) },
  appeal: { needs: isRectified, step: 5, then: () => ({ nodestatus: 2 }) },
  finish: { needs: isRectified, step: 1, then: () => ({ bugstatus: 2, nodestatus: 0 }) },
  accept: {
    needs: isChecked,
    step: 3,
    then: ({ rate }) => ({ bugstatus: 3, rate: Number(rate) }),
    tells: '问题已验收',
  },
  sendBack: {
    needs: problem => isChecked(problem) || isAppealed(problem),
    step: 5,
    then: () => ({ bugstatus: 1, nodestatus: 0 }),
    tells: '问题已退回',
  },
  cancel: { needs: isAppealed, step: 4, then: () => ({ bugstatus: 4, nodestatus: 0 }), tells: '问题已作废' },
} satisfies Record<string, Action>

export type ActionName = keyof typeof actions

export class Problems {
  readonly all: Problem[] = []

  constructor(private readonly world: World) {}

  create(person: Person, fields: Fields, createtime = this.world.date()): Problem {
    for (const field of ['roomid', 'bugtypeid', 'askdate', 'fixpersonid', 'checkpersonid'])
      if (!fields[field]) throw new Refusal(`问题信息不完整：${field}`)
    const { locationpoint = '' } = fields
    const problem: Problem = {
      bugid: `B${10_001 + this.all.length}`,
      bugstatus: 1,
      nodestatus: 0,
      isClimate: fields.isClimate,
      projectId: fields.projectid,
      projectitemid: fields.projectitemid,
      roomid: fields.roomid,
      roomdesc: fields.roomdesc,
      tableflag: kindOfPlace(fields.projectid, fields.roomid),
      // A list from a plain drawing, a text from a zoned one.
      locationpoint: typeof locationpoint === 'string' ? locationpoint : JSON.stringify(locationpoint),
      thermalRegion: fields.thermalRegion ?? [],
      apartmentId: fields.apartmentId ?? '',
      bugtypedesc: fields.bugtypedesc,
      severityLevel: Number(findCategory(fields.bugtypeid)?.severityLevel ?? 3) as SeverityLevel,
      askdate: fields.askdate,
      ifhurry: Number(fields.ifhurry),
      bugdesc: fields.bugdesc ?? '',
      rejectDesc: '',
      rate: 0,
      imagelist: photosOf(fields),
      createpersonid: person.account,
      createtime,
      fixpersonid: fields.fixpersonid,
      checkpersonid: fields.checkpersonid,
      ccpersonid: fields.ccpersonid ?? '',
      applyid: '',
      deadline: '',
      steps: [],
    }
    this.all.push(problem)
    addStep(problem, person, 0, { ...fields, desc: problem.bugdesc }, createtime)
    this.tellWhoActs(problem, createtime)
    return problem
  }

  act(person: Person, action: ActionName, fields: Fields, time = this.world.date()): void {
    const problem = this.find(fields.bugid)
    const { needs, step, then, tells }: Action = actions[action]
    if (whoActs(problem) !== person.account) throw new Refusal('该问题当前不由您处理')
    if (!needs(problem)) throw new Refusal('该问题的状态已变更')
    const change = then(fields, problem)
    const concerned = new Set([problem.createpersonid, problem.fixpersonid])
    concerned.delete(person.account)
    addStep(problem, person, step, fields, time)
    Object.assign(problem, { rejectDesc: fields.desc ?? '', ...change })
    this.tellWhoActs(problem, time)
    if (!tells) return
    for (const account of concerned)
      todosOf(this.world).notify({ ...messageOf(problem, time), account, servparm: 1, messagetitle: tells })
  }

  /** A problem counts as delivered until its rectifier has opened it. */
  open(person: Person, bugid: unknown): Problem {
    const problem = this.find(bugid)
    if (problem.bugstatus === 0 && problem.fixpersonid === person.account) problem.bugstatus = 1
    return problem
  }

  /**
   * What is past its deadline in all projects of a person, the latest first: Keldo's staff see all of it, others what
   * their company rectifies or checks.
   */
  overdueOf(person: Person): Problem[] {
    const projectIds = projectsOf(this.world, person).map(({ projectId }) => projectId)
    const companyOf = (account: string) => this.world.findPerson(account)?.companyId
    return this.all
      .filter(
        problem =>
          this.isOverdue(problem) &&
          projectIds.includes(problem.projectId) &&
          (person.isKeldo === '1' ||
            [problem.fixpersonid, problem.checkpersonid].some(account => companyOf(account) === person.companyId)),
      )
      .sort((one, other) => other.askdate.localeCompare(one.askdate))
  }

  isOverdue({ bugstatus, askdate }: Problem): boolean {
    return bugstatus < 3 && this.world.daysUntil(askdate) < 0
  }

  find(bugid: unknown): Problem {
    const problem = this.all.find(problem => problem.bugid === bugid)
    if (!problem) throw new Refusal('该问题不存在')
    return problem
  }

  private tellWhoActs(problem: Problem, createtime: string): void {
    const todos = todosOf(this.world)
    todos.close(problem.bugid)
    const account = whoActs(problem)
    if (!account) return
    const [messagetitle, servparm] = isRectified(problem)
      ? ['问题待整改', 1]
      : asksForDelay(problem)
        ? ['延期待审批', 4]
        : ['问题待验收', 2]
    todos.add({ ...messageOf(problem, createtime), account, servparm, messagetitle, planEndStr: problem.askdate })
  }
}

export const problemsOf = part(world => new Problems(world))

/** Nobody, once a problem is closed or voided. */
export function whoActs(problem: Problem): string {
  if (problem.bugstatus > 2) return ''
  return isRectified(problem) ? problem.fixpersonid : problem.checkpersonid
}

function messageOf({ bugid, isClimate, projectId, roomdesc, ...problem }: Problem, createtime: string) {
  return {
    servtype: { 1: 1, 2: 11, 3: 14 }[isClimate],
    servid: bugid,
    projectId,
    messagecontent: `${roomdesc.replaceAll('>', ' ')}：${problem.bugtypedesc.split('>').at(-1)}`,
    createtime,
    mark: String(problem.ifhurry),
    severityLevel: problem.severityLevel,
  }
}

/** The position of each trade's problems in the category filter. */
const kinds: Record<string, number> = { 安装工程: 2, 景观工程: 3, 安全文明: 3 }

export function kindOf({ bugtypedesc }: Problem): number {
  return kinds[bugtypedesc.split('>')[0]!] ?? 1
}

/** What has been done, and at the end what somebody must do now. */
export function historyOf(problem: Problem): ProblemStep[] {
  const personid = whoActs(problem)
  if (!personid) return problem.steps
  // An application or an appeal stands open until it is decided.
  const sstatus = isRectified(problem) ? 1 : isChecked(problem) ? 2 : problem.steps.at(-1)!.sstatus
  const open: ProblemStep = { sstatus, personid, finishtime: '', infodesc: '', imagelist: [] }
  return [...problem.steps, isAppealed(problem) ? { ...open, pstatus: '3' } : open]
}

function addStep({ steps }: Problem, person: Person, sstatus: number, fields: Fields, finishtime: string): void {
  const { desc: infodesc = '' } = fields
  steps.push({ sstatus, personid: person.account, finishtime, infodesc, imagelist: photosOf(fields) })
}

function photosOf({ imgs = [] }: Fields): BugDetail['imagelist'] & object {
  return imgs.map((imagepath: string) => ({ imagepath }))
}
