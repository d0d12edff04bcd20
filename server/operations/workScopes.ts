// The authorities and applications of `newWorkScope`, as the older pages name their fields.

import { authoritiesOf, placeOf, type Authority } from '../authorities'
import { authorityChangesOf } from '../authorityChanges'
import { pageOf, Refusal, type Fields, type Operations } from '../operation'
import type { Person } from '../people'
import type { World } from '../world'

/**
 * Answers the older pages' requests about the buildings that people answer for in a stage:
 * listing, applying, changing and, for approvers, deciding. Applications are kept by
 * authorityChangesOf(world) and granted authorities by authoritiesOf(world), so the handlers share
 * the state of one world. Fields from a page pass through wishOf and positionOf on their way in,
 * and recordOf turns an authority back into the pages' names. The handlers that open a single
 * application get it through wantedIn, which refuses anybody but its approver.
 */
export default {
  'workscope/list': ({ world, person: { account } }) => {
    const changes = authorityChangesOf(world)
    // Only applications of kind 1 add rows of their own, after the granted ones. The mark
    // waitapproval is then worked out by stage for both sorts of row.
    const asked = changes.waitingOf(account).flatMap(({ kind, wanted }) => (kind === 1 ? wanted! : []))
    return {
      list: [...authoritiesOf(world).of(account), ...asked].map(authority => ({
        ...recordOf(world, authority),
        waitapproval: changes.waitingFor(account, authority.projectItemId) ? '1' : '0',
        // Somebody has one authority in a stage.
        registerApproveId: authority.projectItemId,
      })),
    }
  },

  'workscope/add': ({ world, person, body }) => {
    authorityChangesOf(world).apply(person, { kind: 1, approveUser: body.approveUser, wanted: wishOf(body) })
  },
  'workscope/edit': ({ world, person, body }) => {
    // Here registerApproveId is a stage, because the list above hands out projectItemId under that
    // name. In listWait and the approver's handlers the same field holds the id of an application.
    const { approveUser, registerApproveId } = body
    authorityChangesOf(world).apply(person, { kind: 2, approveUser, stages: [registerApproveId], wanted: wishOf(body) })
  },

  'workscope/listWait': ({ world, person, body }) => {
    // The filter makes a new array, so reversing it below leaves the order of the stored changes
    // alone.
    const rows = authorityChangesOf(world).all.filter(
      ({ approveUser, kind }) => approveUser === person.account && kind < 3,
    )
    return {
      list: pageOf(rows.reverse(), body).map(({ id, account, createTime, status }) => {
        const { userName, companyName } = world.findPerson(account)!
        // "0" approved, "1" waits, "2" refused.
        const waitapproval = { 0: '1', 1: '0' }[status] ?? status
        // Status 0 and 1 change places on the way out; one without an entry in the table, such as
        // 2, passes as it is.
        return { registerApproveId: id, userName, projectUnit: companyName, createTime, waitapproval }
      }),
    }
  },

  'workscope/find': ({ world, person, body }) => recordOf(world, wantedIn(world, person, body.approveProjectId)),

  'workscope/getHandoverUser': ({ world, person, body }) => {
    const wanted = wantedIn(world, person, body.registerApproveId)
    return {
      handoverUserBeanList: colleaguesOf(world, wanted).map(authority => {
        const { workingRange, workingRangeName } = authoritiesOf(world).record(authority)
        // Ids and names pair up by their place between the commas: "a,b" with "x,y" gives a the
        // name x and b the name y. A comma inside a name would shift the ones after it.
        const names = workingRangeName.split(',')
        return {
          ...{ userName: world.findPerson(authority.account)?.userName, userAccount: authority.account },
          floorListBeanList: workingRange
            .split(',')
            .map((floorId: string, index: number) => ({ floorId, floorName: names[index] })),
        }
      }),
    }
  },

  /** With `registerMode` "2" a colleague gives some of the buildings away. */
  'workscope/approve': ({ world, person, body }) => {
    const { registerApproveId, approveStatus, registerMode, handoverUser, handoverWorkingRange } = body
    const wanted = wantedIn(world, person, registerApproveId)
    // A refusal never hands buildings over, even if the page still sends registerMode "2".
    const isHandover = registerMode === '2' && approveStatus === '1'
    // This check comes before the decision, so a wrong colleague leaves the application undecided.
    if (isHandover && !colleaguesOf(world, wanted).some(({ account }) => account === handoverUser))
      throw new Refusal('请选择交接人')
    // Buildings and position come from the approver's request, not from what the applicant wanted.
    const decision = { approveStatus, wanted: { workingRange: body.workingRange, ...positionOf(body) } }
    authorityChangesOf(world).decide(person, registerApproveId, decision)
    const buildings = String(handoverWorkingRange).split(',')
    // The stage comes from the application, since the decision carries none.
    if (isHandover) authoritiesOf(world).release(handoverUser, wanted.projectItemId, buildings)
  },
} satisfies Operations

/** What an application asks for, before its approver. */
function wantedIn(world: World, { account }: Person, id: unknown): Authority {
  const { approveUser, wanted } = authorityChangesOf(world).find(id)
  // An application that holds no wish gets the same refusal as one that belongs to another
  // approver.
  if (approveUser !== account || !wanted) throw new Refusal('该申请不由您审批')
  return wanted
}

/** What people of the same company and role answer for in the stage, unless that is about to change. */
function colleaguesOf(world: World, { account, projectItemId, roleId }: Authority): Authority[] {
  const { companyId } = world.findPerson(account)!
  return world.people
    .filter(person => person.companyId === companyId && person.account !== account)
    .flatMap(person => authoritiesOf(world).of(person.account))
    .filter(authority => authority.projectItemId === projectItemId && authority.roleId === roleId)
    .filter(authority => !authorityChangesOf(world).waitingFor(authority.account, projectItemId))
}

function recordOf(world: World, authority: Authority): Fields {
  const { project, stage } = placeOf(authority)
  const { stationRole, managementName, managementId, roleId } = authority
  const record = authoritiesOf(world).record(authority)
  // Roles 0 and 2 have fixed pairs, so role 2 gives "99" and "其他"; any other role shows the
  // company stored in the record.
  const [gwId, projectStation] = { 0: ['98', '监理'], 2: ['99', '其他'] }[stationRole] ?? [
    record.relatedDependentId,
    record.dependentName,
  ]
  return {
    ...{ conpany: project.companyname, lcId: project.companyId, projectName: project.projectName },
    ...{ piId: project.projectId, projectFenQi: stage.itemName, fqId: stage.itemId },
    ...{ projectFloor: record.workingRangeName, pfId: record.workingRange },
    ...{ projectUnit: record.coopCompanyName, ccId: record.coopCompanyId },
    ...{ projectStation, gwId, stationRole, managementName, managementId, roleId },
  }
}

function wishOf({ piId, fqId, pfId, ...position }: Fields): Fields {
  return { projectId: piId, projectItemId: fqId, workingRange: pfId, ...positionOf(position) }
}

/** Whoever doesn't build has "98" or "99" in place of a company. */
function positionOf({ stationRole, relatedDependentId, roleId, managementId }: Fields): Fields {
  return { stationRole, relatedDependentId: stationRole === '1' ? relatedDependentId : '', roleId, managementId }
}
