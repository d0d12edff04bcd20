// Applications for other authorities: a new one, another range of buildings, or somebody else who does the work. The
// approver named in them decides, once; until then the stages wait.
//
//   const changes = authorityChangesOf(world)
//   changes.apply(person, { kind: 1, approveUser: 'zj', wanted: { ... } })
//   changes.decide(approver, id, { approveStatus: '1' })

import { authoritiesOf, placeOf, type Authority } from './authorities'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { postOf } from './posts'
import { todosOf } from './todos'
import { part, type World } from './world'

export interface AuthorityChange {
  id: string
  /** 1 a new authority, 2 another one in place of one's own, 3 somebody else takes one over, 4 or all. */
  kind: 1 | 2 | 3 | 4
  account: string
  approveUser: string
  createTime: string
  /** "0" waits, "1" approved, "2" refused. */
  status: string
  reason: string
  /** Those that the applicant holds and that change. */
  held: Authority[]
  /** Of kinds 1 and 2. */
  wanted?: Authority
}

type Application = Pick<AuthorityChange, 'kind' | 'approveUser'> & { stages?: string[]; wanted?: Fields }

const titles = { 1: '责任权限新增待审批', 2: '责任权限编辑待审批', 3: '责任权限交接待审批', 4: '责任权限交接待审批' }

export class AuthorityChanges {
  readonly all: AuthorityChange[] = []

  constructor(private readonly world: World) {}

  /** The application that a stage of somebody waits for. */
  waitingFor(account: string, projectItemId: string): AuthorityChange | undefined {
    return this.waitingOf(account).find(change => stagesOf(change).includes(projectItemId))
  }

  waitingOf(account: string): AuthorityChange[] {
    return this.all.filter(change => change.account === account && change.status === '0')
  }

  /** @param application `stages` are those whose authorities change or go */
  apply(person: Person, { kind, approveUser, stages = [], wanted }: Application, time = this.world.date()) {
    const approver = this.world.findPerson(approveUser)
    if (approver?.zcsprFlag !== '1' || approver.companyId !== person.companyId) throw new Refusal('请选择审批人')
    const own = authoritiesOf(this.world).of(person.account)
    const held = own.filter(({ projectItemId }) => stages.includes(projectItemId))
    if (kind > 1 && (held.length === 0 || held.length < stages.length)) throw new Refusal('该责任权限不存在')

    const change: AuthorityChange = {
      ...{ id: `QX${20_001 + this.all.length}`, kind, account: person.account, approveUser, createTime: time },
      ...{ status: '0', reason: '', held, wanted: wanted && authorityOf(person, wanted) },
    }
    const others = own.filter(authority => !held.includes(authority)).map(({ projectItemId }) => projectItemId)
    if (change.wanted && others.includes(change.wanted.projectItemId)) throw new Refusal('您已拥有该分期的责任权限')
    if (stagesOf(change).some(stage => this.waitingFor(person.account, stage)))
      throw new Refusal('该分期的责任权限变更正在审批中')
    this.all.push(change)
    todosOf(this.world).add({
      ...{
        account: approveUser,
        servtype: 8,
        servparm: 1,
        servid: change.id,
        projectId: placesIn(change)[0]!.projectId,
      },
      ...{ messagetitle: titles[kind], messagecontent: `${person.userName} · ${placeNames(change)}`, createtime: time },
    })
    return change
  }

  find(id: unknown): AuthorityChange {
    const change = this.all.find(change => change.id === id)
    if (!change) throw new Refusal('该申请不存在')
    return change
  }

  /** @param decision on the older page the approver may change what is `wanted` */
  decide(approver: Person, id: unknown, { approveStatus, wanted, ...decision }: Fields): void {
    const { handOverUser, reasonsForRejection = '' } = decision
    const change = this.find(id)
    if (change.approveUser !== approver.account) throw new Refusal('该申请不由您审批')
    if (change.status !== '0') throw new Refusal('该申请已审批')
    if (approveStatus === '1') {
      if (wanted) change.wanted = authorityOf(this.world.findPerson(change.account)!, { ...change.wanted, ...wanted })
      this.carryOut(change, handOverUser)
    }
    Object.assign(change, { status: approveStatus, reason: reasonsForRejection })
    const todos = todosOf(this.world)
    todos.close(change.id)
    todos.notify({
      ...{
        account: change.account,
        servtype: 8,
        servparm: 2,
        servid: change.id,
        projectId: placesIn(change)[0]!.projectId,
      },
      messagetitle: approveStatus === '1' ? '责任权限变更已通过' : '责任权限变更已驳回',
      messagecontent: placeNames(change),
    })
  }

  /** What the applicant is told, in HTML. */
  tell(id: unknown): string | undefined {
    const change = this.all.find(change => change.id === id)
    if (!change) return undefined
    const places = placeNames(change).replaceAll('>', ' &gt; ').replaceAll('，', '<br>')
    const answer = change.status === '1' ? '已通过。' : `已被驳回。<br><br>驳回原因：${asHtml(change.reason)}`
    return `您申请的责任范围变更${answer}<br><br>申请范围：<br>${places}`
  }

  private carryOut({ kind, account, held, wanted }: AuthorityChange, handOverUser: string): void {
    const authorities = authoritiesOf(this.world)
    if (kind > 2) {
      const receiver = this.receiversFor(account, held).find(({ loginName }) => loginName === handOverUser)
      if (receiver?.isDisabled !== 0) throw new Refusal('请选择交接人')
      return authorities.handOver(held, handOverUser)
    }
    held.forEach(authority => authorities.take(authority))
    authorities.give(wanted!)
  }

  /** The colleagues of somebody, and which of them can't take the work over. */
  receiversFor(account: string, work: readonly Pick<Authority, 'projectId' | 'roleId'>[]) {
    const { companyId } = this.world.findPerson(account)!
    const colleagues = this.world.people.filter(person => person.companyId === companyId && person.account !== account)
    return colleagues.map(({ account, userName }) => {
      const hasOtherRole = authoritiesOf(this.world)
        .of(account)
        .some(own => work.some(({ projectId, roleId }) => own.projectId === projectId && own.roleId !== roleId))
      const disableType = hasOtherRole ? '1' : this.waitingOf(account).length > 0 ? '2' : ''
      return { name: userName, loginName: account, isDisabled: disableType ? 1 : 0, disableType }
    })
  }
}

export const authorityChangesOf = part(world => new AuthorityChanges(world))

export function placesIn({ held, wanted }: AuthorityChange): Authority[] {
  return wanted ? [wanted] : held
}

export function placeNames(change: AuthorityChange): string {
  return placesIn(change)
    .map(placeOf)
    .map(({ project, stage }) => `${project.projectName}>${stage.itemName}`)
    .join('，')
}

function stagesOf({ held, wanted }: AuthorityChange): string[] {
  return [...held, ...(wanted ? [wanted] : [])].map(({ projectItemId }) => projectItemId)
}

function authorityOf({ account }: Person, fields: Fields): Authority {
  const { projectId, projectItemId, workingRange, stationRole, relatedDependentId = '', roleId, managementId } = fields
  const post = postOf({ roleId, managementId })
  const { project, stage } = placeOf({ projectId, projectItemId })
  const buildings = String(workingRange).split(',').filter(Boolean)
  if (!project || !stage || !buildings.every(id => stage.floorData.some(({ floorId }) => floorId === id)))
    throw new Refusal('请选择楼栋')
  if (!post || buildings.length === 0) throw new Refusal('请选择楼栋和岗位')
  const { managementName } = post
  return {
    ...{ account, projectId, projectItemId, workingRange: buildings },
    ...{ stationRole, relatedDependentId, roleId, managementId, managementName },
  }
}

function asHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
}
