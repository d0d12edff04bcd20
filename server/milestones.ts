// The milestones of a building, in a logistics project those of an area or a stage, too. Most are accepted by the owner's
// people; some are reached with their process step.

import type { Milestone, MilestoneAcceptance, MilestoneFacts } from '../src/contract/schedule'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { photoAddress } from './photos'
import { positionsOf, type Position } from './positions'
import { stepsOf } from './processNodes'
import { positionsFor, processTasksOf } from './processTasks'
import { part, type World } from './world'

interface Plan {
  name: string
  /** Days after the start of the place. */
  due: number
  /** By how many days it was late, once its time has come. Without it nobody has accepted it so far. */
  late?: number
  /** Reached when this step is accepted in the whole building. */
  step?: string
  cancelled?: boolean
}

const plans: Record<'building' | 'area' | 'stage', Plan[]> = {
  building: [
    { name: '桩基工程完成', due: 60, late: -5 },
    { name: '地下室结构完成', due: 120, late: 0 },
    { name: '样板层开放', due: 150, cancelled: true },
    { name: '主体结构封顶', due: 210, late: 9 },
    { name: '砌体工程完成', due: 270, step: '砌筑完成' },
    { name: '外脚手架拆除', due: 290 },
    { name: '外立面亮相', due: 335 },
    { name: '竣工验收备案', due: 460 },
  ],
  area: [
    { name: '基层施工完成', due: 250, late: -3 },
    { name: '面层施工完成', due: 296 },
    { name: '移交使用', due: 380 },
  ],
  stage: [
    { name: '取得施工许可证', due: 30, late: 4 },
    { name: '消防验收', due: 310 },
    { name: '整体交付', due: 480 },
  ],
}

/** The first building of a stage began so many days ago, each further one somewhat later. */
const age = 300
const pause = 45
/** A building whose milestones nobody has planned. */
const unplanned = ['P001-01-F03']

interface Acceptance {
  date: string
  contentDesc: string
  fileGroupBId: string[]
}

type Planned = Milestone & { place: Position; acceptance?: Acceptance }

export class Milestones {
  /** By the ids of the milestones. */
  private readonly accepted = new Map<string, Acceptance>()

  constructor(private readonly world: World) {}

  of(placeId: unknown): Planned[] {
    const place = positionsOf(String(placeId).split('-')[0]!).get(String(placeId))
    if (!place || unplanned.includes(place.id)) return []
    const kind = place.kind === 'DX02' ? 'stage' : place.kind === 'DX03' ? 'building' : 'area'
    return plans[kind].map((plan, index) => this.planned(place, plan, index + 1))
  }

  find({ stastId }: Fields): Planned {
    const [, placeId] = /^MS-(.+)-\d+$/.exec(String(stastId)) ?? []
    const milestone = this.of(placeId).find(milestone => milestone.stastId === stastId)
    if (!milestone) throw new Refusal('该里程碑不存在')
    return milestone
  }

  accept(person: Person, fields: Fields): void {
    const { id, state, checkType } = this.find(fields)
    if (person.roleGroupList[0]![0] !== 'JF') throw new Refusal('您的角色没有权限')
    if (checkType === '1') throw new Refusal('该里程碑随工序验收自动达成')
    if (state !== '4') throw new Refusal('该里程碑已验收')
    const { contentDesc, imgs } = fields
    this.accepted.set(id, { date: this.world.date(), contentDesc, fileGroupBId: imgs })
  }

  /** How long the work at a place still takes by its plan, and how far it is ahead of it. */
  figuresOf(placeId: unknown): { overplusDays: number; floorAheadOfTime: Milestone['aheadOfTime'] }[] {
    const milestones = this.of(placeId)
    const last = milestones.at(-1)
    if (!last) return []
    const reached = milestones.findLast(({ state }) => state === '5')
    return [{ overplusDays: this.world.daysUntil(last.planEndDate!), floorAheadOfTime: reached?.aheadOfTime ?? null }]
  }

  private planned(place: Position, { name, due, late, step, cancelled }: Plan, number: number): Planned {
    const start = -age + (Number(place.id.slice(-2).replace(/\D/, '')) - 1) * pause
    const id = `${place.id}-${number}`
    const planEndDate = this.world.date(start + due, 'yyyy-MM-dd')
    const acceptance =
      this.accepted.get(id) ??
      (step ? this.withStep(place, step) : late !== undefined ? this.earlier(name, start + due + late) : undefined)
    const daysBetween = this.world.daysUntil(planEndDate) - (acceptance ? this.world.daysUntil(acceptance.date) : 0)
    const state = cancelled ? '2' : acceptance ? '5' : '4'
    return {
      id,
      planId: `${place.id.split('-').slice(0, 2).join('-')}-P`,
      stastId: `MS-${id}`,
      nodeName: name,
      state,
      stateName: { 2: '已取消', 4: '未达成', 5: '已达成' }[state]!,
      checkType: step ? '1' : '0',
      planEndDate,
      realEndDate: acceptance?.date.slice(0, 10) ?? '',
      aheadOfTime: acceptance || daysBetween < 0 ? ((daysBetween / due) * 100).toFixed(1) : null,
      daysBetween: String(daysBetween),
      place,
      acceptance,
    }
  }

  /** The sample's own acceptances, as far as their day has come. */
  private earlier(name: string, day: number): Acceptance | undefined {
    if (day >= 0) return undefined
    return {
      date: this.world.date(day),
      contentDesc: `${name}，现场情况与资料相符。`,
      fileGroupBId: [photoAddress('done'), photoAddress('rebar')],
    }
  }

  private withStep(place: Position, name: string): Acceptance | undefined {
    const step = [...stepsOf(place.id.split('-')[0]!).values()].find(
      ({ nodeName, stageId }) => nodeName === name && place.id.startsWith(stageId),
    )
    const positions = step ? positionsFor(step).filter(({ id }) => id.startsWith(`${place.id}-`)) : []
    const dates = positions.map(({ id }) => processTasksOf(this.world).doneOn(step!, id))
    // Those that aren't done yet come last.
    const date = dates.sort().at(-1)
    return date ? { date, contentDesc: '', fileGroupBId: [] } : undefined
  }
}

export const milestonesOf = part(world => new Milestones(world))

/** What a logistics project tells of a milestone beside its acceptance. */
export function factsOf(world: World, milestone: Planned): MilestoneFacts {
  const { place, acceptance, ...facts } = milestone
  const isLate = Number(facts.daysBetween) < 0
  return {
    ...facts,
    dicName: place.name,
    taskName: `${place.name}${facts.nodeName}`,
    // The form proposes the day on which it is filled in.
    realEndDate: facts.realEndDate || world.date(0, 'yyyy-MM-dd'),
    lagNodeTime: isLate ? world.date(14, 'yyyy-MM-dd') : '',
    responsibleUser: world.findPerson('xmb')!.userName,
  }
}

export function acceptanceOf(world: World, milestone: Planned): MilestoneAcceptance {
  const { responsibleUser, ...facts } = factsOf(world, milestone)
  const { date = '', contentDesc = '', fileGroupBId = [] } = milestone.acceptance ?? {}
  return { ...facts, responsible: responsibleUser, contentDesc, fileGroupBId, receptionTimeStr: date }
}
