// The app's own folder in the browser's private file system, for the page and for workers alike.

const place = 'files'

/** Files that are being written; they move to their place when they are whole. */
export const unfinished = '.unfinished'

export class PathRefused extends Error {
  override name = 'PathRefused'
}

/** The names in a path, outermost first. A path that could lead out of the folder is refused. */
export function partsOf(path: string): string[] {
  const parts = path.split('/')
  if (parts.some(part => part === '' || part === '.' || part === '..') || /[\\\0]/.test(path))
    throw new PathRefused(`This path is not allowed: ${path}`)
  return parts
}

export async function openFolder(parts: string[]): Promise<FileSystemDirectoryHandle> {
  let folder = await navigator.storage.getDirectory()
  for (const part of [place, ...parts]) folder = await folder.getDirectoryHandle(part, { create: true })
  return folder
}

/** The folder, or nothing where there is none. */
export async function findFolder(parts: string[]): Promise<FileSystemDirectoryHandle | undefined> {
  let folder: FileSystemDirectoryHandle | undefined = await navigator.storage.getDirectory()
  for (const part of [place, ...parts]) folder = await found(folder?.getDirectoryHandle(part))
  return folder
}

export async function findFile(path: string): Promise<FileSystemFileHandle | undefined> {
  const parts = partsOf(path)
  const name = parts.pop()!
  const folder = await findFolder(parts)
  return found(folder?.getFileHandle(name))
}

/** Nothing in place of something that isn't there, or is a file where a folder was meant. */
export async function found<T>(search: Promise<T> | undefined): Promise<T | undefined> {
  try {
    return await search
  } catch (error) {
    if (error instanceof DOMException && ['NotFoundError', 'TypeMismatchError'].includes(error.name)) return undefined
    throw error
  }
}
