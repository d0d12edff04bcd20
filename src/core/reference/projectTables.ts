// Which tables a project's reference data fills, and where their columns come from.

import type { TableName } from '@/contract/tables'
import { listProcess } from '../values/values'
import type { Fields, Sources } from './replaceRows'

/** What `dataInProject` sends; fields of the lists are named by the tables below. */
export interface ProjectReply extends Record<string, unknown> {
  /** Its first entry describes the project. */
  projectData: { projectId: string; itemData: Fields[] }[]
  room: { picList: Fields[]; roomList: Fields[] }
}

interface ProjectTable {
  table: TableName
  records: (reply: ProjectReply) => Fields[]
  sources?: Sources
  /** Shown while the rows are made. */
  toast?: string
}

/** Where the server names a place in small letters. */
const areaOfStage: Sources = { projectitemId: 'projectitem' }

export const projectTables: ProjectTable[] = [
  {
    table: 'houseTypeInfo',
    records: reply => listProcess(reply.room?.picList),
    sources: { md5Str: 'md5' },
    toast: '户型数据同步中...',
  },
  {
    table: 'apartmentRenderInfo',
    records: zonedDrawings,
    sources: {
      md5Str: drawing => `${drawing.md5}_${drawing.id}`,
      picUrl: 'attrfileaddress',
      picId: 'id',
      param: () => '',
    },
    toast: '户型图数据同步中...',
  },
  { table: 'zoneRenderInfo', records: zones, sources: { param: () => '' } },
  { table: 'hotSpotsInfo', records: hotSpots, sources: { param: () => '' } },
  {
    table: 'roomInfo',
    records: reply => listProcess(reply.room?.roomList),
    sources: { flag: () => '0' },
    toast: '房间数据同步中...',
  },
  {
    table: 'correctiveUser',
    records: reply => listOf(reply.correctiveUser),
    sources: { id: user => `${user.floorId}${user.threeTypeId}` },
    toast: '人员数据同步中...',
  },
  {
    table: 'floorManager',
    records: reply => listOf(reply.floorManager),
    sources: { id: manager => `${manager.account}${manager.floorId}` },
    toast: '问题处理人数据同步中...',
  },
  { table: 'projectPersonData', records: reply => listOf(reply.projectPersonData) },
  {
    table: 'projectFloorData',
    records: reply => listOf(reply.projectLayer),
    sources: { ...areaOfStage, floorId: 'layerid', projecBuildid: 'projectitemfloorid' },
    toast: '楼层数据同步中...',
  },
  { table: 'projectFloorDXJX', records: reply => listOf(reply.projectFloorDXJX) },
  {
    table: 'projectPileData',
    records: reply => listOf(reply.projectPile),
    sources: { ...areaOfStage, pileId: 'pileid', name: 'pilename' },
    toast: '桩基数据同步中...',
  },
  {
    table: 'projectBasementData',
    records: reply => listOf(reply.projectBaseInfo),
    sources: { ...areaOfStage, basementId: 'baseinfoid', floorName: 'layerid', name: 'areaname' },
    toast: '地下室数据同步中...',
  },
  {
    table: 'projectAreaData',
    records: reply => listOf(reply.projectSeaArea),
    sources: { ...areaOfStage, areaId: 'seaareaid', name: 'areaname' },
    toast: '项目数据同步中...',
  },
  {
    table: 'externalWallsData',
    records: reply => listOf(reply.projectFace),
    sources: { ...areaOfStage, wallId: 'faceid', buildId: 'floorid', name: 'facename' },
    toast: '外立面数据同步中...',
  },
  {
    table: 'sitePlanData',
    records: reply => listOf(reply.projectPhoto),
    // In this list the server calls the stage "proid".
    sources: { projectitemId: 'proid' },
    toast: '总平面图数据同步中...',
  },
]

function listOf(list: unknown): Fields[] {
  return listProcess(list as Fields[] | undefined)
}

function zonedDrawings(reply: ProjectReply): Fields[] {
  return listOf(reply.apartmentRenderingsList)
}

function zones(reply: ProjectReply): Fields[] {
  return zonedDrawings(reply).flatMap(({ projectItemId, precinctsList }) =>
    listOf(precinctsList).map(zone => ({ ...zone, projectItemId })),
  )
}

function hotSpots(reply: ProjectReply): Fields[] {
  return zones(reply).flatMap(({ projectItemId, name, thermalRegionList }) =>
    listOf(thermalRegionList).map(spot => ({ ...spot, projectItemId, precinctsName: name })),
  )
}
