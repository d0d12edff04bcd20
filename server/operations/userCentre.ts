// Feedback and passwords.

import type { EvaluationDimension } from '../../src/contract/userCentre'
import { evaluationTemplate, feedbackOf } from '../feedback'
import { pageOf, Refusal, type Operations } from '../operation'
import { questionsOf } from '../questions'

/**
 * Hands feedback and questions to their stores and cuts the lists to a page, while ratings and
 * passwords are checked right here. A check that fails throws a `Refusal` before anything is
 * changed.
 */
export default {
  'feeback/add': ({ world, person, body }) => void feedbackOf(world).add(person, body),

  'feeback/list': ({ world, person, body }) => ({ feeback: pageOf(feedbackOf(world).listOf(person), body) }),

  'feeback/findOne': ({ world, person, body }) => ({ feeback: feedbackOf(world).read(person, body.id) }),

  'feeback/opinions': ({ world, person, body }) => feedbackOf(world).judge(person, body),

  'feeback/newFeeback': ({ world, person }) => ({
    newFeeback: feedbackOf(world)
      .listOf(person)
      .some(({ status }) => status === 1)
      ? 1
      : 0,
  }),

  'userQuestion/create': ({ world, person, body }) => void questionsOf(world).add(person, body),

  'userQuestion/queryPaginationList': ({ world, body }) => ({
    userQuestionList: pageOf(questionsOf(world).listOf(body.userAccount), body),
  }),

  'userQuestion/getQuestionDetail': ({ world, body }) => questionsOf(world).find(body.id),

  'evaluate/template': () => ({ data: evaluationTemplate }),

  /** Whoever couldn't load the template sends no scores. */
  'evaluate/create': ({ body }) => {
    // An empty list passes, because `some` finds nothing in it. Otherwise each score must be a
    // whole number from 1 to 5; `includes` doesn't convert, so 3.5 and the text "4" are both
    // refused.
    const scores = body.evaluateResultDetail as EvaluationDimension[]
    if (scores.some(({ scoreValue }) => ![1, 2, 3, 4, 5].includes(scoreValue))) throw new Refusal('评价数据不完整')
  },

  /** Whoever is logged in stays so; the next login wants the new one. */
  'sysUser/changePassword': ({ person, body }) => {
    // The old password is compared before the new one is written, so a wrong entry leaves the
    // account as it was.
    if (body.oldPassword !== person.password) throw new Refusal('旧密码错误！')
    person.password = String(body.password)
  },
} satisfies Operations
