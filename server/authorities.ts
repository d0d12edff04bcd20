// Who answers for which buildings of which stage, in which post.

import { placesOf } from './places'
import { projects } from './projects'
import { part } from './world'

export interface Authority {
  account: string
  projectId: string
  projectItemId: string
  /** Ids of buildings. */
  workingRange: string[]
  managementName: string
}

class Authorities {
  readonly list = seeds.map(([account, projectId, stage, buildings, managementName]): Authority => {
    const { itemId, floorData } = placesOf(projectId).stages[stage]!
    const workingRange = floorData.slice(0, buildings).map(({ floorId }) => floorId)
    return { account, projectId, projectItemId: itemId, workingRange, managementName }
  })

  /** As the person card lists them. */
  of(account: string) {
    return this.list
      .filter(authority => authority.account === account)
      .map(({ projectId, projectItemId, workingRange, managementName }) => {
        const { itemName, floorData } = placesOf(projectId).stages.find(({ itemId }) => itemId === projectItemId)!
        const buildings = floorData.filter(({ floorId }) => workingRange.includes(floorId))
        return {
          projectInfoId: projectId,
          projectName: projects.find(project => project.projectId === projectId)!.projectName,
          itemName,
          workingRangeName: buildings.map(({ floorName }) => floorName).join(','),
          managementName,
        }
      })
  }
}

export const authoritiesOf = part(() => new Authorities())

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
  ['jly', 'P001', 0, 3, '土建监理员'],
  ['jly', 'P001', 1, 2, '土建监理员'],
  ['jly', 'P005', 0, 12, '安全监理员'],
  ['dg', 'P001', 0, 3, '电工班长'],
]
