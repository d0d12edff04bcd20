// The life of a to-do, and of the notifications that come beside them. Whoever handles an object loses the to-do for
// it, and the next person gets one:
//
//   const todos = todosOf(world)
//   todos.close(bug.bugid, person.account)
//   todos.add({ account: bug.checkpersonid, servtype: 1, servparm: 2, servid: bug.bugid, projectId: bug.projectId,
//     messagetitle: '裂缝待验收', messagecontent: bug.roomdesc })
//   todos.notify({ ... })
//
// An area makes its sample objects, with their to-dos, in the `seed` that its file in `operations/` exports.

import type { Fields } from './operation'
import type { Person } from './people'
import { part, type World } from './world'

export interface NewMessage {
  /** Whom it waits for. */
  account: string
  /**
   * 1 problem check, 2 change order or visa, 3 owner-supplied material, 6 registration, 7 node report, 8 project
   * approval, 11 simulated acceptance, 13 sample acceptance, 14 patrol. Of a notification 8 is a control point or a scope
   * of responsibility, and 10 a claim form.
   */
  servtype: number
  /** What is to be done with the object; its meaning depends on the type. */
  servparm: number | string
  /** The object. */
  servid: string
  projectId: string
  messagetitle: string
  messagecontent: string
  nodetypeid?: string
  /** Now, unless the sample says otherwise. */
  createtime?: string
  /** "1" for urgent. */
  mark?: string
  severityLevel?: number
  /** "yyyy-MM-dd", where the object has a deadline. */
  planEndStr?: string
  /** "0" unread. */
  isread?: string
  /** 0 to be handled, 1 or 2 handled; of a notification 0 unread, 1 read. */
  messagestatus?: number
}

export type Message = Required<NewMessage> & { messageid: string }

const daysUnread = 7

export class Todos {
  private todos: Message[] = []
  private notifications: Message[] = []
  private count = 0

  constructor(private readonly world: World) {}

  add(todo: NewMessage): Message {
    const message = this.make(todo)
    this.todos.push(message)
    return message
  }

  notify(notification: NewMessage): Message {
    const message = this.make(notification)
    // Whatever happened longer ago was read at that time.
    if (message.createtime < this.world.date(-daysUnread)) Object.assign(message, { isread: '1', messagestatus: 1 })
    this.notifications.push(message)
    return message
  }

  /** Ends the to-dos for an object: those of one person, or everybody's. */
  close(servid: string, account?: string): void {
    this.todos = this.todos.filter(todo => todo.servid !== servid || (account && todo.account !== account))
  }

  /** One of several people has done it: for the others it stands there as handled. */
  settle(servid: string, account: string): void {
    this.close(servid, account)
    for (const todo of this.todos) if (todo.servid === servid) todo.messagestatus = 1
  }

  /** What waits for a person, newest first. */
  of({ account }: Pick<Person, 'account'>): Message[] {
    return newestFirst(this.todos.filter(todo => todo.account === account))
  }

  notificationsOf({ account }: Pick<Person, 'account'>): Message[] {
    return newestFirst(this.notifications.filter(notification => notification.account === account))
  }

  find({ account }: Pick<Person, 'account'>, messageid: unknown): Message | undefined {
    return [...this.todos, ...this.notifications].find(
      message => message.account === account && message.messageid === String(messageid),
    )
  }

  /**
   * An object has been opened, from a message or otherwise: no notification about it is new any more. A to-do still waits
   * to be handled.
   */
  read(person: Pick<Person, 'account'>, messageid: unknown, servid?: unknown): void {
    const message = this.find(person, messageid)
    if (message) message.isread = '1'
    const opened = servid ?? message?.servid
    for (const notification of this.notificationsOf(person))
      if (notification.servid === opened) Object.assign(notification, { isread: '1', messagestatus: 1 })
  }

  /** A message as the app gets it. */
  record({ account, ...message }: Message): Fields {
    return { ...message, daysBetween: message.planEndStr ? this.daysLeft(message) : null }
  }

  isOverdue(message: Message): boolean {
    return message.planEndStr !== '' && this.daysLeft(message) < 0
  }

  private daysLeft({ planEndStr }: Pick<Message, 'planEndStr'>): number {
    return Math.round((Date.parse(planEndStr) - Date.parse(this.world.date(0, 'yyyy-MM-dd'))) / 86_400_000)
  }

  private make(message: NewMessage): Message {
    return {
      nodetypeid: '',
      createtime: this.world.date(),
      mark: '0',
      severityLevel: 0,
      planEndStr: '',
      isread: '0',
      messagestatus: 0,
      ...message,
      messageid: `M${100_001 + this.count++}`,
    }
  }
}

export const todosOf = part(world => new Todos(world))

function newestFirst(messages: Message[]): Message[] {
  return messages.sort(
    (one, other) => other.createtime.localeCompare(one.createtime) || other.messageid.localeCompare(one.messageid),
  )
}
