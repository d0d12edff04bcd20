// Who works in a project, and the team groups of partner companies.

import { authoritiesOf, buildingNames, placeOf } from '../authorities'
import { Refusal, type Operations } from '../operation'
import { contactOf, peopleOf, type PersonInProject } from '../projectPeople'
import { projects } from '../projects'
import type { World } from '../world'

/**
 * Answers who works in a project, which duties a person has and who belongs to which team group.
 * People and duties are looked up in the world for each request, while the teams are a fixed table
 * that holds accounts only. These accounts are matched with the people of the team's project when
 * members are listed, so somebody who isn't in the project is missing from the answer though still
 * in the table.
 */
interface Team {
  id: string
  groupName: string
  groupInitial: string
  groupInitialAll: string
  projectId: string
  leaders: string[]
  members: string[]
}

const teams: Team[] = [
  ['T01', '钢筋一班', 'GJYB', 'gangjinyiban', 'P001', ['sgy'], ['one', 'sgy2']],
  ['T02', '木工班', 'MGB', 'mugongban', 'P001', ['one', 'sgy2'], ['sgy']],
  ['T03', '防水班', 'FSB', 'fangshuiban', 'P001', [], ['sgy2']],
  ['T04', '铺装班', 'PZB', 'puzhuangban', 'P002', ['sgy2'], ['sgy']],
  // Whoever belonged to it has left the project.
  ['T06', '油漆班', 'YQB', 'youqiban', 'P003', [], ['sgy2']],
  ['T05', '电工班', 'DGB', 'diangongban', 'P001', ['dg'], ['dg2', 'dg3', 'jd']],
].map(([id, groupName, groupInitial, groupInitialAll, projectId, leaders, members]) => {
  // The rows mix texts and arrays, so the compiler can't tell the columns apart and the cast is
  // needed. It also means that a row in the wrong order goes unnoticed.
  return { id, groupName, groupInitial, groupInitialAll, projectId, leaders, members } as Team
})

/** By `showUserType`: who rectifies problems, and who checks them. */
const kinds: Record<string, RegExp> = {
  1: /^(SGY|JSFZR|GYS|JFGCS|HKJFGCS)$/,
  2: /^(ZJ|JLY|JLGCS|JFGCS|HKJFGCS|XMBJL)$/,
}

/** With `fixPersonFlag`: site managers do so, too. */
const rectifiers = /^(SGY|JSFZR|GYS|JFGCS|HKJFGCS|XCXMJL|HKXCXMJL)$/

export default {
  /** The fields are named in two ways, and the request says which. With a `floorId` come those who handle that building. */
  'users/queryList': ({ world, body }) => {
    const project = projects.find(({ projectId }) => projectId === body.projectId)
    const text = String(body.userName ?? '')
    // All conditions must hold, but one whose field is missing lets everybody pass: the empty text
    // is part of any name, and an unknown `showUserType` finds no pattern. Role codes must match
    // as a whole; `JLY` passes for type 2 and not for type 1.
    const found = (project ? peopleOf(world, project) : []).filter(
      ({ account, userName, roleName, companyName, roleCode }) =>
        [userName, roleName, companyName].some(value => value.includes(text)) &&
        (kinds[body.showUserType]?.test(roleCode) ?? true) &&
        (String(body.fixPersonFlag) !== 'true' || rectifiers.test(roleCode)) &&
        (!body.floorId || authoritiesOf(world).coversBuilding(account, body.floorId)),
    )
    // Compared as text, so that `true` and `'true'` mean the same.
    return { userList: String(body.allUserInProject) === 'true' ? found.map(contactOf) : found }
  },

  'users/getRailListForAccount': ({ world, body }) => {
    const person = world.people.find(({ account }) => account === body.account)
    if (!person) throw new Refusal('未找到该用户')
    const { account, photo, userName, companyName, mobile, isKeldo } = person
    // The company of such a person may be a project's company or an area, so the id is compared
    // with both. If no project matches, `area` is undefined.
    const area =
      isKeldo === '1'
        ? projects.find(({ companyId, areaId }) => [companyId, areaId].includes(person.companyId))?.areaName
        : ''
    return { photo, userName, companyName, mobile, area, userList: dutiesOf(world, account) }
  },

  /** `info` is a project. */
  'teamGroup/listTeamGroupsByInfo': ({ world, body }) => ({
    list: teams
      .filter(({ projectId }) => projectId === body.info)
      .map(team => ({ id: team.id, groupName: team.groupName, user: membersOf(world, team) })),
  }),

  'teamGroup/listTeamGroupsByUserInfo': ({ person }) => ({
    list: teams
      .filter(({ leaders, members }) => [...leaders, ...members].includes(person.account))
      .map(({ id, groupName, groupInitial, groupInitialAll }) => ({ id, groupName, groupInitial, groupInitialAll })),
  }),

  'teamGroup/listTeamGroupUserInfos': ({ world, body }) => {
    const team = teams.find(({ id }) => id === body.teamGroupId)
    return { list: team ? membersOf(world, team) : [] }
  },
} satisfies Operations

/**
 * Gives one row for each authority and doesn't merge those in the same project.
 */
function dutiesOf(world: World, account: string) {
  return authoritiesOf(world)
    .of(account)
    .map(authority => {
      const { project, stage } = placeOf(authority)
      return {
        projectInfoId: project.projectId,
        projectName: project.projectName,
        itemName: stage.itemName,
        workingRangeName: buildingNames(authority, authority.workingRange).join(','),
        managementName: authority.managementName,
      }
    })
}

/**
 * Leaders come first. An account without a match among the project's people adds nothing, so T06
 * lists nobody once `sgy2` has left P003. The team's `projectId` must exist in `projects`.
 */
function membersOf(world: World, { projectId, leaders, members }: Team) {
  const people = peopleOf(
    world,
    projects.find(project => project.projectId === projectId)!,
  )
  return [...leaders, ...members]
    .flatMap(account => people.filter(person => person.account === account))
    .map(person => memberOf(person, leaders.includes(person.account)))
}

/**
 * Takes the fields from `contactOf`, so the spellings `companyname` and `rolename` are translated
 * here. The account fills both `loginName` and `userId`.
 */
function memberOf(person: PersonInProject, leads: boolean) {
  const { account, companyname, userInitial, userInitialAll, ...contact } = contactOf(person)
  return {
    loginName: account,
    userId: account,
    name: contact.name,
    roleName: contact.rolename,
    mobile: contact.mobile,
    photo: contact.photo,
    flag: contact.flag,
    companyName: companyname,
    userInitial,
    userInitialAll,
    leaderFlag: leads ? '1' : '0',
  }
}
