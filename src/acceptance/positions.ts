// Where a process step can be reported: the places that lead to its positions, and their tasks.

import type { PositionEntry, PositionKind, PositionTab, PositionTask, ReportForm } from '@/contract/acceptance'
import { publicAreaNames } from '@/contract/places'
import type { AppWindow } from '@/core/window/AppWindow'
import { orNothing } from '@/core/storage/database'
import { newPlanTaskFind_URL } from '@/core/server/endpoints'
import { t } from '@/core/texts/language'
import { readPlaces } from '@/core/projects/places'
import type { RoleGroup } from '@/core/user/roles'
import { isSame } from '@/core/values/values'
import type { postJson } from '@/platform/http'
import { callWorker } from '@/platform/workerCalls'
import type { FoundPositions, PositionsWork } from './positionsWorker'

type Report = Pick<
  ReportForm,
  'projectId' | 'projectItemId' | 'nodeTypeId' | 'planId' | 'relPlanNodeId' | 'acceptanceObject'
>

/** The large machines: only photos from the camera count there. */
export const machineKinds: readonly PositionKind[] = ['DX12', 'DX13', 'DX14', 'DX15', 'DX16']

/** What is chosen on the way to the positions of a kind; those of the others are listed under the stage itself. */
const ways: Partial<Record<PositionKind, readonly PositionKind[]>> = {
  DX04: ['DX03'],
  DX05: ['DX03'],
  DX06: ['DX03', 'DX04'],
  DX07: ['DX03'],
  // Buildings or basements.
  DX11: ['DX11'],
  DX13: ['DX12'],
  DX15: ['DX14'],
}

const names: Partial<Record<PositionKind, string>> = {
  DX03: '楼栋',
  DX05: '层',
  DX06: '房间',
  DX07: '立面',
  DX08: '桩基',
  DX09: '地库',
  DX10: '园林',
  DX12: '塔吊',
  DX13: '塔吊-节',
  DX14: '升降机',
  DX15: '升降机-轨',
  DX16: '吊篮',
}

/** The names of the lists from the first down to the one that follows a way. */
export function tabsOf(kind: PositionKind, stage: string, way: readonly PositionTab[]): string[] {
  const chosen = way.map(({ subjectName }) => subjectName)
  if (kind === 'DX11') return [stage, ...chosen]
  const next = ways[kind]?.[way.length] ?? kind
  return [...chosen, next === 'DX04' ? t('ID_UNIT') : (names[next] ?? '')]
}

/** The places to choose from after a way; nothing where it has come to the positions. */
export function placesAfter(report: Report, way: readonly PositionTab[]): Promise<PositionTab[]> | undefined {
  const kind = ways[report.acceptanceObject as PositionKind]?.[way.length]
  return kind && readParents(report, kind, way)
}

async function readParents(report: Report, kind: PositionKind, way: readonly PositionTab[]): Promise<PositionTab[]> {
  if (kind === 'DX11') return (['DX03', 'DX09'] as const).map(id => ({ id, subjectName: names[id]! }))
  const { projectId, projectItemId: stage } = report
  const places =
    kind === 'DX04'
      ? await readPlaces({ level: 'unit', parent: way.at(-1)!.id, projectId })
      : await readPlaces({ level: kind === 'DX03' ? 'building' : 'machine', parent: stage, type: kind, projectId })
  return places.filter(({ name }) => !publicAreaNames.includes(name)).map(({ id, name }) => ({ id, subjectName: name }))
}

/**
 * The positions at the end of a way, with their tasks; without the server those that the phone has seen with the same
 * node.
 * @returns nothing when neither has any
 */
export async function findPositions(
  win: AppWindow,
  report: Report,
  way: readonly PositionTab[],
): Promise<PositionTask[] | undefined> {
  const { projectId, projectItemId, nodeTypeId, planId, relPlanNodeId, acceptanceObject } = report
  const last = way.at(-1)?.id
  const isEither = acceptanceObject === 'DX11'
  const place = {
    projectId,
    projectItemId,
    relPlanNodeId,
    subjectCode: isEither ? (last === 'DX03' ? '1' : '2') : '',
    parentSubjectId: isEither || !last ? projectItemId : last,
  }
  const post: typeof postJson = (...request) =>
    call('find', [place, ...request]).catch(error => ({ failure: { status: 0, message: String(error) } }))
  const { ok, reply } = await win.post_default<FoundPositions>(
    newPlanTaskFind_URL,
    { ...place, nodeTypeId, planId, ...(isEither && { subjectCode: Number(place.subjectCode) }) },
    { post, quiet: !navigator.onLine },
  )
  if (ok) {
    void orNothing(win.SQLite_transaction(reply.steps))
    if (reply.count > 2000) win.toast('正在加载数据，请稍候', { time: 3500, busy: true })
    const tasks = readTasks(reply)
    // To read thousands is the work of one frame, to draw them that of the next.
    await win.wait(0)
    return tasks
  }
  const values = [relPlanNodeId, place.parentSubjectId, place.subjectCode]
  const sql = 'SELECT * FROM new_plan_task_find WHERE relPlanNodeId = ? AND parentSubjectId = ? AND subjectCode = ?'
  const known = await win.SQLite_selSql<PositionTask>(`${sql} ORDER BY rowid`, values)
  return known.length > 0 ? known : undefined
}

const call = callWorker<PositionsWork>(
  () => new Worker(new URL('./positionsWorker.ts', import.meta.url), { type: 'module' }),
)

function readTasks({ count, texts, separator }: FoundPositions): PositionTask[] {
  const [ids, taskIds, names, states, rates, kinds] = (
    ['subjectId', 'taskId', 'name', 'state', 'rate', 'subjectType'] as const
  ).map(field => texts[field].split(separator))
  return Array.from({ length: count }, (_, index) => ({
    subjectId: ids![index]!,
    taskId: taskIds![index]!,
    name: names![index]!,
    state: states![index]!,
    rate: rates![index]!,
    subjectType: kinds![index] as PositionKind,
  }))
}

/** Whether somebody may choose a position; the text tells the user why not. */
export function mayReport(
  group: RoleGroup | '',
  { state, rate }: Pick<PositionTask, 'state' | 'rate'>,
): boolean | string {
  const isComplete = Number(rate) >= 100
  if (group === 'JF') return (isComplete && isSame(state, 2)) || '只能对已验收合格的工序任务进行抽检！'
  if (group === 'SGF' && !isComplete) return [0, 7, 8].includes(Number(state)) || '该部位已提报！'
  return false
}

/** The names of chosen positions, those under the same place together. */
export function namesOf(positions: PositionEntry[]): string {
  const groups = new Map<string, string[]>()
  for (const { subjectTabList, name } of positions) {
    const way = subjectTabList.map(({ subjectName }) => subjectName).join('>')
    groups.set(way, [...(groups.get(way) ?? []), name])
  }
  return [...groups].map(([way, names]) => way + names.join('、')).join('；')
}

/** What a cell has room for. */
export function shortName(name: string): string {
  return name.length > 5 ? `···${name.slice(-5)}` : name
}
