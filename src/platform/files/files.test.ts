import { strToU8, zipSync } from 'fflate'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { fileExists, listFiles, readFile, unzip, writeFile } from './files'

// The worker's functions run in the page here, over a file system in memory.
vi.mock('../workerCalls', () => ({
  answerCalls: () => undefined,
  callWorker: () => async (name: string, args: unknown[]) => {
    const { work } = await import('./filesWorker')
    const call = { signal: new AbortController().signal, progress: () => undefined }
    return (work as unknown as Record<string, (...all: unknown[]) => unknown>)[name]!(call, ...args)
  },
}))

let room: number

interface Entry {
  kind: string
}

function file(name: string, parent: Map<string, Entry>) {
  let place = { name, parent }
  let content = new Uint8Array()
  const self = {
    kind: 'file',
    getFile: async () => new File([content], name),
    createSyncAccessHandle: async () => ({
      write(data: Uint8Array) {
        const fits = data.subarray(0, Math.max(0, room))
        room -= data.length
        content = new Uint8Array([...content, ...fits])
        return fits.length
      },
      flush: () => undefined,
      close: () => undefined,
    }),
    /** Over another file as little as in older browsers. */
    async move(to: { entries: Map<string, Entry> }, newName: string) {
      if (to.entries.has(newName)) throw new DOMException(newName, 'InvalidModificationError')
      place.parent.delete(place.name)
      place = { name: newName, parent: to.entries.set(newName, self) }
    },
  }
  return self
}

function folder() {
  const entries = new Map<string, Entry>()
  const get = (kind: string, make: () => Entry) => async (name: string, options?: { create: boolean }) => {
    if (!entries.has(name) && options?.create) entries.set(name, Object.assign(make(), { name }))
    const entry = entries.get(name)
    if (entry?.kind !== kind) throw new DOMException(name, entry ? 'TypeMismatchError' : 'NotFoundError')
    return entry
  }
  return {
    kind: 'directory',
    entries,
    keys: () => entries.keys(),
    removeEntry: async (name: string) => void entries.delete(name),
    getDirectoryHandle: get('directory', folder),
    getFileHandle: (name: string, options?: { create: boolean }) =>
      get('file', () => file(name, entries))(name, options),
  }
}

beforeEach(() => {
  room = 1_000_000
  const root = folder()
  vi.stubGlobal('navigator', { storage: { getDirectory: async () => root } })
})

const textOf = async (path: string) => (await readFile(path))?.text()

describe('a path', () => {
  it.each(['../photo', 'photo/../../x', '/photo', 'photo/', 'a//b', '.', '', 'a\\..\\b'])(
    'that could leave the folder is refused: "%s"',
    async path => {
      await expect(writeFile(path, new Blob(['x']))).rejects.toThrow('not allowed')
      await expect(readFile(path)).rejects.toThrow('not allowed')
    },
  )

  it('that names nothing gives nothing', async () => {
    expect([await fileExists('photo/a'), await readFile('photo/a'), await listFiles('photo')]).toEqual([
      false,
      undefined,
      [],
    ])
  })
})

it('replaces a file only by a whole one', async () => {
  await writeFile('photo/a', new Blob(['old']))
  room = 2
  await expect(writeFile('photo/a', new Blob(['new']))).rejects.toMatchObject({ name: 'QuotaExceededError' })
  expect(await textOf('photo/a')).toBe('old')
  expect(await listFiles('.unfinished')).toEqual([])

  room = 100
  await writeFile('photo/a', new Blob(['new']))
  expect([await textOf('photo/a'), await listFiles('photo')]).toEqual(['new', ['a']])
})

describe('an archive', () => {
  const plan = new Uint8Array(5000).map((_, index) => (index * 7919) % 251)
  const whole = zipSync({ 'plans/图纸.png': plan, 'empty.txt': new Uint8Array(), 'last.txt': strToU8('end') })

  it('is unpacked into its folder', async () => {
    await writeFile('P001.zip', new Blob([whole]))
    expect(await unzip('P001.zip', 'drawings/P001')).toHaveLength(3)
    expect(new Uint8Array(await (await readFile('drawings/P001/plans/图纸.png'))!.arrayBuffer())).toEqual(plan)
    expect(await textOf('drawings/P001/last.txt')).toBe('end')
    // The app may have ended before it was filled.
    expect(await fileExists('drawings/P001/empty.txt')).toBe(false)
  })

  const damaged = whole.slice()
  damaged.fill(255, 100, 200)
  /** Ends after the first file, and has the end of a whole one. */
  const shortened = new Uint8Array([...zipSync({ 'a.txt': strToU8('a') }).subarray(0, 38), ...whole.subarray(-22)])

  it.each([
    ['cut off', whole.subarray(0, -40)],
    ['damaged', damaged],
    ['without some of its files', shortened],
    ['with a file that leaves the folder', zipSync({ '../../evil.txt': strToU8('evil') })],
    ['that is none', strToU8('404 Not Found')],
  ])('%s is refused', async (_, archive) => {
    await writeFile('P001.zip', new Blob([archive as Uint8Array<ArrayBuffer>]))
    await expect(unzip('P001.zip', 'drawings/P001')).rejects.toThrow()
    expect(await fileExists('drawings/P001/plans/图纸.png')).toBe(false)
    expect([await fileExists('evil.txt'), await listFiles('.unfinished')]).toEqual([false, []])
  })
})
