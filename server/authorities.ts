// Who answers for which buildings of which stage, in which post. An approver of their company decides about every change:
//
//   const authorities = authoritiesOf(world)
//   authorities.give({ account: 'jly', projectId, projectItemId, workingRange, managementId, ... })

import type { Fields } from './operation'
import { placesOf } from './places'
import { posts } from './posts'
import { projects } from './projects'
import { part, type World } from './world'

/** Somebody has at most one in a stage. */
export interface Authority {
  account: string
  projectId: string
  projectItemId: string
  /** Ids of buildings. */
  workingRange: string[]
  /** "0" supervision, "1" contractor, "2" other. */
  stationRole: string
  /** The company that builds, of a contractor. */
  relatedDependentId: string
  roleId: string
  managementId: string
  managementName: string
}

class Authorities {
  private list: Authority[]

  constructor(private readonly world: World) {
    this.list = seeds.map(([account, projectId, stage, buildings, managementName]) => {
      const { itemId, floorData } = placesOf(projectId).stages[stage]!
      const post = posts.find(post => post.managementName === managementName)
      return {
        ...{ account, projectId, projectItemId: itemId, managementName },
        workingRange: floorData.slice(0, buildings).map(({ floorId }) => floorId),
        stationRole: stationRoleOf(post?.group),
        relatedDependentId: post?.group === 'SGF' ? world.findPerson(account)!.companyId : '',
        roleId: post?.roleId ?? '',
        managementId: post?.managementId ?? '',
      }
    })
  }

  of(account: string): Authority[] {
    return this.list.filter(authority => authority.account === account)
  }

  /** Whether the person handles what happens at a building. */
  coversBuilding(account: string, floorId: string): boolean {
    return this.of(account).some(({ workingRange }) => workingRange.includes(floorId))
  }

  /** In place of the one that the person had in this stage. */
  give(authority: Authority): void {
    this.take(authority)
    this.list.push(authority)
  }

  take({ account, projectItemId }: Pick<Authority, 'account' | 'projectItemId'>): void {
    this.list = this.list.filter(other => other.account !== account || other.projectItemId !== projectItemId)
  }

  /** Somebody else does the work of these from now on, beside their own. */
  handOver(authorities: readonly Authority[], account: string): void {
    for (const authority of authorities) {
      const own = this.of(account).find(({ projectItemId }) => projectItemId === authority.projectItemId)
      this.take(authority)
      const workingRange = [...new Set([...(own?.workingRange ?? []), ...authority.workingRange])]
      this.give({ ...(own ?? authority), account, workingRange })
    }
  }

  /** Somebody else answers for some of these buildings from now on. */
  release(account: string, stage: string, buildings: readonly string[]): void {
    const authority = this.of(account).find(({ projectItemId }) => projectItemId === stage)
    const left = authority?.workingRange.filter(id => !buildings.includes(id)) ?? []
    if (left.length > 0) this.give({ ...authority!, workingRange: left })
    else if (authority) this.take(authority)
  }

  /** With the names of everything, as the pages show it. */
  record({ account, workingRange, ...authority }: Authority): Fields {
    const { project, stage } = placeOf(authority)
    const { companyId, companyName } = this.world.findPerson(account)!
    const builder = this.world.people.find(person => person.companyId === authority.relatedDependentId)
    return {
      ...authority,
      areaId: project.areaId,
      lineCompanyId: project.companyId,
      lineCompanyName: project.companyname,
      coopCompanyId: companyId,
      coopCompanyName: companyName,
      projectItemName: `${project.projectName}>${stage.itemName}`,
      workingRange: workingRange.join(','),
      workingRangeName: buildingNames(authority, workingRange).join(','),
      dependentName: builder?.companyName ?? '',
    }
  }
}

export const authoritiesOf = part(world => new Authorities(world))

export function placeOf({ projectId, projectItemId }: Pick<Authority, 'projectId' | 'projectItemId'>) {
  return {
    project: projects.find(project => project.projectId === projectId)!,
    stage: placesOf(projectId).stages.find(({ itemId }) => itemId === projectItemId)!,
  }
}

export function buildingNames(place: Pick<Authority, 'projectId' | 'projectItemId'>, ids: readonly string[]): string[] {
  return placeOf(place)
    .stage.floorData.filter(({ floorId }) => ids.includes(floorId))
    .map(({ floorName }) => floorName)
}

/** Registrations name it by letters, authorities by a digit. */
export function stationRoleOf(group = ''): string {
  const position = ['JL', 'SGF', 'QT'].indexOf(group)
  return position < 0 ? '' : String(position)
}

/** Account, project, number of the stage, of how many buildings, post. */
const seeds: [string, string, number, number, string][] = [
  ['gcs', 'P001', 0, 3, '土建工程师'],
  ['gcs', 'P001', 1, 3, '土建工程师'],
  ['gcs', 'P002', 0, 1, '土建工程师'],
  ['xmb', 'P001', 0, 3, '项目部经理'],
  ['sgy', 'P001', 0, 2, '主体施工员'],
  ['sgy', 'P002', 0, 1, '技术负责人'],
  ['sgy2', 'P001', 1, 2, '装饰施工员'],
  ['zj', 'P001', 0, 3, '总监理工程师'],
  ['jly', 'P001', 0, 1, '土建监理员'],
  ['jly', 'P006', 0, 1, '土建监理员'],
  ['jl3', 'P001', 0, 3, '土建监理员'],
  ['jl4', 'P002', 0, 1, '土建监理员'],
  ['jl5', 'P002', 0, 2, '安全监理员'],
  ['jl5', 'P005', 1, 6, '安全监理员'],
  ['jlgcs', 'P005', 0, 12, '专业监理工程师'],
  ['dg', 'P001', 0, 3, '电工班长'],
  ['hk', 'P003', 0, 2, '土建工程师'],
  ['dt', 'P003', 0, 2, '现场项目经理'],
]
