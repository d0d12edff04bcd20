// Work that waits for the server, in tables of the local database. Each kind of work has a table, and a `Queue` that says
// what its columns hold and how a row is sent; CONTRIBUTING has an example. Rows are sent by `submission.ts`.

import type { Envelope, Recorded, UnansweredRequest, WorkTable } from '@/contract/queues'
import { createStatement } from '@/contract/tables'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { getRecord, isStored, setRecord } from '@/platform/store'
import type { Outcome } from '../server/outcome'
import { isSender, sealEnvelope } from '../server/requestFields'
import type { SendOptions } from '../server/upload'
import {
  DatabaseFailure,
  orNothing,
  SQLite_exeSql,
  SQLite_selSql,
  SQLite_transaction,
  type Step,
  type Value,
} from '../storage/database'
import type { Look } from './look'

export interface QueueRow {
  id: string
}

type Column<R> = keyof R & string
type Refused = Extract<Outcome<unknown>, { ok: false }>

export interface Queue<R extends QueueRow> {
  /** One of `workTables`: the photos that its rows name stay on the phone. It is made with the first row. */
  table: WorkTable
  columns: readonly Column<R>[]
  /** Which rows wait to be sent, where not all of them do. */
  condition?: string
  /** In which order lists show the rows; the order of writing by itself. */
  order?: string
  /** The JSON column that also says who recorded the row, and where. */
  notes: Column<R>
  /** The column with the endpoint's full address. */
  address?: Column<R>
  /**
   * The columns that the request is made of, where it isn't all but the notes, or what of the row goes out: whoever changes it
   * after an answer got lost is told when the former has arrived.
   */
  request?: readonly Column<R>[] | ((row: R) => unknown)
  /** Uploads the row's photos and sends its request, through `post_multipart2` with these options. */
  send: (window: PlatformWindow, row: R, options?: SendOptions) => Promise<Outcome<unknown>>
  /** Whether the server has the row, whose request got no answer; `look.ts` shows how to find out. */
  hasArrived: (row: R, look: Look) => Promise<boolean>
  /** What is written down together with the removal of a row that the server has accepted. */
  noteAccepted?: (row: R) => Step[]
  /** Notes on a row that was sent from its list why it was not accepted. */
  hasFailed?: (row: R, outcome: Refused) => Promise<void>
  /** Runs after a row was deleted, because the server has it or by the user. */
  hasGone?: (row: R, how: 'sent' | 'deleted') => Promise<void>
}

export interface Notes extends Pick<Recorded, 'work' | 'news'> {
  /** What was sealed when the form was opened. */
  from?: Envelope
  /** The row that these take the place of, whatever they are about. */
  instead?: string
}

/**
 * Writes rows for the person who is logged in, all or none. What this person has waiting under the same id, such as another
 * action on the same problem, is replaced.
 * @returns the rows as they stand in the table
 */
export async function keepRows<R extends QueueRow>(
  queue: Queue<R>,
  rows: R[],
  { from = sealEnvelope(), instead, ...notes }: Notes = {},
): Promise<R[]> {
  // It would belong to nobody, or to whoever has taken the phone over.
  if (!from.account || !isSender(from)) throw new DatabaseFailure('Nobody is logged in who could own the rows')
  if (!isStored('acceptedRows')) markAccepted([])
  const found: (R | undefined)[] = []
  for (const row of rows) found.push(await findSame(queue, row))
  const replaced = instead && found.every(same => same?.id !== instead) ? await findRow(queue, instead) : undefined

  const kept: R[] = []
  for (const [index, row] of rows.entries()) {
    const same = found[index]
    const before = same ?? replaced
    // What comes from the table itself stays the work that it was.
    const { work = notes.work } = recordedOf(queue, row)
    const unanswered = before && unansweredBefore(queue, before, row, work)
    const recorded = { ...from, at: Date.now(), ...notes, work, unanswered }
    const text = JSON.stringify({ ...notesOf(queue, row), recorded })
    kept.push({ ...row, id: same?.id ?? (await freeId(queue, row)), [queue.notes]: text })
  }
  await SQLite_transaction([
    { sql: createStatement(queue.table, { columns: queue.columns, key: 'id' }) },
    { sql: writeStatement(queue), rows: kept.map(row => queue.columns.map(column => String(row[column] ?? ''))) },
    ...(replaced ? [{ sql: `DELETE FROM ${queue.table} WHERE id = ?`, values: [replaced.id] }] : []),
  ])
  return kept
}

/** What went out of the same work before its row was written again, with what it read then where that has changed. */
function unansweredBefore<R extends QueueRow>(queue: Queue<R>, before: R, row: R, name?: string) {
  // Older rows have no name.
  const { unanswered, work = name } = recordedOf(queue, before)
  if (!unanswered || work !== name) return undefined
  const { request = queue.columns.filter(column => column !== 'id' && column !== queue.notes) } = queue
  const read = (row: R) => JSON.stringify(typeof request === 'function' ? request(row) : request.map(name => row[name]))
  return { ...unanswered, sent: unanswered.sent ?? (read(before) === read(row) ? undefined : before) }
}

/** A row that is written again keeps its place in lists without an order of their own. */
function writeStatement<R extends QueueRow>({ table, columns }: Queue<R>): string {
  const changes = columns.map(column => `${column} = excluded.${column}`)
  return `INSERT INTO ${table} VALUES (${columns.map(() => '?')}) ON CONFLICT (id) DO UPDATE SET ${changes}`
}

/** Changes what a row says of itself, here and in its table, unless it has been written again since. */
export async function changeRecorded<R extends QueueRow>(
  queue: Queue<R>,
  row: R,
  fields: Partial<Recorded>,
): Promise<void> {
  const before = row[queue.notes] as Value
  const text = JSON.stringify({ ...notesOf(queue, row), recorded: { ...recordedOf(queue, row), ...fields } })
  const sql = `UPDATE ${queue.table} SET ${queue.notes} = ? WHERE id = ? AND ${queue.notes} IS ?`
  await SQLite_exeSql(sql, [text, row.id, before])
  Object.assign(row, { [queue.notes]: text })
}

/** Notes that a row's request goes out. Its form may have written it again while the photos went up. */
export async function noteUnanswered<R extends QueueRow>(
  queue: Queue<R>,
  row: R,
  unanswered: UnansweredRequest,
): Promise<void> {
  await changeRecorded(queue, row, { unanswered })
  const latest = await findRow(queue, row.id)
  if (!latest || latest[queue.notes] === row[queue.notes]) return
  const same = unansweredBefore(queue, row, latest, recordedOf(queue, latest).work)
  if (same) await changeRecorded(queue, latest, { unanswered: same })
}

/** The rows of the person who is logged in, with older ones that don't say whose they are. */
export async function ownRows<R extends QueueRow>(queue: Queue<R>): Promise<R[]> {
  const rows = await waitingRows(queue, `TRUE ORDER BY ${queue.order ?? 'rowid'}`)
  return rows.filter(row => isOwn(queue, row))
}

export async function findRow<R extends QueueRow>(queue: Queue<R>, id: string): Promise<R | undefined> {
  const [row] = await waitingRows(queue, 'id = ?', [id])
  return row
}

/** What the person who is logged in has waiting for the same thing. */
export async function findSame<R extends QueueRow>(queue: Queue<R>, row: R): Promise<R | undefined> {
  const rows = await waitingRows(queue, 'id IN (?, ?)', [row.id, ownId(row)])
  return rows.find(other => isOwn(queue, other))
}

export function removeRow<R extends QueueRow>({ table }: Queue<R>, id: string): Promise<void> {
  return SQLite_exeSql(`DELETE FROM ${table} WHERE id = ?`, [id])
}

/**
 * Takes away what the server has accepted, unless it has changed since. Until that has worked, a mark keeps the row from
 * being shown or sent again.
 */
export async function removeAccepted<R extends QueueRow>(queue: Queue<R>, row: R): Promise<void> {
  const mark = markOf(queue, row)
  markAccepted([...new Set([...acceptedRows(), mark])])
  try {
    const sql = `DELETE FROM ${queue.table} WHERE id = ? AND ${queue.notes} IS ?`
    const values = [row.id, row[queue.notes] as Value]
    await SQLite_transaction([...(queue.noteAccepted?.(row) ?? []), { sql, values }])
  } catch (error) {
    return console.warn('An accepted row could not be deleted', error)
  }
  markAccepted(acceptedRows().filter(other => other !== mark))
  await orNothing(queue.hasGone?.(row, 'sent'))
}

async function waitingRows<R extends QueueRow>(queue: Queue<R>, condition: string, values?: Value[]): Promise<R[]> {
  const sql = `SELECT * FROM ${queue.table} WHERE ${queue.condition ?? 'TRUE'} AND ${condition}`
  const rows = await SQLite_selSql<R>(sql, values)
  const accepted = rows.filter(row => acceptedRows().includes(markOf(queue, row)))
  for (const row of accepted) void removeAccepted(queue, row)
  return rows.filter(row => !accepted.includes(row))
}

function acceptedRows(): string[] {
  return (getRecord('acceptedRows') ?? []).filter(mark => mark.trim())
}

/** Blanks among them keep the room that marks need in a store which is full by then. */
const roomForMarks = 4000

function markAccepted(marks: string[]): void {
  const taken = [...marks, ''].join('","').length
  try {
    setRecord('acceptedRows', [...marks, ' '.repeat(Math.max(0, roomForMarks - taken))])
  } catch (error) {
    // The rows go all the same.
    console.warn('Accepted rows could not be marked', error)
  }
}

function markOf<R extends QueueRow>(queue: Queue<R>, row: R): string {
  return [queue.table, row.id, recordedOf(queue, row).at].join('/')
}

/** A problem's id, unless the row of somebody else has it. */
async function freeId<R extends QueueRow>(queue: Queue<R>, row: R): Promise<string> {
  return (await findRow(queue, row.id)) ? ownId(row) : row.id
}

function ownId({ id }: QueueRow): string {
  return `${id}/${getRecord('userInfo')?.account}`
}

export function isOwn<R extends QueueRow>(queue: Queue<R>, row: R): boolean {
  const { account } = recordedOf(queue, row)
  return account === undefined || account === getRecord('userInfo')?.account
}

/** Older rows say nothing, or only have the account in a column. */
export function recordedOf<R extends QueueRow>(queue: Queue<R>, row: R): Partial<Recorded> {
  return notesOf(queue, row).recorded ?? ('account' in row ? { account: String(row.account) } : {})
}

/** What older rows don't say is as it is now. */
export function envelopeOf<R extends QueueRow>(queue: Queue<R>, row: R): Envelope {
  return { ...sealEnvelope(), ...recordedOf(queue, row) }
}

function notesOf<R extends QueueRow>({ notes }: Queue<R>, row: R): { recorded?: Recorded } {
  try {
    return JSON.parse(String(row[notes])) ?? {}
  } catch {
    return {}
  }
}
