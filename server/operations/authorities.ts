// Who answers for which buildings: people ask for other authorities, and an approver of their company decides.

import { authoritiesOf, placeOf } from '../authorities'
import { authorityChangesOf, placeNames, type AuthorityChange } from '../authorityChanges'
import { pageOf, Refusal, type Fields, type Operations } from '../operation'
import { placesOf } from '../places'
import { problemsOf, whoActs } from '../problems'
import { processTasksOf } from '../processTasks'
import { projects, type SampleProject } from '../projects'
import { registrationsOf } from '../registrations'
import type { World } from '../world'

/**
 * Shows people the stages they answer for, takes their requests to change that, and lets the named
 * approver decide. Four kinds of request go through `apply` into one store: 1 adds an authority, 2
 * alters one, 3 hands over one stage and 4 several. Until a request is decided, the list and the
 * single view mark its stage as waiting; `decide` then settles it. The choices of area, company
 * and project are drawn from the project list, and those of stages from the places of a project.
 */
export default {
  'newWorkScope/getArea': () => ({ data: listed(() => true, 'areaId', 'areaName', 'areaName') }),
  'newWorkScope/getLineCompany': ({ body }) => ({
    data: listed(({ areaId }) => areaId === body.areaId, 'companyId', 'companyname', 'lineCompanyName'),
  }),
  'newWorkScope/getProjectList': ({ body }) => ({
    data: listed(({ companyId }) => companyId === body.lineCompanyId, 'projectId', 'projectName', 'projectName'),
  }),
  'newWorkScope/getItemList': ({ body }) => ({
    data: placesOf(body.projectId).stages.map(({ itemId, itemName }) => ({ itemId, itemName })),
  }),

  'newWorkScope/list': ({ world, person }) => {
    const changes = authorityChangesOf(world)
    // Only a request of kind 1 brings a row of its own, because its stage isn't held yet. The
    // other kinds concern stages already held, whose rows are marked through `waitingFor` below.
    // Each request of kind 1 must therefore carry `wanted`.
    const wanted = changes.waitingOf(person.account).flatMap(({ kind, wanted }) => (kind === 1 ? wanted! : []))
    return {
      data: [...authoritiesOf(world).of(person.account), ...wanted].map(({ projectId, projectItemId }) => {
        const { project, stage } = placeOf({ projectId, projectItemId })
        const projectItemName = `${project.projectName}>${stage.itemName}`
        return {
          projectId,
          projectItemId,
          projectItemName,
          ...waiting(changes.waitingFor(person.account, projectItemId)),
        }
      }),
    }
  },

  'newWorkScope/find': ({ world, person, body }) => {
    const { projectItemId } = body
    const change = authorityChangesOf(world).waitingFor(person.account, projectItemId)
    const own = authoritiesOf(world).of(person.account)
    // What the person holds comes first, so a stage with a waiting edit still shows its present
    // values. The wanted authority steps in for one that is requested but not yet held; without
    // either the request is refused.
    const authority = own.find(authority => authority.projectItemId === projectItemId) ?? change?.wanted
    if (!authority) throw new Refusal('该责任权限不存在')
    const { project, stage } = placeOf(authority)
    return {
      data: {
        ...authoritiesOf(world).record(authority),
        ...{ projectName: project.projectName, projectItemName: stage.itemName },
        ...waiting(change),
        approveUser: change ? world.findPerson(change.approveUser)?.userName : '',
        isHasMessageRecord: hasWork(world, person.account, projectItemId) ? '1' : '0',
      },
    }
  },

  'newWorkScope/add': ({ world, person, body }) => {
    authorityChangesOf(world).apply(person, { kind: 1, approveUser: body.approveUser, wanted: body })
  },
  'newWorkScope/edit': ({ world, person, body }) => {
    // Checked before anything is stored, so a refused edit leaves no request behind.
    if (hasWork(world, person.account, body.projectItemId)) throw new Refusal('您在该分期有待办事项，不能修改责任权限')
    // The `new…` fields describe the authority as it shall become. The plain `projectItemId` still
    // names the stage held now and goes into `stages`, so the two must not be mixed up.
    const wanted = {
      ...{ projectId: body.newProjectId, projectItemId: body.newProjectItemId, workingRange: body.newWorkingRange },
      ...{ roleId: body.newRoleId, managementId: body.newManagementId, stationRole: body.newStationRole },
      relatedDependentId: body.newRelatedDependentId,
    }
    const { approveUser, projectItemId } = body
    authorityChangesOf(world).apply(person, { kind: 2, approveUser, stages: [projectItemId], wanted })
  },
  'newWorkScope/singleHandover': ({ world, person, body: { approveUser, projectItemId } }) => {
    authorityChangesOf(world).apply(person, { kind: 3, approveUser, stages: [projectItemId] })
  },
  'newWorkScope/allHandover': ({ world, person, body: { approveUser, projectItemId } }) => {
    // Several stages arrive in one text separated by commas; a single id becomes a list of one.
    authorityChangesOf(world).apply(person, { kind: 4, approveUser, stages: String(projectItemId).split(',') })
  },

  'newWorkScope/listWait': ({ world, person, body }) => {
    // The filters produce new arrays, so `reverse` turns round a copy and not the store's own
    // list. Without an `approveStatus` requests of every status are listed.
    const rows = authorityChangesOf(world)
      .all.filter(({ approveUser }) => approveUser === person.account)
      .filter(({ status }) => !body.approveStatus || status === body.approveStatus)
      .reverse()
    return {
      list: pageOf(rows, body).map(change => ({
        registerApproveId: change.id,
        userName: world.findPerson(change.account)?.userName,
        approveStatus: change.status,
        createTime: change.createTime,
        projectItemName: placeNames(change),
      })),
    }
  },

  'newWorkScope/findByRegisterApproveId': ({ world, person, body }) => {
    const { kind, status, account, approveUser, held, wanted } = authorityChangesOf(world).find(body.registerApproveId)
    // A request can be opened only by the approver it names, even if somebody else knows its id.
    if (approveUser !== person.account) throw new Refusal('该申请不由您审批')
    // Turns what was held and what is wanted into records in the same way. A handover has nothing
    // wanted, so `after` stays empty there.
    const [before, after] = [held, wanted ? [wanted] : []].map(list =>
      list.map(authority => authoritiesOf(world).record(authority)),
    ) as [Fields[], Fields[]]
    // All four forms are built, but only the one under the request's own kind is sent: kind 2
    // gives the new and the old authority side by side, kind 4 the whole list of those held.
    const scopes = {
      1: { addWorkScope: after[0] },
      2: { newWorkScope: after[0], oldWorkScope: before[0] },
      3: { singleHandoverWorkScope: before[0] },
      4: { allHandoverWorkScope: before },
    }
    const userInfo = registrationsOf(world).identityOf(account)
    return { data: { addOrEdit: kind, approveStatus: status, userInfo, ...scopes[kind] } }
  },

  'newWorkScope/approve': ({ world, person, body }) => {
    authorityChangesOf(world).decide(person, body.registerApproveId, body)
  },

  'newWorkScope/getHandoverUser': ({ world, body }) => {
    // Roles and projects are two parallel lists paired by position: projects "P001,P002" with
    // roles "3,5" give P001 role 3 and P002 role 5. Both need the same length.
    const roles = String(body.roleId).split(',')
    const work = String(body.projectId)
      .split(',')
      .map((projectId, index) => ({ projectId, roleId: roles[index]! }))
    return { data: authorityChangesOf(world).receiversFor(body.oldUserAccount, work) }
  },
} satisfies Operations

/**
 * `registerApproveId` is present only while a request waits, so callers can spread the result over
 * a row either way. The kind is sent as text here.
 */
function waiting(change?: AuthorityChange) {
  return change
    ? { isWaitApprove: '1', addOrEdit: String(change.kind), registerApproveId: change.id }
    : { isWaitApprove: '0', addOrEdit: '' }
}

/** Whether a problem or a report of the stage waits for somebody. */
function hasWork(world: World, account: string, stageId: string): boolean {
  // A problem counts if `whoActs` names this account, a report if the account is its reception and
  // its state is 1. Positions are matched by the beginning of their id, so reports from places
  // within the stage count as well.
  return (
    problemsOf(world).all.some(problem => problem.projectitemid === stageId && whoActs(problem) === account) ||
    processTasksOf(world).reports.some(
      ({ reception, state, position }) => reception === account && state === 1 && position.id.startsWith(stageId),
    )
  )
}

/** Those of the projects, each once. @param named how the reply calls the name */
function listed(
  wanted: (project: SampleProject) => boolean,
  id: 'areaId' | 'companyId' | 'projectId',
  name: 'areaName' | 'companyname' | 'projectName',
  named: string,
) {
  // Has to be worked out before the last line, where `id` and `name` are redefined as the values
  // of a row. Only the company id is called differently in the reply.
  const field = id === 'companyId' ? 'lineCompanyId' : id
  // Many projects share an area or a company. Using the id as the key of the map leaves one row
  // for each, in the order in which the ids first occur.
  const rows = new Map(projects.filter(wanted).map(project => [project[id], project[name]]))
  return [...rows].map(([id, name]) => ({ [field]: id, [named]: name }))
}
