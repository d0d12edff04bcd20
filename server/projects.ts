// The projects of the sample, and who works in them in which role. Every name is invented.

import { staffOnSite, type Person } from './people'

export interface SampleProject {
  projectId: string
  projectName: string
  companyId: string
  companyname: string
  areaId: string
  areaName: string
  /** LX002 housing, LX007 logistics, ... */
  projectType: string
  /** Accounts of people who have the project; so do those who answer for buildings there. */
  people: string[]
  /** Where somebody's role in the project isn't their usual one. */
  roles?: Record<string, { roleCode: string; roleName: string }>
}

const all = ['jt', 'qy', 'zjl', 'gcs', 'xmb', 'cb', 'sgy', 'sgy2', 'zj', 'jly', 'jlgcs', 'gys']
const shanghai = { areaId: '9', areaName: '上海区域' }
const south = { areaId: '10', areaName: '南方区域' }

export const projects: SampleProject[] = [
  // The one to try things in: two stages, several buildings, drawings of every kind.
  {
    projectId: 'P001',
    projectName: '云栖花园',
    companyId: 'KD01',
    companyname: '东江公司',
    ...shanghai,
    projectType: 'LX002',
    people: [...all, 'one', 'cbbjl', 'zjs', 'aqzg', 'ngfzr', ...staffOnSite],
  },
  {
    projectId: 'P002',
    projectName: '临港物流园',
    companyId: 'KD01',
    companyname: '东江公司',
    ...shanghai,
    projectType: 'LX007',
    people: all,
    roles: { sgy: { roleCode: 'JSFZR', roleName: '技术负责人' } },
  },
  {
    projectId: 'P003',
    projectName: '维港居',
    companyId: 'HK01',
    companyname: '香港公司',
    ...south,
    projectType: 'LX002',
    people: ['jt', 'hk', 'sgy', 'jly', 'dt', 'jd'],
    // One site manager for each of the two roles by which problem forms look for one.
    roles: { jd: { roleCode: 'HKXCXMJL', roleName: '香港现场项目经理' } },
  },
  // No stage of it is published yet.
  {
    projectId: 'P004',
    projectName: '望江台',
    companyId: 'KD01',
    companyname: '东江公司',
    ...shanghai,
    projectType: 'LX002',
    people: all,
  },
  // 30,000 rooms.
  {
    projectId: 'P005',
    projectName: '千帆新城',
    companyId: 'KD02',
    companyname: '西岭公司',
    ...south,
    projectType: 'LX002',
    people: all,
  },
  // Another company with the same name.
  {
    projectId: 'P006',
    projectName: '松间里',
    companyId: 'KD03',
    companyname: '西岭公司',
    ...south,
    projectType: 'LX001',
    people: all,
  },
]

/** Somebody's role in a project, and the office codes that go with it. */
export function roleIn({ projectId, roles }: SampleProject, { account, ...person }: Person) {
  return {
    roleCode: person.roleCode,
    roleName: person.roleName,
    ...roles?.[account],
    officeCode: `${person.officeCode}-${projectId}`,
    projectOfficeCode: `${person.projectOfficeCode}-${projectId}`,
  }
}
