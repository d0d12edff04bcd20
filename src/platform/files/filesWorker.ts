// Writes the app's files. Everything is written under a passing name first and moved to its place when it is whole.

import { Unzip, UnzipInflate } from 'fflate'
import { findFile, found, moveFile, openFolder, partsOf, unfinished } from './folder'
import { answerCalls, type Call } from '../workerCalls'

interface Writer {
  write(data: Uint8Array, options: { at: number }): number
  flush(): void
  close(): void
}

interface WritableFile extends FileSystemFileHandle {
  createSyncAccessHandle(): Promise<Writer>
}

export const work = {
  async write(_call: Call, path: string, data: Blob): Promise<void> {
    const file = await startFile(path)
    await file.fill(data.stream())
  },

  async download({ signal, progress }: Call, url: string, path: string): Promise<void> {
    // iPhones can't join two signals before iOS 17.4.
    const end = new AbortController()
    signal.addEventListener('abort', () => end.abort(signal.reason))
    let quiet: ReturnType<typeof setTimeout> | undefined
    const hasArrived = () => {
      clearTimeout(quiet)
      quiet = setTimeout(() => end.abort(new Error('Nothing more arrived')), 60_000)
    }
    hasArrived()
    try {
      const response = await fetch(url, { signal: end.signal })
      if (!response.ok || !response.body) throw new Error(`The server answered ${response.status}`)
      // A Wi-Fi that wants a login first answers everything with its own page, which would be kept as the file.
      if (response.headers.get('content-type')?.startsWith('text/html') && !/\.html?($|\?)/i.test(url))
        throw new Error('A page came in place of the file')
      // Some servers don't say how much will come.
      const total = Number(response.headers.get('content-length')) || Infinity
      const file = await startFile(path)
      await file.fill(response.body, received => {
        hasArrived()
        progress(received, Math.max(received, total))
      })
    } finally {
      clearTimeout(quiet)
    }
  },

  async unzip({ signal, progress }: Call, path: string, folder: string): Promise<string[]> {
    const archive = await findFile(path)
    if (!archive) throw new DOMException(`There is no file ${path}`, 'NotFoundError')
    const expected = await countEntries(archive)
    let entries = 0
    const names: string[] = []
    /** The reader gives its pieces without waiting, so they stand in line until they are written. */
    const pieces: { path: string; data: Uint8Array; last: boolean }[] = []
    const unpacker = new Unzip(entry => {
      entries += 1
      if (entry.name.endsWith('/')) return
      const target = `${folder}/${entry.name}`
      partsOf(target)
      names.push(entry.name)
      entry.ondata = (error, data, last) => {
        if (error) throw error
        pieces.push({ path: target, data, last })
      }
      entry.start()
    })
    unpacker.filenameDecoder = name => new TextDecoder().decode(name)
    unpacker.register(UnzipInflate)

    let file: UnfinishedFile | undefined
    try {
      for (let start = 0; start < archive.size; start += pieceSize) {
        signal.throwIfAborted()
        const end = Math.min(start + pieceSize, archive.size)
        unpacker.push(new Uint8Array(await archive.slice(start, end).arrayBuffer()), end === archive.size)
        for (const piece of pieces.splice(0)) {
          file ??= await startFile(piece.path)
          file.add(piece.data)
          if (!piece.last) continue
          await file.finish()
          file = undefined
        }
        progress(end, archive.size)
      }
    } finally {
      await file?.giveUp()
    }
    if (file || entries !== expected) throw new Error('The archive is not whole')
    return names
  },
}

export type FilesWork = typeof work

const pieceSize = 256 * 1024

/** The number of entries that the directory at the end of an archive names. */
async function countEntries(archive: Blob): Promise<number> {
  const end = new DataView(await archive.slice(-65_557).arrayBuffer())
  for (let at = end.byteLength - 22; at >= 0; at--)
    if (end.getUint32(at, true) === 0x06054b50) return end.getUint16(at + 10, true)
  throw new Error('This is no whole archive')
}

type UnfinishedFile = Awaited<ReturnType<typeof startFile>>

async function startFile(path: string) {
  const place = partsOf(path)
  const finalName = place.pop()!
  const folder = await openFolder([unfinished])
  const name = crypto.randomUUID()
  const file = (await folder.getFileHandle(name, { create: true })) as WritableFile
  const writer = await file.createSyncAccessHandle()
  let size = 0

  const self = {
    add(data: Uint8Array): void {
      const written = writer.write(data, { at: size })
      if (written !== data.length) throw new DOMException('The phone is full', 'QuotaExceededError')
      size += written
    },
    async finish(): Promise<void> {
      writer.flush()
      writer.close()
      await moveFile(file, folder, await openFolder(place), finalName)
    },
    async giveUp(): Promise<void> {
      writer.close()
      await found(folder.removeEntry(name))
    },
    async fill(data: ReadableStream<Uint8Array>, onPiece?: (size: number) => void): Promise<void> {
      try {
        const reader = data.getReader()
        for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
          self.add(piece.value)
          onPiece?.(size)
        }
        await self.finish()
      } catch (error) {
        await self.giveUp()
        throw error
      }
    },
  }
  return self
}

/** What a page left behind that ended while it wrote. */
async function removeLeftovers(): Promise<void> {
  const folder = await openFolder([unfinished])
  const yesterday = Date.now() - 24 * 60 * 60 * 1000
  for await (const [name, file] of folder.entries())
    if (file.kind === 'file' && (await file.getFile()).lastModified < yesterday) await found(folder.removeEntry(name))
}

void removeLeftovers().catch(() => undefined)
answerCalls(work)
