// The problems of the sample projects, in every state that a problem can be in.

import type { ProblemFamily } from '../src/contract/problems'
import type { Fields } from './operation'
import { photoAddress, type Scene } from './photos'
import { placesOf } from './places'
import { categoriesOf } from './problemCategories'
import { whoActs, type ActionName, type Problems } from './problems'
import { projects } from './projects'
import type { World } from './world'

/**
 * The category has to equal, with its ☆ if it has one, the last name of a category that the
 * project's company and type offer, because problemOf looks it up by that name.
 */
type Finding = [category: string, description: string, scene: Scene]

const findings: Finding[] = [
  ['空鼓', '墙面多处空鼓，敲击声发闷，最大一处约 0.3 平方米。', 'crack'],
  ['☆闭水试验渗漏', '闭水 24 小时后楼下顶板有水渍。', 'leak'],
  ['露筋', '梁底钢筋外露，需凿除松散混凝土后修补。', 'rebar'],
  ['缺棱掉角', '入口处两块地砖破损。', 'tiles'],
  ['☆楼板开裂', '板中一条贯通裂缝，长约 1.2 米。', 'crack'],
  ['☆窗框渗水', '雨后窗台内侧积水，密封胶不连续。', 'leak'],
  ['蜂窝麻面', '', 'rebar'],
  ['拼缝不均', '过道瓷砖拼缝宽窄不一，目测 2 至 5 毫米。', 'tiles'],
  ['☆管道渗漏', '立管接口滴水。', 'leak'],
  ['高低差', '石材铺装相邻两块高差约 6 毫米，有绊倒风险。', 'tiles'],
  ['☆接地不通', '插座接地不通，已断电并挂牌。', 'crack'],
]

/**
 * Used for family 3 alone, whose categories are looked up under type 2 instead of type 1.
 */
const patrolFindings: Finding[] = [
  ['☆防护缺失', '楼层临边无护栏，已要求暂停附近作业。', 'edge'],
  ['电缆拖地', '电缆横穿通道，无过路保护。', 'rebar'],
  ['受潮', '石膏板露天堆放，底层已受潮。', 'leak'],
  ['盖板缺失', '预留洞口无盖板。', 'edge'],
  ['保护膜破损', '', 'crack'],
]

/** What happened to a problem after it was recorded; there are problems of each kind in each family. */
const stories: ActionName[][] = [
  [],
  ['finish'],
  ['finish', 'accept'],
  ['askDelay'],
  ['askDelay', 'grantDelay'],
  ['finish', 'sendBack'],
  ['appeal'],
  ['transfer'],
  ['appeal', 'cancel'],
  ['askDelay', 'refuseDelay'],
  ['finish', 'sendBack', 'finish', 'accept'],
  ['appeal', 'sendBack'],
]

/** What happened to one that is long overdue: somebody still has to act. */
const lateStories: ActionName[][] = [[], ['finish'], ['transfer'], ['finish', 'sendBack'], ['askDelay', 'refuseDelay']]

interface Team {
  /**
   * Each of the three lists is walked by the problem's index and starts again at its end, so an
   * account that is repeated gets a larger share.
   */
  creators: string[]
  rectifiers: string[]
  checkers: string[]
}

const east: Team = {
  creators: ['gcs', 'jly', 'xmb'],
  rectifiers: ['sgy', 'sgy2', 'sgy', 'sgy2', 'sgy'],
  checkers: ['jly', 'gcs', 'zj', 'gcs', 'jly'],
}

/**
 * Only the checkers differ: gcs is never named as checker of a late problem, though it still
 * creates some.
 */
const late: Team = { ...east, checkers: ['jly', 'zj'] }

/** How many problems of which family a project has. Late ones are older than all others. */
const shares: [projectId: string, family: ProblemFamily, count: number, team: Team, isLate?: 'late'][] = [
  ['P001', '1', 36, { ...east, rectifiers: ['sgy', 'sgy2', 'sgy', 'one', 'sgy'] }],
  ['P001', '2', 14, east],
  ['P001', '3', 12, east],
  ['P002', '1', 12, east],
  ['P003', '1', 6, { creators: ['hk'], rectifiers: ['sgy'], checkers: ['jly', 'hk'] }],
  ['P005', '1', 5, east],
  ['P001', '1', 12, late, 'late'],
  ['P002', '1', 14, late, 'late'],
  ['P005', '1', 6, late, 'late'],
]

/**
 * Each problem is created and then led through its story with problems.act, so its state follows
 * from its actions. Only the two adjustments for late problems, at the end of the loop, write to
 * the stored problem directly.
 */
export function addSampleProblems(problems: Problems, world: World): void {
  for (const [projectId, family, count, team, isLate] of shares)
    for (let index = 0; index < count; index++) {
      // Days since the problem was recorded. The largest ordinary share has 36 problems, so its
      // last one is 1 + 35 * 1.7 = 60.5 days old, still younger than the first late one at 65. A
      // share of more than 38 would overlap with the late ones.
      const age = (isLate ? 65 : 1) + index * 1.7
      const creator = world.findPerson(turn(team.creators, index))!
      const fields = problemOf(world, projectId, family, index, team)
      // Replaces the date from problemOf, which is at most 5 days past, so that the late ones are
      // overdue by 6 days or more.
      if (isLate) fields.askdate = world.date(-6 - index, 'yyyy-MM-dd')
      const problem = problems.create(creator, fields, timeOf(world, -age, 0, index))
      // An empty story runs no step and leaves the problem as it was created.
      for (const [step, action] of turn(isLate ? lateStories : stories, index).entries()) {
        // Asked again before each step, because an earlier action, such as a transfer, can change
        // whose turn it is.
        const actor = world.findPerson(whoActs(problem))!
        const content = contentOf(world, action, problem.fixpersonid)
        // Each step moves an eighth of the age towards today. With an age of 8 days the first step
        // is 7 days ago and the fourth 4 days ago, so even the longest story ends in the past.
        const time = timeOf(world, -age + (step + 1) * (age / 8), step + 1, index)
        problems.act(actor, action, { bugid: problem.bugid, ...content }, time)
      }
      // A check that has sent a problem back may be noted as a check, with its reason apart.
      const last = problem.steps.at(-1)!
      // The arguments are evaluated before anything is assigned, so rejectDesc gets the reason
      // before infodesc is emptied.
      if (isLate && last.sstatus === 5) Object.assign(last, { sstatus: 2, rejectDesc: last.infodesc, infodesc: '' })
      // Its rectifier hasn't even looked at it.
      if (isLate && index === 0) problem.bugstatus = 0
    }
}

/** In working hours, each step later in the day than the one before. */
function timeOf(world: World, day: number, step: number, index: number): string {
  // Creation is step 0 at 8 o'clock, and a fourth action falls at 16. The growing hour keeps steps
  // in order when a young problem has several on one day. Step 8 would give hour 24, so stories
  // must stay shorter than that.
  const [hour, minute] = [8 + step * 2, (index * 17) % 60].map(number => String(number).padStart(2, '0'))
  return `${world.date(day, 'yyyy-MM-dd')} ${hour}:${minute}:00`
}

function problemOf(world: World, projectId: string, family: ProblemFamily, index: number, team: Team): Fields {
  const { companyId, projectType, projectName } = projects.find(project => project.projectId === projectId)!
  const [wanted, bugdesc, scene] = turn(family === '3' ? patrolFindings : findings, index)
  const categories = categoriesOf(companyId, projectType, family === '3' ? 2 : 1)
  // A finding without a matching category fails below, where the id is read.
  const category = categories.find(({ names }) => names.at(-1) === wanted)!
  const place = placeOf(projectId, index)
  // The remainders spread the variants over the index: problems 4, 10 and 16 have no picture,
  // other even ones have one and odd ones two. The requested dates run from 5 days ago to 11 days
  // ahead.
  return {
    ...place,
    roomdesc: [projectName, ...place.names].join('>'),
    projectid: projectId,
    isClimate: family,
    bugtypeid: category.id,
    bugtypedesc: category.names.join('>'),
    bugdesc,
    imgs: index % 6 === 4 ? [] : [photoAddress(scene), photoAddress('done')].slice(0, 1 + (index % 2)),
    ifhurry: index % 5 === 0 ? '1' : '0',
    askdate: world.date(((index * 5) % 17) - 5, 'yyyy-MM-dd'),
    fixpersonid: turn(team.rectifiers, index),
    checkpersonid: turn(team.checkers, index),
    ccpersonid: index % 4 === 1 ? 'xmb,T01' : '',
  }
}

/** Mostly rooms, and now and then a place around the buildings or one that was described in words. */
function placeOf(projectId: string, index: number) {
  const { stages, rooms, basements, piles, areas, sitePlans } = placesOf(projectId)
  // The first four sources give at most one place each, and none if the project has no such thing.
  // The place in words is always there, so the list is never empty and turn finds an entry.
  const around = [
    ...basements
      .slice(0, 1)
      .map(({ baseinfoid, areaname, projectitem }) => [projectitem, '地下室', baseinfoid, areaname]),
    ...areas.slice(0, 1).map(({ seaareaid, areaname, projectitem }) => [projectitem, '园林', seaareaid, areaname]),
    ...piles.slice(6, 7).map(({ pileid, pilename, projectitem }) => [projectitem, '桩基', pileid, pilename]),
    ...sitePlans.slice(0, 1).map(({ id, photoName, proid }) => [proid, '总平面图', id, photoName]),
    [stages[0]!.itemId, '其他', `words${index}`, '北门临时道路转弯处'],
  ] as [stageId: string, kind: string, id: string, name: string][]
  // Every sixth problem is outside the rooms. Indexes 5, 11 and 17 become 0, 1 and 2 here, which
  // walks through the list without skipping an entry.
  if (index % 6 === 5) {
    const [projectitemid, kind, roomid, name] = turn(around, Math.floor(index / 6))
    const stage = stages.find(({ itemId }) => itemId === projectitemid)!
    return { projectitemid, roomid, names: [stage.itemName, '总图', kind, name] }
  }

  // The stride scatters neighbouring problems over the rooms: with 100 rooms, indexes 0 to 3 take
  // rooms 0, 41, 82 and 23. The project needs at least one room.
  const room = rooms[(index * 41) % rooms.length]!
  // A room is placed by its unitId, so the tree is searched from the stage down to the building
  // and the unit for the names of the path.
  const stage = stages.find(({ floorData }) => floorData.some(({ unitData }) => unitData.some(isUnitOf(room))))!
  const building = stage.floorData.find(({ unitData }) => unitData.some(isUnitOf(room)))!
  const unit = building.unitData.find(isUnitOf(room))!
  return {
    projectitemid: stage.itemId,
    roomid: room.roomId,
    names: [stage.itemName, building.floorName, unit.unitName, room.roomName],
    ...marksOf(projectId, room),
  }
}

const isUnitOf =
  (room: { unitId: string }) =>
  ({ unitId }: { unitId: string }) =>
    unitId === room.unitId

/** Two marks on a plain drawing, one at the ceiling of the first zone of a zoned one. */
function marksOf(projectId: string, { md5, apartmentId }: { md5: string; apartmentId: string }): Fields {
  // A room whose apartmentId has a zoned drawing gets one mark with its zone. Otherwise the room
  // needs an md5 to get marks at all.
  const drawing = placesOf(projectId).zonedDrawings.find(({ id }) => id === apartmentId)
  if (!drawing)
    return md5
      ? {
          locationpoint: [
            [120, 90, 360, 420, '1'],
            [210, 300, 360, 420, '2'],
          ],
        }
      : {}
  const [zone] = drawing.precinctsList
  // The first zone must have a region of type 2, since the mark points to its id.
  const ceiling = zone!.thermalRegionList.find(({ type }) => type === '2')!
  return {
    locationpoint: JSON.stringify([[90, 80, 360, 270, '1']]),
    thermalRegion: [{ precinctsId: zone!.id, thermalId: ceiling.id }],
    apartmentId,
  }
}

/** What people write and show with an action. */
function contentOf(world: World, action: ActionName, rectifier: string): Fields {
  const wished = world.date(12, 'yyyy-MM-dd')
  // All contents are built on each call and one is returned. The Record type makes the compiler
  // ask for an entry when an action is added, even if it is empty. A transfer goes to sgy2 if sgy
  // has the problem, and from anybody else to sgy.
  const contents: Record<ActionName, Fields> = {
    transfer: { desc: '该部位由兄弟班组施工，转交处理。', personid: rectifier === 'sgy' ? 'sgy2' : 'sgy' },
    askDelay: { desc: `材料周五到场（加急补货）,期望延期至【${wished}】` },
    grantDelay: { desc: `已延期至【${wished}】`, deadline: wished },
    refuseDelay: {},
    appeal: { desc: '此处为设计要求做法，不属于质量问题，附图说明。', imgs: [photoAddress('done')] },
    finish: { desc: '已凿除并重新修补，养护完成。', imgs: [photoAddress('done')] },
    accept: { desc: '复查合格。', rate: 4, imgs: [photoAddress('done')] },
    sendBack: { desc: '边角仍有松动，请继续处理。', imgs: [photoAddress('crack')] },
    cancel: {},
  }
  return contents[action]
}

/**
 * Starts again at the end of the list: index 13 of the 12 stories gives the second. The list must
 * not be empty.
 */
function turn<T>(list: readonly T[], index: number): T {
  return list[index % list.length]!
}
