import { beforeEach, expect, test } from 'vitest'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import { later } from '@/platform/window/later'
import { addPages } from '@/platform/window/pages'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { inOwnProject } from '@/platform/window/projectView'
import { frontWindow, openWindow, stack } from '@/platform/window/stack'
import { changeRecord, getRecord, getText, setRecord, setText } from '@/platform/store'
import { sealEnvelope } from '../server/requestFields'
import { startApplication } from '../window/application'
import { switchProject } from './projects'
import { visitProject } from './visitProject'

const page = async () => ({ default: {} })
addPages({ main: { load: page, root: true, keep: true }, list: page, form: page })
startApplication(() => {})

const projects = ['P1', 'P2', 'P3'].map(id => ({
  ...{ projectId: id, projectName: `name ${id}`, roleCode: `role ${id}`, roleName: 'role' },
  ...{ officeCode: `office ${id}`, projectOfficeCode: '' },
})) as ProjectRecord[]

const settled = () => new Promise<void>(resolve => later(() => later(resolve)))
const stored = () => [localStorage.getItem('currentProId'), localStorage.getItem('roomId')]
const shown = () => [getText('currentProId'), getRecord('userInfo')!.roleCode, sealEnvelope().officeCode]

function open(projectId: string): PlatformWindow {
  visitProject(projectId, () => openWindow('form'))
  return frontWindow()!
}

beforeEach(async () => {
  for (const window of stack.value) window.close()
  await settled()
  localStorage.clear()
  setRecord('userInfo', { account: 'sgy', isKeldo: '0' } as UserRecord)
  setRecord('projectList', projects)
  openWindow('main')
  switchProject(projects[0]!)
  setText('roomId', 'R1')
  await settled()
})

test('work of another project has its role and its own choices, and leaves those of the user alone', async () => {
  const form = open('P2')
  expect(shown()).toEqual(['P2', 'role P2', 'office P2'])
  expect(getText('roomId')).toBe('')
  setText('roomId', 'R2')
  changeRecord('userInfo', { photo: 'face.jpg' })
  expect(stored()).toEqual(['P1', 'R1'])

  // What opens from there belongs there, too; from its list the user may go on to any other.
  openWindow('list')
  expect(getText('roomId')).toBe('R2')
  const other = open('P3')
  expect(shown()).toEqual(['P3', 'role P3', 'office P3'])
  other.close()
  open('P9')
  expect([shown()[0], getText('currentProName')]).toEqual(['P9', ''])
  open('P1')
  expect([...shown(), getText('roomId')]).toEqual(['P1', 'role P1', 'office P1', 'R1'])

  for (const window of [form, ...stack.value.slice(1)]) window.close()
  await settled()
  expect(getRecord('userInfo')).toMatchObject({ roleCode: 'role P1', officeCode: 'office P1', photo: 'face.jpg' })
})

test('what is open stays in its project when the user goes on to another, whenever its code runs', async () => {
  const form = open('P1')
  const main = stack.value[0]!
  const seen: string[] = []
  const see = (name: string) => () => void seen.push(`${name} ${getText('currentProId')}`)
  for (const window of [main, form]) window.subscribe('refashProjectName', see(`${window.name} hears`))
  switchProject(projects[1]!)
  expect([shown()[0], ...stored()]).toEqual(['P1', 'P2', null])

  inOwnProject(() => openWindow('list'))
  expect(shown()[0]).toBe('P2')
  form.after(0, see('timer'))
  void form.whileOpen(Promise.resolve()).then(see('answer'))
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(seen).toEqual(['main hears P2', 'form hears P1', 'timer P1'])
  frontWindow()!.close()
  await settled()
  expect(seen.at(-1)).toBe('answer P1')
})
