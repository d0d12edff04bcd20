import { expect, test, vi } from 'vitest'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import { getRecord, getText, setRecord } from '@/platform/store'
import { application, startApplication } from '../window/application'
import { fetchProjects } from './fetchProjects'
import { checkProjectData, setCurrentProject, switchProject } from './projects'

test.each([
  ['a contractor', { isKeldo: '0' }, 'JSFZR', {}, 'JSFZR'],
  ['somebody who becomes a senior there', { isKeldo: '0' }, 'ZJL', {}, 'SGY'],
  ["Keldo's own staff", { isKeldo: '1' }, 'JFGCS', {}, 'SGY'],
  ["Keldo's own staff with the first project", { isKeldo: '1' }, 'JFGCS', { everybody: true }, 'JFGCS'],
])('the record of %s after a switch', (_who, user, roleCode, options, expected) => {
  setRecord('userInfo', { ...user, roleCode: 'SGY', officeCode: 'OC1' } as UserRecord)
  const project = { projectId: 'P2', projectName: '临港物流园', roleCode, roleName: '角色', officeCode: 'OC2' }
  switchProject(project as ProjectRecord, options)
  expect([getText('currentProId'), getText('currentRoleCode')]).toEqual(['P2', roleCode])
  expect(getRecord('userInfo')).toMatchObject({ roleCode: expected, officeCode: expected === 'SGY' ? 'OC1' : 'OC2' })

  switchProject({ ...project, projectId: 'P3', roleName: '' } as ProjectRecord, options)
  expect([getText('currentProId'), getText('currentRoleCode')]).toEqual(['P3', roleCode])
})

test('data that is missing, empty or there', () => {
  setRecord('projectInfo_P1', [{ itemId: 'S1', itemName: '一期', status: 1, floorData: [] }])
  setRecord('projectInfo_P2', [])
  expect(['P1', 'P2', 'P3', ''].map(checkProjectData)).toEqual(['there', 'empty', 'missing', 'missing'])
})

test('the first project becomes current, unless the user has chosen another while the list was on its way', async () => {
  startApplication(() => {})
  const list = ['P1', 'P2'].map(projectId => ({ projectId, projectName: projectId }))
  vi.stubGlobal('fetch', async () => Response.json({ result: '200', list }))
  setCurrentProject(list[1]!)
  await fetchProjects(application)
  expect(getText('currentProId')).toBe('P1')

  const coming = fetchProjects(application)
  setCurrentProject(list[1]!)
  await coming
  expect([getText('currentProId'), getRecord('projectList')]).toMatchObject(['P2', list])
})
