// The files in which SQLite's file pool keeps the database: each has any name, and begins with the one that SQLite knows.

import { found, moveFile, openFolder } from '../files/folder'

/** What stands before SQLite's own content. */
const headSize = 4096
const longestName = 512
/** How SQLite has opened it: as a database. */
const databaseKind = 0x100

interface OpenFile {
  write(data: Uint8Array, options: { at: number }): number
  getSize(): number
  truncate(size: number): void
  close(): void
}

interface PoolFile extends FileSystemFileHandle {
  createSyncAccessHandle(): Promise<OpenFile>
}

interface Content {
  file: PoolFile
  name: string
  size: number
}

export class ContentInTheWay extends Error {
  override name = 'ContentInTheWay'
}

/** The pool empties each file whose head it can't read, were it the database. In here it fails instead, which costs no time. */
export async function keepContents<T>(openPool: () => Promise<T>): Promise<T> {
  const files = (globalThis as unknown as { FileSystemSyncAccessHandle: { prototype: OpenFile } })
    .FileSystemSyncAccessHandle.prototype
  const { truncate } = files
  files.truncate = function (size) {
    if (this.getSize() > size) throw new ContentInTheWay()
    truncate.call(this, size)
  }
  try {
    return await openPool()
  } finally {
    files.truncate = truncate
  }
}

/**
 * Sees to it that one file bears the database's name: the one whose head is damaged, or the new one when
 * `replaceDatabase` was cut off.
 */
export async function nameDatabase(name: string): Promise<void> {
  const contents = (await listContents()).filter(({ name: other }) => other !== `${name}-journal`)
  if (contents.length === 0 || contents.some(content => content.name === name)) return
  const [{ file }] = contents.sort((one, other) => other.size - one.size) as [Content]
  const head = new Uint8Array(headSize)
  new TextEncoder().encodeInto(name, head)
  new DataView(head.buffer).setUint32(longestName, databaseKind)
  const writer = await file.createSyncAccessHandle()
  writer.write(head, { at: 0 })
  writer.close()
}

/** Puts the database's file aside, among the app's own, and another one of the pool in its place. */
export async function replaceDatabase(name: string): Promise<void> {
  const content = (await listContents()).find(content => content.name === name)
  const pool = await findPool()
  if (content && pool) await moveFile(content.file, pool, await openFolder(['damaged']), name.slice(1))
  await nameDatabase(name)
}

async function findPool(): Promise<FileSystemDirectoryHandle | undefined> {
  const root = await navigator.storage.getDirectory()
  const pool = await found(root.getDirectoryHandle('.kestrin'))
  return found(pool?.getDirectoryHandle('.opaque'))
}

async function listContents(): Promise<Content[]> {
  const folder = await findPool()
  const contents: Promise<Content[]>[] = []
  for await (const file of folder?.values() ?? [])
    if (file.kind === 'file') contents.push(readContent(file as PoolFile))
  return (await Promise.all(contents)).flat()
}

/** Most files are empty: the pool holds them ready. */
async function readContent(handle: PoolFile): Promise<Content[]> {
  const file = await handle.getFile()
  if (file.size <= headSize) return []
  const [name = ''] = (await file.slice(0, longestName).text()).split('\0')
  return [{ file: handle, name, size: file.size }]
}
