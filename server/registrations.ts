// People who ask for an account. An approver of their company decides about it.
//
//   const registrations = registrationsOf(world)
//   registrations.submit({ mobileNum, code, approveUser, ... })

import { randomInt } from 'node:crypto'
import { authoritiesOf, placeOf, stationRoleOf } from './authorities'
import { authorityChangesOf } from './authorityChanges'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { postOf, posts } from './posts'
import { todosOf } from './todos'
import { part, type World } from './world'

/**
 * Takes somebody from a request for an account to the decision about it. Submitting stores a
 * waiting registration and gives the chosen approver a to-do that carries its id; deciding changes
 * the registration and closes that to-do by the same id. An approval also adds a person to the
 * world and gives them authority over the chosen buildings, at once or later with a colleague's
 * work on top. Mobile numbers are compared in the form that numberOf gives them, and that number
 * becomes the account.
 */
export interface Registration {
  id: string
  name: string
  mobileNum: string
  idCard: string
  pwd: string
  approveUser: string
  coopCompanyId: string
  projectId: string
  itemId: string
  /** "JL", "SGF" or "QT". */
  stationRole: string
  relatedDependentId: string
  roleId: string
  managementId: string
  /** Ids of buildings, which the approver chooses. */
  workingRange: string[]
  createTime: string
  /** "0" waits, "1" approved, "2" refused. */
  status: string
  reason: string
}

export class Registrations {
  readonly all: Registration[] = []
  /**
   * By number as numberOf writes it, so a code sent to a number with a leading 0 is found without
   * it too. A further request replaces the earlier code.
   */
  private readonly codes = new Map<string, string>()

  constructor(private readonly world: World) {}

  sendCode(mobile: unknown): string {
    // The upper bound is exclusive: 1000 to 9999, so there are four digits and no leading zero to
    // lose.
    const code = String(randomInt(1000, 10_000))
    this.codes.set(numberOf(mobile), code)
    return code
  }

  checkCode(mobile: unknown, code: unknown): void {
    if (!code || this.codes.get(numberOf(mobile)) !== String(code)) throw new Refusal('验证码错误')
  }

  /** Whether somebody may register with these data. */
  check({ mobileNum, code, idCard }: Fields): void {
    this.refuseAccount(mobileNum)
    this.checkCode(mobileNum, code)
    // Whoever was refused may apply again; a waiting or approved registration blocks another with
    // the same number or identity card.
    const others = this.all.filter(({ status }) => status !== '2')
    if (others.some(other => other.mobileNum === numberOf(mobileNum) || other.idCard === idCard))
      throw new Refusal('您已提交注册申请，请等待审批')
  }

  refuseAccount(mobile: unknown): void {
    if (this.world.findPerson(numberOf(mobile))) throw new Refusal('该手机号已注册，请直接登录')
  }

  submit(fields: Fields, time = this.world.date()): Registration {
    const { name, idCard, pwd, approveUser, coopCompanyId, projectId, itemId } = fields
    const { stationRole, relatedDependentId = '', roleId, managementId } = fields
    const approver = this.world.findPerson(approveUser)
    // An unknown approver ends here as well, since undefined isn't '1'.
    if (approver?.zcsprFlag !== '1' || approver.companyId !== coopCompanyId) throw new Refusal('请选择注册审批人')
    // The older form names a role only, and the station role by a digit.
    const post = managementId ? postOf({ roleId, managementId }) : posts.find(post => post.roleId === roleId)
    // The station role may come as the post's group or as stationRoleOf writes it. What is stored
    // below is the group in either case.
    if (!post || ![post.group, stationRoleOf(post.group)].includes(stationRole)) throw new Refusal('请选择岗位')
    const { project, stage } = placeOf({ projectId, projectItemId: itemId })
    if (!project || !stage) throw new Refusal('请选择项目分期')
    // The buildings stay empty until the approver chooses them. The id counts the registrations so
    // far: the first is ZC10001.
    const registration: Registration = {
      ...{ id: `ZC${10_001 + this.all.length}`, name, mobileNum: numberOf(fields.mobileNum), idCard, pwd, approveUser },
      ...{ coopCompanyId, projectId, itemId, stationRole: post.group, relatedDependentId, roleId },
      ...{ managementId: post.managementId, workingRange: [], createTime: time, status: '0', reason: '' },
    }
    this.all.push(registration)
    todosOf(this.world).add({
      ...{ account: approveUser, servtype: 6, servparm: 1, servid: registration.id, projectId, createtime: time },
      messagetitle: '注册待审批',
      messagecontent: `${project.projectName} ${stage.itemName} · ${name} · ${post.managementName}`,
    })
    return registration
  }

  /** Those that somebody may see and decide on. */
  find(approver: Person, id: unknown): Registration {
    const registration = this.all.find(registration => registration.id === id)
    // An unknown id gives undefined here and is refused just like a registration that belongs to
    // another approver.
    if (registration?.approveUser !== approver.account) throw new Refusal('该申请不由您审批')
    return registration
  }

  decide(approver: Person, id: unknown, { approveStatus, reasonsForRejection = '', ...fields }: Fields): void {
    const registration = this.find(approver, id)
    // Without this a second approval would add the same account to the people again.
    if (registration.status !== '0') throw new Refusal('该申请已审批')
    if (approveStatus === '1') {
      // Checked and fetched before anybody is let in, so that a refused handover leaves neither an
      // account nor authorities behind. The handover itself comes after letIn, when the receiver
      // exists.
      const work = fields.registerMode === '2' ? this.workOf(fields.handoverUser, registration) : []
      this.letIn(registration, fields)
      authoritiesOf(this.world).handOver(work, registration.mobileNum)
    }
    // Reached only if nothing above threw; otherwise the registration goes on waiting and its
    // to-do stays open.
    Object.assign(registration, { status: approveStatus, reason: reasonsForRejection })
    todosOf(this.world).close(registration.id)
  }

  /** What a colleague hands over, who must not wait for other authorities. */
  private workOf(colleague: string, { coopCompanyId }: Registration) {
    const isFree = authorityChangesOf(this.world).waitingOf(colleague).length === 0
    // An unknown colleague has no company and so fails this comparison too.
    if (!isFree || this.world.findPerson(colleague)?.companyId !== coopCompanyId)
      throw new Refusal('该用户的工作不可交接')
    return authoritiesOf(this.world).of(colleague)
  }

  /** The approver may have chosen another post. */
  private letIn(registration: Registration, { workingRange, ...fields }: Fields): void {
    const { relatedDependentId = '', roleId, managementId } = fields
    // "a,,b" gives two ids; a missing or empty range gives none and is refused below.
    const buildings = String(workingRange ?? '')
      .split(',')
      .filter(Boolean)
    const post = postOf({ roleId, managementId })
    if (buildings.length === 0 || !post) throw new Refusal('请选择楼栋和岗位')
    const { name, mobileNum, pwd, coopCompanyId, projectId, itemId } = registration
    // Serves as the pattern for the new person: whatever the spreads below don't replace, such as
    // the company's name, is taken from this colleague. submit let only an approver of this
    // company through, so somebody is found as long as people aren't removed.
    const colleague = this.world.people.find(({ companyId }) => companyId === coopCompanyId)!
    // The approver's choice replaces what was applied for; handOver later reads the role from
    // here.
    Object.assign(registration, {
      ...{ workingRange: buildings, relatedDependentId, roleId, managementId },
      stationRole: post.group,
    })
    // The later spreads must follow the colleague's, or the account, password and role of the
    // colleague would win.
    this.world.people.push({
      ...colleague,
      ...{ account: mobileNum, userName: name, mobile: mobileNum, password: pwd, email: '', photo: '', zcsprFlag: '0' },
      ...{ roleCode: roleId, roleName: post.roleName, managementName: post.managementName },
      ...{ officeCode: `OC-${mobileNum}`, projectOfficeCode: `POC-${mobileNum}` },
    })
    authoritiesOf(this.world).give({
      ...{ account: mobileNum, projectId, projectItemId: itemId, workingRange: buildings, relatedDependentId },
      ...{ stationRole: stationRoleOf(post.group), roleId, managementId, managementName: post.managementName },
    })
  }

  /** What a colleague did is from now on done by whoever was let in. */
  handOver(approver: Person, id: unknown, colleague: string): void {
    // The role is the one the approver settled on, as letIn wrote it back.
    const { status, mobileNum, projectId, roleId } = this.find(approver, id)
    const givers = authorityChangesOf(this.world).receiversFor(mobileNum, [{ projectId, roleId }])
    // The work changes hands only after an approval, and only from somebody whom receiversFor
    // lists without a disableType.
    const isOpen =
      status === '1' && givers.some(({ loginName, disableType }) => loginName === colleague && !disableType)
    if (!isOpen) throw new Refusal('该用户的工作不可交接')
    const authorities = authoritiesOf(this.world)
    authorities.handOver(authorities.of(colleague), mobileNum)
  }

  /** Of whoever has an account. */
  identityOf(account: unknown) {
    const person = this.world.findPerson(account)
    if (!person) throw new Refusal('未找到该用户')
    const { userName, mobile, companyName, companyId } = person
    // The latest registration with this number counts. For people who never registered, twelve
    // fixed digits and the last six of the mobile number make up one of 18 characters.
    const idCard =
      this.all.findLast(({ mobileNum }) => mobileNum === mobile)?.idCard ?? `310101198805${mobile.slice(-6)}`
    return { name: userName, mobile, idCard, companyName, companyId, loginName: person.account }
  }

  /** What somebody is told who tries to log in with a number that has no account yet. */
  answerLogin(mobile: unknown): string | undefined {
    // The latest one decides: whoever was refused and applied again is told to wait. After an
    // approval, or with no registration, there is nothing to tell.
    const last = this.all.findLast(({ mobileNum }) => mobileNum === numberOf(mobile))
    if (last?.status === '0') return '您的注册申请正在审批中，请耐心等待！'
    if (last?.status === '2') return `您的注册申请未通过：${last.reason}`
  }
}

export const registrationsOf = part(world => new Registrations(world))

/** Some write a 0 before it. */
function numberOf(mobile: unknown): string {
  // Takes off one 0 at most: " 013700004001" becomes "13700004001".
  return String(mobile).trim().replace(/^0/, '')
}
