// The app's own files: photos, drawings, downloads. Paths are relative to the app's folder:
//
//   await writeFile('photo/20260101093000-12345.jpg', blob)
//   await download(address, 'drawings/P001.zip', { onProgress: (received, total) => ... })
//
// What is written appears under its path only when it is whole. A path that would leave the folder is refused.

import type { FilesWork } from './filesWorker'
import { findFile, findFolder, found, partsOf, unfinished } from './folder'
import { callWorker, type CallOptions } from '../workerCalls'

// Phones allow writing in a worker only.
const call = callWorker<FilesWork>(() => new Worker(new URL('./filesWorker.ts', import.meta.url), { type: 'module' }))

/** Rejects when the file can't be kept, with the name "QuotaExceededError" when the phone is full. */
export function writeFile(path: string, data: Blob): Promise<void> {
  return call('write', [path, data])
}

export function readFile(path: string): Promise<Blob | undefined> {
  return findFile(path)
}

export async function fileExists(path: string): Promise<boolean> {
  return Boolean(await findFile(path)) || Boolean(await findFolder(partsOf(path)))
}

/** Removes a file, or a folder with all that is in it; a missing one is as good as removed. */
export async function deleteFile(path: string): Promise<void> {
  const parts = partsOf(path)
  const name = parts.pop()!
  const folder = await findFolder(parts)
  await found(folder?.removeEntry(name, { recursive: true }))
}

/** The names of the files and folders in a folder. */
export async function listFiles(folder: string): Promise<string[]> {
  const names: string[] = []
  for await (const name of (await findFolder(partsOf(folder)))?.keys() ?? []) if (name !== unfinished) names.push(name)
  return names
}

/** Gives false when the file didn't arrive whole; then nothing stands under the path that wasn't there before. */
export async function download(url: string, path: string, options?: CallOptions): Promise<boolean> {
  partsOf(path)
  try {
    await call('download', [new URL(url, document.baseURI).href, path], options)
    return true
  } catch (error) {
    console.warn(`The download of ${path} failed`, error)
    return false
  }
}

/** Unpacks an archive into a folder and gives the names of its files; rejects when the archive is broken. */
export function unzip(path: string, folder: string, options?: CallOptions): Promise<string[]> {
  return call('unzip', [path, folder], options)
}
