// What notifications lead to and no other area has: claim forms, control points, scopes of responsibility.

import type { ClaimRow, ControlPointRow, ScopeNotice } from '../../src/contract/notices'
import { authorityChangesOf } from '../authorityChanges'
import { claimsOf } from '../claims'
import { controlPointsOf, trades } from '../controlPoints'
import { pageOf, Refusal, type Operations } from '../operation'
import { processTasksOf } from '../processTasks'
import { projectsOf } from '../projectPeople'
import { addSampleNotifications } from '../sampleNotifications'
import { todosOf } from '../todos'

/**
 * Finds the record behind a notification and, when a claim, a control point or a scope message is
 * opened, marks the person's to-do as read. The record is looked up first and a missing one is
 * refused, so a failed request marks nothing. The two lists filter, reduce each record to the
 * fields of a row, and page last.
 */
export const seed = addSampleNotifications

export default {
  /** The step of a process report; of anything else there is none. */
  'nodemain/listinfo': ({ world, body }) => {
    const report = processTasksOf(world).reports.find(({ manyId }) => manyId === body.nodeId)
    return { nodeMain: report ? { nodetypedesc: report.step.nodeName } : null }
  },

  'projectClaimInfo/list': ({ world, person, body }) => {
    // For a project that isn't the person's, the list is empty rather than refused.
    const isOwn = projectsOf(world, person).some(({ projectId }) => projectId === body.projectId)
    const claims = claimsOf(world).filter(({ projectId }) => isOwn && projectId === body.projectId)
    // Rows carry five fields; the whole claim comes only with the detail.
    const rows = claims.map(({ id, spzt, tjrq, xmbh, spje }): ClaimRow => ({ id, spzt, tjrq, xmbh, spje }))
    return { list: pageOf(rows, body) }
  },

  'projectClaimInfo/detail': ({ world, person, body }) => {
    const claim = claimsOf(world).find(({ id }) => id === body.id)
    if (!claim) throw new Refusal('该索赔单不存在')
    // No message id is known here, so the to-do is found by the id of the claim that it points to.
    todosOf(world).read(person, undefined, claim.id)
    return { projectClaimDetailBean: claim }
  },

  'cpn/query/notice/list': ({ world, person, body: { classify, matterRequire, ...page } }) => {
    const wanted = controlPointsOf(world).filter(
      ({ account, trade, requirement }) =>
        account === person.account &&
        (!classify || trade === classify) &&
        (!matterRequire || requirement === matterRequire),
    )
    // The filter compares the key of the trade, while the row shows the entry that `trades` has
    // for this key.
    const rows = wanted.map(({ id, messagetitle, trade, surplusDays }): ControlPointRow => ({
      ...{ id, messagetitle, surplusDays },
      classify: trades[trade],
    }))
    return { noticeList: pageOf(rows, page) }
  },

  'cpd/detail': ({ world, person, body }) => {
    // Both id and account must match, so a control point of somebody else counts as missing.
    const point = controlPointsOf(world).find(({ id, account }) => id === body.id && account === person.account)
    if (!point) throw new Refusal('该通知不存在')
    todosOf(world).read(person, undefined, point.id)
    return { recordList: point }
  },

  'newWorkScope/findMessagedetailByMessageId': ({ world, person, body }) => {
    const message = todosOf(world).find(person, body.messageId)
    if (!message) throw new Refusal('该通知不存在')
    todosOf(world).read(person, message.messageid)
    const { messagetitle: messageTitle, createtime: createTime } = message
    // The text told for the authority change comes first; the message's own content steps in when
    // there is none.
    const messageDetail = authorityChangesOf(world).tell(message.servid) ?? message.messagecontent
    return { data: { messageTitle, createTime, messageDetail } satisfies ScopeNotice }
  },
} satisfies Operations
