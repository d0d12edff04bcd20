// Browsers write the web storage of a page late: of a phone that dies, Chromium loses the last half minute and more, while
// databases have everything. So each change also goes into this journal, which is written at once, and the next start puts
// back what the web storage has missed.
//
// Changes are numbered, and the web storage holds the number of the last one. It is written in the order of the changes:
// what it has missed is what stands in the journal under a higher number.

interface Change {
  key: string
  /** Null: the key was removed. */
  text: string | null
  number: number
}

const lastNumber = 'lastChange'
/** Whoever can't open the journal by then starts without. */
const patience = 2000
/** What is older has reached the web storage long ago. */
const keptFor = 7 * 86_400_000

/** Before anything reads the store. */
export async function putBackMissed(): Promise<void> {
  if (!globalThis.indexedDB) return
  try {
    const tooLate = new Promise<never>((_, reject) => setTimeout(reject, patience, 'It takes too long to open'))
    const latest = await Promise.race([readLatest(), tooLate])
    const missed = latest.filter(({ number }) => number > numberOfLast())
    // All of it fits in once what it replaces has gone.
    for (const { key } of missed) localStorage.removeItem(key)
    for (const { key, text } of missed) if (text !== null) localStorage.setItem(key, text)
    for (const { key } of missed) noteChange(key)
    if (latest.length === 0) catchUp().catch(doWithout)
    else if (missed.length === 0) trim().catch(doWithout)
  } catch (error) {
    console.warn('The store has no journal', error)
  }
}

/** Then the browser's own writing has to do. */
const doWithout = () => {}

/** The last change that the web storage knows of, and all after it. */
async function readLatest(): Promise<Change[]> {
  const journal = await open('readonly')
  return answer<Change[]>(journal.index('number').getAll(IDBKeyRange.lowerBound(numberOfLast())))
}

const changed = new Set<string>()

/** Writes down what the key holds when the running code has ended. */
export function noteChange(key: string): void {
  if (!globalThis.indexedDB) return
  if (changed.size === 0) queueMicrotask(() => write().catch(doWithout))
  changed.add(key)
}

async function write(): Promise<void> {
  const keys = [...changed]
  changed.clear()
  const journal = await open('readwrite')
  // The time, so that two tabs don't give the same number.
  const number = Math.max(Date.now(), numberOfLast() + 1)
  localStorage.setItem(lastNumber, String(number))
  for (const key of keys) journal.put({ key, text: localStorage.getItem(key), number } satisfies Change)
}

/** A page that was left with its last change has not seen it into the journal. */
async function catchUp(): Promise<void> {
  const journal = await open('readonly')
  const keys = await answer(journal.getAllKeys())
  for (const key of new Set([...storedKeys(), ...(keys as string[])])) noteChange(key)
}

async function trim(): Promise<void> {
  const journal = await open('readwrite')
  const old = IDBKeyRange.upperBound(Math.min(Date.now() - keptFor, numberOfLast() - 1))
  for (const key of await answer(journal.index('number').getAllKeys(old))) journal.delete(key)
}

export function storedKeys(): string[] {
  return Object.keys(localStorage).filter(key => key !== lastNumber)
}

function numberOfLast(): number {
  return Number(localStorage.getItem(lastNumber))
}

let database: Promise<IDBDatabase> | undefined

async function open(mode: IDBTransactionMode): Promise<IDBObjectStore> {
  database ??= openDatabase()
  return (await database).transaction('changes', mode, { durability: 'strict' }).objectStore('changes')
}

async function openDatabase(): Promise<IDBDatabase> {
  const request = indexedDB.open('kestrin-store', 1)
  request.onupgradeneeded = () =>
    request.result.createObjectStore('changes', { keyPath: 'key' }).createIndex('number', 'number')
  const opened = await answer(request)
  // iPhones close it while the app is in the background.
  opened.onclose = () => (database = undefined)
  return opened
}

function answer<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
