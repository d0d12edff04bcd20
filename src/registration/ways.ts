// The ways down through lists on which people choose where somebody works, under whom and as what. A `WayPicker` walks
// them.

import {
  get_roles_URL,
  getCompanyList_URL,
  getLineCompany_URL,
  getProjectInfo_URL,
  getProjectItem_URL,
  getRelatedList_URL,
  getProjectItemFloor_URL,
  getZcsprList_URL,
  newWorkScopegetArea_URL,
  newWorkScopegetItemList_URL,
  newWorkScopegetLineCompany_URL,
  newWorkScopegetProjectList_URL,
} from '@/core/server/endpoints'
import type { RequestFields } from '@/core/server/requestFields'
import { t } from '@/core/texts/language'
import { isSame, listProcess } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { readReply } from '@/platform/http'

export interface Choice {
  id: string
  name: string
  /** At the end of the way to a post. */
  post?: Post
}

export interface Level {
  /** On its tab, until something is chosen. */
  name: string
  /** Gives nothing after a failure. */
  read: () => Promise<Choice[] | undefined>
  /** What an empty list says. */
  empty?: string
  /** How long a toast says so, too. */
  toast?: number
  /** Read anew whenever it is opened: what was missing may be there by now. */
  anew?: boolean
}

/** The level that follows what was chosen so far, or nothing at the end of the way. */
export type Way = (path: readonly Choice[]) => Level | undefined

// --- Stage ---------------------------------------------------------------------------------------------------------------

export interface LineCompany {
  areaId: string
  areaName: string
  companyId: string
  companyName: string
}

/** Area, line company, project, stage: for people who have no account yet. */
export function openStageWay(win: AppWindow): Way {
  let companies: LineCompany[] = []

  async function readAreas() {
    const read = await readLineCompanies(win)
    if (!read) return undefined
    companies = read
    return choices([...new Map(companies.map(company => [company.areaId, company])).values()], 'areaId', 'areaName')
  }

  return ([area, company, project, stage]) => {
    if (!area) return { name: '区域', read: readAreas, empty: t('ID_NO_COMPANY_IS_AVAILABLE'), toast: 2000 }
    if (!company) {
      const own = companies.filter(({ areaId }) => isSame(areaId, area.id))
      return { name: t('ID_COMPANY'), read: async () => choices(own, 'companyId', 'companyName') }
    }
    if (!project)
      return {
        name: '项目',
        read: () => ask(win, getProjectInfo_URL, { companyId: company.id }, 'projectList', 'projectId', 'projectName'),
        empty: t('ID_NO_ALTERNATIVE_PROJECT'),
        toast: 2000,
      }
    if (!stage)
      return {
        name: t('ID_PHASE'),
        read: () => ask(win, getProjectItem_URL, { projectId: project.id }, 'itemList', 'itemId', 'itemName'),
        empty: t('ID_NO_ALTERNATIVE_PHASE'),
        toast: 2000,
      }
  }
}

export async function readLineCompanies(win: AppWindow): Promise<LineCompany[] | undefined> {
  const { ok, reply } = await win.post_default<{ companyList?: LineCompany[] }>(getLineCompany_URL, {}, inSight)
  return ok ? listProcess(reply.companyList) : undefined
}

/** The same for somebody of a partner company, down to the buildings of the stage, of which any number can be chosen. */
export function buildingWay(win: AppWindow, coopCompanyId: string): Way {
  const steps = () =>
    [
      ['区域', newWorkScopegetArea_URL, '', 'areaId', 'areaName'],
      [t('ID_COMPANY'), newWorkScopegetLineCompany_URL, 'areaId', 'lineCompanyId', 'lineCompanyName'],
      ['项目', newWorkScopegetProjectList_URL, 'lineCompanyId', 'projectId', 'projectName'],
      [t('ID_PHASE'), newWorkScopegetItemList_URL, 'projectId', 'itemId', 'itemName'],
      [t('ID_BUILDING_Second'), getProjectItemFloor_URL, 'itemId', 'floorId', 'floorName'],
    ] as const
  return path => {
    const [name, url, above, idField, nameField] = steps()[path.length]!
    const asked = { coopCompanyId, ...(above && { [above]: path.at(-1)?.id }) }
    const isLast = path.length === 4
    return {
      name,
      read: () => ask(win, url, asked, isLast ? 'floorList' : 'data', idField, nameField),
      ...(isLast && { empty: '当前项目分期下没有楼栋数据！', toast: 1500 }),
    }
  }
}

// --- Approver ------------------------------------------------------------------------------------------------------------

/** A company that works in a stage, and one of its people who approve registrations. */
export function companyWay(win: AppWindow, stageId: string): Way {
  return ([company, approver]) => {
    if (!company)
      return {
        name: '单位',
        read: () => ask(win, getCompanyList_URL, { itemId: stageId }, 'list', 'companyId', 'companyName'),
        empty: t('ID_NO_PARTNE_IN_THIS_PHASE'),
        toast: 2000,
      }
    if (!approver) return approversOf(win, company.id)
  }
}

/** @param withAccounts shows them behind the names */
export function approverWay(win: AppWindow, companyId: string, withAccounts = false): Way {
  const level = { ...approversOf(win, companyId), anew: true }
  const named = async () => (await level.read())?.map(({ id, name }) => ({ id, name: `${name}(${id})` }))
  return ([approver]) => {
    if (!approver) return withAccounts ? { ...level, name: '请选择审批人', read: named } : level
  }
}

/** Those of a partner company who approve registrations. */
export function approversOf(win: AppWindow, companyId: string): Level {
  return {
    name: '注册审批人',
    read: () => ask(win, getZcsprList_URL, { companyId }, 'zcsprList', 'loginName', 'name'),
    empty: '请在栎工工程管理平台-合同管理中设置注册审批人！',
  }
}

// --- Role and post -------------------------------------------------------------------------------------------------------

export interface Post {
  roleId: string
  roleName: string
  managementId: string
  managementName: string
}

export interface Position extends Post {
  /** "JL", "SGF" or "QT". */
  stationRole: string
  /** As people read it: "施工方-" with the company that builds. */
  dependentName: string
  /** The company that builds; empty for everybody else. */
  relatedDependentId: string
}

/** Supervision, contractor with the company that builds, or other; then the post. */
export function positionWay(
  win: AppWindow,
  company: string,
  names: { other: string; posts: string } = { other: t('ID_OTHER'), posts: t('ID_JOBS') },
): Way {
  return ([station, ...below]) => {
    if (!station) {
      const stations = { JL: '监理', SGF: '施工方', QT: names.other }
      return { name: t('ID_POSITION'), read: async () => Object.entries(stations).map(([id, name]) => ({ id, name })) }
    }
    const nothing = { empty: t('ID_NO_POSITION_IN_THIS_CATEGORY'), toast: 2000 }
    if (station.id === 'SGF' && !below.shift())
      return {
        name: t('ID_COMPANY'),
        read: () => ask(win, getRelatedList_URL, {}, 'relatedList', 'id', 'name'),
        ...nothing,
      }
    if (!below[0]) return { name: names.posts, read: () => postChoices(win, company, station.id), ...nothing }
  }
}

async function postChoices(win: AppWindow, company: string, groupCode: string): Promise<Choice[] | undefined> {
  const posts = await readPosts(win, company, groupCode)
  return posts?.map(({ roleId, roleName, managementId, managementName }) => {
    return { id: `${roleId}/${managementId}`, name: roleName, post: { roleId, roleName, managementId, managementName } }
  })
}

/** @param groupCode "JL" supervision, "SGF" contractor, "QT" other */
export async function readPosts(win: AppWindow, company: string, groupCode: string): Promise<Post[] | undefined> {
  const asked = { company, groupType: 'YFSDLFZ', groupCode }
  const { ok, reply } = await win.post_default<{ data?: string }>(get_roles_URL, asked, inSight)
  return ok ? postsIn(reply.data) : undefined
}

/** The list comes as text within the reply. */
function postsIn(text = ''): Post[] {
  try {
    return (readReply(text) as { data?: Post[] } | null)?.data ?? []
  } catch {
    return []
  }
}

/** What was chosen at the end of `positionWay`. */
export function positionOf(path: readonly Choice[]): Position {
  const [station, builder] = path as [Choice, Choice]
  const { post } = path.at(-1)!
  const isContractor = station.id === 'SGF'
  return {
    ...post!,
    stationRole: station.id,
    dependentName: isContractor ? `施工方-${builder.name.trim()}` : station.name,
    relatedDependentId: isContractor ? builder.id : '',
  }
}

// --- Requests ------------------------------------------------------------------------------------------------------------

/** The list says itself that it is loading. */
const inSight = { noToast: true }

/** @param list names the list in the reply; `id` and `name` are fields of its entries */
export async function ask(
  win: AppWindow,
  url: string,
  fields: RequestFields,
  list: string,
  id: string,
  name: string,
): Promise<Choice[] | undefined> {
  const { ok, reply } = await win.post_default<Record<string, Record<string, string>[]>>(url, fields, inSight)
  return ok ? choices(reply[list], id, name) : undefined
}

/** Some ids are numbers, and are compared with texts. */
function choices(rows: object[] | undefined, id: string, name: string): Choice[] {
  const text = (value: unknown) => String(value ?? '')
  return (listProcess(rows) as Record<string, unknown>[]).map(row => ({ id: text(row[id]), name: text(row[name]) }))
}
