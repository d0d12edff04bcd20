import { beforeEach, expect, test, vi } from 'vitest'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import { getRecord, setRecord } from '@/platform/store'
import { hostNews } from '@/platform/window/toast'
import { application, startApplication } from '../window/application'
import { SQLite_exeSql, SQLite_selSql } from '../storage/database'
import { downloadProject, downloadState } from './downloadQueue'
import { projectDataSynchronous } from './projectDownload'

startApplication(() => {})

let reply: Record<string, unknown>
let refused: string
let delayed: Promise<void> | undefined
let asked: string
vi.stubGlobal('fetch', async (url: string) => {
  asked += url
  if (refused && url.includes(refused)) return Response.json({ result: '500', desc: '系统正在结算' })
  await delayed
  if (url.includes('queryList')) return Response.json({ result: '200', userList: [{ account: 'jly', name: '周监理' }] })
  return Response.json({ result: '200', ...(url.includes('dataInProject') && reply) })
})

const download = (projectId: string) =>
  projectDataSynchronous({ projectId, projectName: projectId } as ProjectRecord, application)
const rows = (table: string, projectId = 'P1') => SQLite_selSql(`SELECT * FROM ${table} WHERE proId = ?`, [projectId])
const stage = (itemId: string, status: number | string) => ({ itemId, itemName: itemId, status, floorData: [] })

beforeEach(() => {
  refused = asked = ''
  setRecord('userInfo', { account: 'sgy' } as UserRecord)
  vi.spyOn(console, 'error').mockReturnValue()
  reply = {
    projectData: [{ projectId: 'P1', itemData: [stage('S1', '1'), stage('S2', 0)] }],
    room: { picList: [{ md5: 'd1', picUrl: '/d1.png' }], roomList: [{ roomId: 'R1', roomName: '101', md5: null }] },
    projectPhoto: [{ id: 'T1', proid: 'S1', photoName: '总平面图' }],
  }
})

test('columns are filled from the fields that the server means by other names', async () => {
  Object.assign(reply, {
    projectPhoto: [{ id: 'T1', proid: 'S1', sort: 1 }],
    projectBaseInfo: [{ baseinfoid: 'D1', projectitem: 'S1', layerid: '地下一层', areaname: 'A 区' }],
    projectLayer: [{ layerid: 'L1', projectitem: 'S1', projectitemfloorid: 'B1', layername: '1层', sort: 1 }],
    projectFace: [{ faceid: 'W1', projectitem: 'S1', floorid: 'B1', facename: '南立面' }],
    floorManager: [{ account: 'sgy', floorId: 'B1' }],
    apartmentRenderingsList: [
      {
        id: 'HX1',
        md5: 'd2',
        attrfileaddress: '/d2.png',
        projectItemId: 'S1',
        precinctsList: [{ id: 'Z1', name: '客厅', thermalRegionList: [{ id: 'H1', type: 1, precinctsId: 'Z1' }] }],
      },
    ],
  })
  expect(await download('P1')).toBe(true)
  expect(getRecord('projectInfo_P1')).toEqual([stage('S1', '1')])
  expect(await rows('roomInfo')).toMatchObject([{ roomId: 'R1', md5: 'null', unitId: 'undefined', flag: '0' }])
  expect(await rows('sitePlanData')).toMatchObject([{ id: 'T1', projectitemId: 'S1', proId: 'P1', sort: '1' }])
  expect(await rows('projectBasementData')).toMatchObject([{ basementId: 'D1', floorName: '地下一层', name: 'A 区' }])
  expect(await rows('projectFloorData')).toMatchObject([{ floorId: 'L1', projecBuildid: 'B1', projectitemId: 'S1' }])
  expect(await rows('externalWallsData')).toMatchObject([{ wallId: 'W1', buildId: 'B1', name: '南立面' }])
  expect(await rows('floorManager')).toMatchObject([{ id: 'sgyB1' }])
  expect(await rows('apartmentRenderInfo')).toMatchObject([{ md5Str: 'd2_HX1', picId: 'HX1', picUrl: '/d2.png' }])
  expect(await rows('hotSpotsInfo')).toMatchObject([{ precinctsName: '客厅', projectItemId: 'S1', type: '1' }])
})

test('an update that fails at its last table keeps the project as it was', async () => {
  await download('P1')
  const before = [getRecord('projectInfo_P1'), await rows('roomInfo')]
  await SQLite_exeSql('ALTER TABLE sitePlanData RENAME TO sitePlans')
  await SQLite_exeSql('CREATE TABLE sitePlanData (proId text)')

  reply.room = { picList: [], roomList: [{ roomId: 'R2', roomName: '102' }] }
  reply.projectData = [{ projectId: 'P1', itemData: [] }]
  expect(await download('P1')).toBe(false)
  expect([getRecord('projectInfo_P1'), await rows('roomInfo')]).toEqual(before)

  await SQLite_exeSql('DROP TABLE sitePlanData')
  expect(await download('P1')).toBe(true)
  expect([getRecord('projectInfo_P1'), await rows('roomInfo')]).toMatchObject([[], [{ roomId: 'R2' }]])
})

test('what could not be fetched beside the project is the last word, and the project is there all the same', async () => {
  refused = 'getNewRelPlanNodeType'
  expect(await download('P1')).toBe(false)
  expect(hostNews.value?.text).toBe('P1：部分数据未能下载，请重试')
  expect(await rows('roomInfo')).toHaveLength(1)
})

test('a reply that describes no project is told as a failure', async () => {
  reply.projectData = null
  expect(await download('P4')).toBe(false)
  expect(hostNews.value?.text).toBe('P4：部分数据未能下载，请重试')
})

test('a drawing that two projects share stays with one when the other gives it up', async () => {
  await download('P1')
  await download('P2')
  reply.room = { picList: [], roomList: [] }
  await download('P2')
  expect([await rows('houseTypeInfo'), await rows('houseTypeInfo', 'P2')]).toMatchObject([[{ md5Str: 'd1' }], []])
})

test("the next user's project doesn't wait for that of the former one, of which nothing is kept or told", async () => {
  let answer = () => {}
  delayed = new Promise(resolve => (answer = resolve))
  const project = (projectId: string) => ({ projectId, projectName: projectId }) as ProjectRecord
  const former = [project('P3'), project('P5')].map(each => downloadProject(each, application))
  await vi.waitFor(() => expect(asked).toContain('dataInProject'))
  delayed = undefined
  setRecord('userInfo', { account: 'gcs' } as UserRecord)
  expect(downloadState('P5')).toBeUndefined()
  await downloadProject(project('P5'), application)
  expect([downloadState('P5'), getRecord('projectInfo_P5')]).toEqual(['done', [stage('S1', '1')]])

  hostNews.value = undefined
  answer()
  await Promise.all(former)
  expect([getRecord('projectInfo_P3'), await rows('roomInfo', 'P3')]).toEqual([undefined, []])
  expect(await rows('projectPersonDataNew', 'P3')).toEqual([])
  expect([downloadState('P5'), hostNews.value]).toEqual(['done', undefined])
})
