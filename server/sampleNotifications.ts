// What the owner's engineer of the sample has been told of, from today back to last year: something of every kind that
// the app can open.

import { changesOf } from './changes'
import { claimsOf } from './claims'
import { controlPointsOf } from './controlPoints'
import { materialsOf, subjectOf } from './materials'
import { problemsOf } from './problems'
import { processTasksOf } from './processTasks'
import { todosOf, type NewMessage } from './todos'
import type { World } from './world'

const account = 'gcs'

/**
 * The account is left out because all messages go to the same one, and the project is optional
 * because P001 is filled in where a message names none.
 */
type Told = Omit<NewMessage, 'account' | 'projectId'> & { projectId?: string }

export function addSampleNotifications(world: World): void {
  // One of each kind after the other.
  const kinds = kindsOf(world)
  // Round 0 takes the first message of each list, round 1 the second and round 2 the third, so no
  // kind gives more than three. A list that has run out adds nothing, because flatMap flattens the
  // empty array away.
  const told = [0, 1, 2].flatMap(round => kinds.flatMap(messages => messages[round] ?? []))
  // The order of the spread matters: a message's own projectId replaces P001, while account and
  // createtime come last so that nothing in a message can replace them.
  for (const [index, message] of told.entries())
    todosOf(world).notify({ projectId: 'P001', ...message, account, createtime: world.date(-ageOf(index)) })
}

/** Days: some of today and of yesterday, then further and further back. */
function ageOf(index: number): number {
  // The age must grow with the index to keep the list running from the latest to the oldest. Index
  // 3 gives 0.03 days, 4 gives 1.04, 8 gives 8, 10 gives 12 and 20 gives 92.
  return index < 4 ? index / 100 : index < 8 ? 1 + index / 100 : index + (index - 8) ** 2 / 2
}

function kindsOf(world: World): Told[][] {
  const own = <Row extends { projectId: string }>(rows: readonly Row[]) =>
    rows.filter(({ projectId }) => projectId === 'P001')
  const { orders, instructions } = changesOf(world)
  const completed = instructions.filter(({ sureId, code }) => sureId && code >= 100)
  // Only states above 2 are told: 3 reads as accepted, anything higher as voided.
  const problems = (family: string, servtype: number) =>
    own(problemsOf(world).all)
      .filter(({ isClimate, bugstatus }) => isClimate === family && bugstatus > 2)
      .map(({ bugid, bugstatus, roomdesc }) =>
        tell(servtype, 1, bugid, bugstatus === 3 ? '问题已验收' : '问题已作废', roomdesc.replaceAll('>', ' ')),
      )
  // The order of these lists is the order within each round, and so it also decides how old a
  // message becomes.
  return [
    controlPointsOf(world)
      .filter(point => point.account === account)
      .map(({ id, messagetitle }) => tell(8, 1, id, '控制点即将到期', messagetitle)),
    claimsOf(world).map(({ id, spdh, spzt }) => tell(10, 1, id, '新的索赔单', `${spdh} ${spzt}`)),
    problems('1', 1),
    own(processTasksOf(world).reports)
      .filter(({ state }) => state === 2)
      .map(({ manyId, step, position }) =>
        tell(7, 1, manyId, '工序已验收', `${position.address.replaceAll('>', ' ')} ${step.nodeName}`),
      ),
    own(orders).map(({ id, changeStyle }) => tell(2, 5, id, '变更单已审批', `${id} <b>${changeStyle}</b>`)),
    own(instructions).map(({ id, changeStyle }) => tell(2, 2, id, '指令单已下发', `${id} ${changeStyle}`)),
    own(materialsOf(world).orders).map(({ id, items }) => tell(3, 2, id, '要货单已审批', `${id} ${subjectOf(items)}`)),
    materialsOf(world)
      .deliveries.filter(({ turn, parties }) => turn === parties.length)
      .map(({ id, items }) => tell(3, 7, id, '到货已确认', `${id} ${subjectOf(items)}`)),
    [tell(8, 2, 'scope', '责任范围申请已驳回', '分期与合同不符，请核对后重新申请。')],
    problems('2', 11),
    problems('3', 14),
    own(completed).map(({ sureId, changeStyle }) => tell(2, 8, String(sureId), '完工已确认', changeStyle)),
    [tell(2, 9, 'TJ-zjl-2', '变更签证统计表已生成', '云栖花园')],
    processTasksOf(world)
      .reports.filter(({ projectId }) => projectId === 'P002')
      .map(({ manyId, step, projectId }) => ({ ...tell(13, 1, manyId, '样板已验收', step.nodeName), projectId })),
  ]
}

/**
 * Sets no project, so P001 applies unless the caller adds another, as the last list above does for
 * P002.
 */
function tell(servtype: number, servparm: number, servid: string, messagetitle: string, messagecontent: string): Told {
  return { servtype, servparm, servid, messagetitle, messagecontent }
}
