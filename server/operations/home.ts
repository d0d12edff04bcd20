// To-dos: the feed, the unread dots and the counts are all worked out from what waits for the person.

import { pageOf, Refusal, type Operations } from '../operation'
import { problemsOf } from '../problems'
import { todosOf } from '../todos'

/** The unread dots of the type filter; the first stands for all types. */
const dotCodes = { QBDB: 0, WTCY: 1, TBYS: 7, BGQZ: 2, CLGL: 3, YHSP: 6, MNYS: 11, YBYS: 13, XJ: 14 }

export default {
  /** `type` 0 gives to-dos, 1 notifications; the `servtype` -1 stands for what is urgent. */
  'message/listinfo': ({ world, person, body }) => {
    const todos = todosOf(world)
    const messages = Number(body.type) === 1 ? todos.notificationsOf(person) : todos.of(person)
    const isUrgentList = Number(body.servtype) === -1
    const wanted = messages.filter(
      ({ servtype, mark, messagetitle, messagecontent }) =>
        (!body.servtype || (isUrgentList ? mark === '1' : servtype === Number(body.servtype))) &&
        `${messagetitle}\n${messagecontent}`.includes(body.searchName ?? ''),
    )
    return { messagelist: pageOf(wanted, body).map(message => todos.record(message)) }
  },

  'message/allToRead': ({ world, person }) => {
    for (const { servid } of todosOf(world).notificationsOf(person)) todosOf(world).read(person, undefined, servid)
  },

  'message/exitsRedDot': ({ world, person }) => {
    const unread = todosOf(world)
      .of(person)
      .filter(({ isread }) => isread === '0')
    const hasType = (type: number) => unread.some(({ servtype }) => !type || servtype === type)
    return { data: Object.fromEntries(Object.entries(dotCodes).map(([code, type]) => [code, hasType(type)])) }
  },

  'message/cleanRedDot': ({ world, person, body }) => {
    const message = todosOf(world).find(person, body.messageId)
    if (message) message.isread = '1'
  },

  'message/count': ({ world, person }) => {
    const todos = todosOf(world)
    const open = todos.of(person).filter(({ messagestatus }) => messagestatus === 0)
    return {
      dealcount: open.length,
      notifycount: todos.notificationsOf(person).filter(({ messagestatus }) => messagestatus === 0).length,
      delaycount: problemsOf(world).overdueOf(person).length,
    }
  },

  /** The owner's engineer leaves a process report to the others: for the owner it counts as accepted. */
  'node/dealnode': ({ world, person, body }) => {
    const todo = todosOf(world).find(person, body.messageid)
    if (!todo) throw new Refusal('该待办已处理')
    todosOf(world).close(todo.servid, person.account)
  },
} satisfies Operations
