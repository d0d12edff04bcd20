// People who ask for an account. An approver of their company decides about it.
//
//   const registrations = registrationsOf(world)
//   registrations.submit({ mobileNum, code, approveUser, ... })

import { randomInt } from 'node:crypto'
import { Refusal, type Fields } from './operation'
import { placesOf } from './places'
import { posts } from './posts'
import { projects } from './projects'
import { todosOf } from './todos'
import { part, type World } from './world'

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
  createTime: string
  /** "0" waits, "1" approved, "2" refused. */
  status: string
  reason: string
}

class Registrations {
  readonly all: Registration[] = []
  private readonly codes = new Map<string, string>()

  constructor(private readonly world: World) {}

  sendCode(mobile: unknown): string {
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
    const others = this.all.filter(({ status }) => status !== '2')
    if (others.some(other => other.mobileNum === numberOf(mobileNum) || other.idCard === idCard))
      throw new Refusal('您已提交注册申请，请等待审批')
  }

  refuseAccount(mobile: unknown): void {
    if (this.world.findPerson(numberOf(mobile))) throw new Refusal('该手机号已注册，请直接登录')
  }

  submit(fields: Fields): void {
    this.check(fields)
    const { name, idCard, pwd, approveUser, coopCompanyId, projectId, itemId } = fields
    const { stationRole, relatedDependentId = '', roleId, managementId } = fields
    const approver = this.world.findPerson(approveUser)
    if (approver?.zcsprFlag !== '1' || approver.companyId !== coopCompanyId) throw new Refusal('请选择注册审批人')
    const post = posts.find(post => post.managementId === managementId && post.roleId === roleId)
    if (post?.group !== stationRole) throw new Refusal('请选择岗位')
    const project = projects.find(project => project.projectId === projectId)
    const stage = placesOf(projectId).stages.find(stage => stage.itemId === itemId)
    if (!project || !stage) throw new Refusal('请选择项目分期')
    const registration: Registration = {
      ...{ id: `ZC${10_001 + this.all.length}`, name, mobileNum: numberOf(fields.mobileNum), idCard, pwd, approveUser },
      ...{ coopCompanyId, projectId, itemId, stationRole, relatedDependentId, roleId, managementId },
      ...{ createTime: this.world.date(), status: '0', reason: '' },
    }
    this.all.push(registration)
    todosOf(this.world).add({
      ...{ account: approveUser, servtype: 6, servparm: 1, servid: registration.id, projectId },
      messagetitle: '注册待审批',
      messagecontent: `${project.projectName} ${stage.itemName} · ${name} · ${post!.managementName}`,
    })
  }

  /** What somebody is told who tries to log in with a number that has no account yet. */
  answerLogin(mobile: unknown): string | undefined {
    const last = this.all.findLast(({ mobileNum }) => mobileNum === numberOf(mobile))
    if (last?.status === '0') return '您的注册申请正在审批中，请耐心等待！'
    if (last?.status === '2') return `您的注册申请未通过：${last.reason}`
  }
}

export const registrationsOf = part(world => new Registrations(world))

/** Some write a 0 before it. */
function numberOf(mobile: unknown): string {
  return String(mobile).trim().replace(/^0/, '')
}
