// What the operations of an area are made of. Each area has a file in `operations/` whose default export lists them:
//
//   export default {
//     'message/listinfo': ({ person, body, world }) => ({ todolist: todosOf(world).page(person, body) }),
//     'bootPage/getBootPage': open(({ body }) => ({ ... })),
//   } satisfies Operations

import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Person } from './people'
import type { World } from './world'

export interface Call {
  world: World
  /** Who acts: it comes from the token, never from the fields of the request. */
  person: Person
  body: Fields
}

/** What arrives in a request: a number or a text, depending on the screen. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each operation knows the fields that it reads
export type Fields = Record<string, any>

/** Answers with the operation's own fields; `result` "200" is added. */
export type Operation = (call: Call) => object | void | Promise<object | void>

/** An operation that needs no login: `person` is only there when the token is good. */
export type OpenOperation = { open: (call: Omit<Call, 'person'> & { person?: Person }) => ReturnType<Operation> }

export function open(run: OpenOperation['open']): OpenOperation {
  return { open: run }
}

/** Group and path as in the app's endpoint table, without ".do". */
export type Operations = Record<string, Operation | OpenOperation>

/** Anything that isn't an operation: files, pages, uploads. The longest path that the address begins with answers. */
export type Route = (request: IncomingMessage, response: ServerResponse, world: World, url: URL) => void | Promise<void>
export type Routes = Record<string, Route>

/** For files that people or other servers have made: opened by themselves, they must not act as pages of the app. */
export const foreign = { 'Content-Security-Policy': 'sandbox' }

/** The page of a list that a request asks for; of 20 rows where it names no size. */
export function pageOf<Row>(rows: readonly Row[], { pagenum, pagesize }: Fields): Row[] {
  const size = Number(pagesize) || 20
  const start = (Number(pagenum) - 1) * size
  return rows.slice(start, start + size)
}

/** Thrown by an operation: the user is shown the text. */
export class Refusal extends Error {
  constructor(
    desc: string,
    readonly result = '500',
  ) {
    super(desc)
  }
}
