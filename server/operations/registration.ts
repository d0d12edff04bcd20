// How partners' people get an account, and a new password. What they choose from is open to everybody.

import { Refusal, open, type Operations } from '../operation'
import type { Person } from '../people'
import { placesOf } from '../places'
import { posts } from '../posts'
import { peopleOf } from '../projectPeople'
import { projects } from '../projects'
import { registrationsOf } from '../registrations'

export default {
  /** With `isRegister` "1" for a new account, otherwise for a new password. */
  'register/sendCode': open(({ world, body }) => {
    const registrations = registrationsOf(world)
    if (body.isRegister === '1') registrations.refuseAccount(body.mobileNum)
    return { desc: `验证码已发送：${registrations.sendCode(body.mobileNum)}` }
  }),
  'register/isRegistInfoRepeat': open(({ world, body }) => registrationsOf(world).check(body)),
  'register/submit': open(({ world, body }) => registrationsOf(world).submit(body)),

  'pwd/findBack': open(({ world, body }) => {
    registrationsOf(world).checkCode(body.mobile, body.code)
    const person = world.findPerson(String(body.mobile).trim())
    if (!person) throw new Refusal('该手机号尚未注册')
    person.password = String(body.newPwd)
  }),

  'register/getLineCompany': open(() => ({
    companyList: unique(
      projects.map(({ areaId, areaName, companyId, companyname }) => {
        return { areaId, areaName, companyId, companyName: companyname }
      }),
    ),
  })),
  'register/getProjectList': open(({ body }) => ({
    projectList: projects
      .filter(({ companyId }) => companyId === body.companyId)
      .map(({ projectId, projectName }) => ({ projectId, projectName })),
  })),
  'register/getItemList': open(({ body }) => ({
    itemList: placesOf(body.projectId).stages.map(({ itemId, itemName }) => ({ itemId, itemName })),
  })),

  /** The partners of a stage: there are none before it is published. */
  'register/getCompanyList': open(({ world, body }) => {
    const project = projects.find(({ projectId }) => String(body.itemId).startsWith(projectId))
    const stage = project && placesOf(project.projectId).stages.find(({ itemId }) => itemId === body.itemId)
    const partners = stage?.status === 1 ? peopleOf(world, project!).filter(({ isKeldo }) => isKeldo === '0') : []
    return { list: unique(partners.map(({ companyId, companyName }) => ({ companyId, companyName }))) }
  }),
  'register/getRelatedList': open(({ world }) => ({
    relatedList: unique(
      world.people.filter(isContractor).map(({ companyId, companyName }) => ({ id: companyId, name: companyName })),
    ),
  })),

  'NoticeMessage/getZcsprList': open(({ world, body }) => ({
    zcsprList: world.people
      .filter(({ companyId, zcsprFlag }) => companyId === body.companyId && zcsprFlag === '1')
      .map(({ account, userName }) => ({ loginName: account, name: userName })),
  })),

  /** The list comes as text. */
  'management/findoffice': open(({ body }) => {
    const data = posts.filter(({ group }) => group === body.groupCode).map(({ group, ...post }) => post)
    return { data: JSON.stringify({ data }) }
  }),
} satisfies Operations

function isContractor({ roleGroupList }: Person): boolean {
  return roleGroupList[0]![0] === 'SGF'
}

function unique<Row extends object>(rows: Row[]): Row[] {
  return [...new Map(rows.map(row => [JSON.stringify(row), row])).values()]
}
