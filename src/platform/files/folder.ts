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

/** The file, or nothing where there is none. An empty one counts as none: `copyFile` may never have filled it. */
export async function findFile(path: string): Promise<File | undefined> {
  const parts = partsOf(path)
  const name = parts.pop()!
  const folder = await findFolder(parts)
  const handle = await found(folder?.getFileHandle(name))
  const file = await found(handle?.getFile())
  return file?.size ? file : undefined
}

interface MovableFile extends FileSystemFileHandle {
  createSyncAccessHandle(): Promise<{ flush(): void; close(): void }>
  move(folder: FileSystemDirectoryHandle, name: string): Promise<void>
}

/** Moves a file out of its folder, in a worker; one that has the new name there is replaced. */
export async function moveFile(
  handle: FileSystemFileHandle,
  folder: FileSystemDirectoryHandle,
  newFolder: FileSystemDirectoryHandle,
  newName: string,
): Promise<void> {
  const file = handle as MovableFile
  try {
    await file.move(newFolder, newName)
  } catch (error) {
    const reason = (error as Error).name
    if (reason === 'NotAllowedError') {
      // Androids move no files from Chrome 110 to 123 or so.
      await copyFile(file, newFolder, newName)
      await folder.removeEntry(file.name)
    } else if (replacesNone.includes(reason) && (await found(newFolder.getFileHandle(newName)))) {
      await newFolder.removeEntry(newName)
      await file.move(newFolder, newName)
    } else throw error
  }
}

/** How Chrome 109 and older iPhones refuse to move a file over another one. */
const replacesNone = ['InvalidModificationError', 'UnknownError']

/** Until the copy is whole, the former file stands in its place, or an empty one. */
async function copyFile(file: FileSystemFileHandle, folder: FileSystemDirectoryHandle, name: string): Promise<void> {
  const copy = (await folder.getFileHandle(name, { create: true })) as MovableFile
  await (await file.getFile()).stream().pipeTo(await copy.createWritable())
  // It has to be on the disk before the first one goes. Whoever else writes to this place right now sees to that as well.
  const written = await copy.createSyncAccessHandle().catch(() => undefined)
  written?.flush()
  written?.close()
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
