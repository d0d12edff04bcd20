// How partners' people get an account, and a new password. What they choose from is open to everybody; an approver of
// their company decides.

import { authoritiesOf, placeOf } from '../authorities'
import { authorityChangesOf } from '../authorityChanges'
import { open, pageOf, Refusal, type Operations } from '../operation'
import type { Person } from '../people'
import { placesOf } from '../places'
import { postOf, posts } from '../posts'
import { peopleOf } from '../projectPeople'
import { projects } from '../projects'
import { registrationsOf } from '../registrations'
import { addSampleApplications } from '../sampleApplications'
import type { World } from '../world'

/**
 * Takes an applicant from the choice of company, project, stage and buildings through the code and
 * the form to the approver's decision. The operations wrapped in `open` serve people who have no
 * account yet or can't log in; the others work for the logged-in `person`. Applications live in
 * `registrationsOf(world)`, which both sides share: `register/submit` hands them in, and the
 * approver lists, reads and decides them there. The form keeps ids only, so names of stages,
 * companies and buildings are looked up again for each answer.
 */
export const seed = addSampleApplications

export default {
  /** With `isRegister` "1" for a new account, otherwise for a new password. */
  'register/sendCode': open(({ world, body }) => {
    const registrations = registrationsOf(world)
    // This check runs before the code is made, so a number that it refuses gets no code.
    if (body.isRegister === '1') registrations.refuseAccount(body.mobileNum)
    return { desc: `验证码已发送：${registrations.sendCode(body.mobileNum)}` }
  }),
  'register/isRegistInfoRepeat': open(({ world, body }) => registrationsOf(world).check(body)),
  'register/submit': open(({ world, body }) => registrationsOf(world).submit(body)),

  'pwd/findBack': open(({ world, body }) => {
    // The code is checked first, and only a throw stops what follows; the password must not be
    // touched before this line.
    registrationsOf(world).checkCode(body.mobile, body.code)
    // The mobile number doubles as the account, so the person is found by it once blanks around it
    // are gone.
    const person = world.findPerson(String(body.mobile).trim())
    if (!person) throw new Refusal('该手机号尚未注册')
    person.password = String(body.newPwd)
  }),

  'register/getLineCompany': open(() => ({
    companyList: unique(
      projects.map(({ areaId, areaName, companyId, companyname }) => {
        // Projects of one company give the same row several times, which `unique` reduces to one.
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

  'register/getCompanyList': open(({ world, body }) => {
    // An unknown or unpublished stage leaves `project` undefined, and the list is then empty.
    const { project } = publishedStage(body.itemId) ?? {}
    // Partners are those with `isKeldo` "0"; their companies, each once, are what an applicant can
    // choose from.
    const partners = project ? peopleOf(world, project).filter(({ isKeldo }) => isKeldo === '0') : []
    return { list: unique(partners.map(({ companyId, companyName }) => ({ companyId, companyName }))) }
  }),
  'register/getFloorList': open(({ body }) => {
    const buildings = publishedStage(body.itemId)?.stage.floorData ?? []
    return { floorList: buildings.map(({ floorId, floorName }) => ({ floorId, floorName })) }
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

  // What an approver decides.
  'register/registerApproveList': ({ world, person, body }) => {
    const own = registrationsOf(world).all.filter(({ approveUser }) => approveUser === person.account)
    // Without `approveStatus` the rows of every status stay. `reverse` turns round the array that
    // `filter` has just made, so the stored order isn't disturbed.
    const rows = own.filter(({ status }) => !body.approveStatus || status === body.approveStatus).reverse()
    return {
      list: pageOf(rows, body).map(({ id, name, status, createTime, projectId, itemId, coopCompanyId }) => {
        const projectItemName = nameOfStage(projectId, itemId)
        return { id, name, status, createTime, projectItemName, coopCompanyName: companyName(world, coopCompanyId) }
      }),
    }
  },

  'register/registerApproveDetail': ({ world, person, body }) => {
    const registration = registrationsOf(world).find(person, body.registerApproveId)
    // `pwd`, `approveUser` and `reason` are taken out so that spreading `application` doesn't send
    // them along. The other fields named here go out below under another name or in another form,
    // such as `workingRange`, which changes from ids to buildings with names.
    const { pwd, approveUser, reason, itemId, status, workingRange, mobileNum, ...application } = registration
    const { project, stage } = placeOf({ projectId: application.projectId, projectItemId: itemId })
    // An application whose post isn't found still gets an answer, with both names undefined.
    const { roleName, managementName } = postOf(application) ?? {}
    return {
      ...application,
      ...{ mobileNum, loginName: mobileNum, approveStatus: status },
      coopCompanyName: companyName(world, application.coopCompanyId),
      ...{ areaId: project.areaId, lineCompanyId: project.companyId, lineCompanyName: project.companyname },
      ...{ projectName: project.projectName, itemid: itemId, itemName: stage.itemName },
      workingRange: stage.floorData
        .filter(({ floorId }) => workingRange.includes(floorId))
        .map(({ floorId, floorName }) => ({ floorId, floorName })),
      relatedDependentName: companyName(world, application.relatedDependentId),
      ...{ roleName, managementName },
    }
  },

  /** With `registerMode` "2" a colleague's work goes to the applicant, whom an earlier decision may have let in. */
  'register/registerApprove': ({ world, person, body }) => {
    const registrations = registrationsOf(world)
    // Status "1" means that the applicant is already let in. Only then does `registerMode` "2"
    // lead straight to the handover; with an undecided application the same mode goes through
    // `decide`, which gets the whole body.
    const isLetIn = registrations.find(person, body.registerApproveId).status === '1'
    if (isLetIn && body.registerMode === '2') registrations.handOver(person, body.registerApproveId, body.handoverUser)
    else registrations.decide(person, body.registerApproveId, body)
  },

  /** The applicant's colleagues in the project. */
  'register/projectPersonList': ({ world, body }) => {
    const project = projects.find(({ projectId }) => projectId === body.projectId)
    const colleagues = project ? peopleOf(world, project).filter(({ companyId }) => companyId === body.companyid) : []
    // The search text may come under either name. Without one it is empty, and since every name
    // includes the empty text, all colleagues are listed.
    const name = body.userName ?? body.name ?? ''
    return {
      personList: colleagues
        .filter(({ userName }) => userName.includes(name))
        .map(({ account, userName, roleName }) => ({ account, name: userName, roleName })),
    }
  },

  'register/findUserForHandOver': ({ world, person, body }) => {
    // The applicant's mobile number stands for the account, and the one project and role applied
    // for are the scope for which receivers are sought.
    const { mobileNum, projectId, roleId } = registrationsOf(world).find(person, body.registerApproveId)
    return { data: authorityChangesOf(world).receiversFor(mobileNum, [{ projectId, roleId }]) }
  },

  'register/userProjectItemInfo': ({ world, body }) => {
    const authorities = authoritiesOf(world)
    return {
      data: {
        userInfo: registrationsOf(world).identityOf(body.account),
        workScope: authorities.of(body.account).map(authority => authorities.record(authority)),
      },
    }
  },

  /** The list comes as text. */
  'management/findoffice': open(({ body }) => {
    // `group` serves only to select the posts and is left out of the rows.
    const data = posts.filter(({ group }) => group === body.groupCode).map(({ group, ...post }) => post)
    return { data: JSON.stringify({ data }) }
  }),
} satisfies Operations

/** Before a stage is published it has neither partners nor buildings. */
function publishedStage(itemId: unknown) {
  // A stage's id starts with its project's id. The first match wins, so no project id may be the
  // beginning of another: with `P001` and `P0011` a stage of the second could be taken for one of
  // the first.
  const project = projects.find(({ projectId }) => String(itemId).startsWith(projectId))
  const stage = project && placesOf(project.projectId).stages.find(stage => stage.itemId === itemId)
  // Status 1 marks a published stage; any other status is treated like a stage that doesn't exist.
  return stage?.status === 1 ? { project, stage } : undefined
}

function nameOfStage(projectId: string, projectItemId: string): string {
  const { project, stage } = placeOf({ projectId, projectItemId })
  return `${project.projectName}>${stage.itemName}`
}

function companyName(world: World, id: string): string {
  // There is no list of companies here: the name comes from the first person who belongs to the
  // company, and a company without people gets an empty name.
  return world.people.find(({ companyId }) => companyId === id)?.companyName ?? ''
}

function isContractor({ roleGroupList }: Person): boolean {
  // Only the first entry of the first group decides, so everybody needs at least one group.
  return roleGroupList[0]![0] === 'SGF'
}

function unique<Row extends object>(rows: Row[]): Row[] {
  // Rows are equal if their JSON is, so the callers must build them with the same fields in the
  // same order. The map keeps the position of the first of equal rows.
  return [...new Map(rows.map(row => [JSON.stringify(row), row])).values()]
}
