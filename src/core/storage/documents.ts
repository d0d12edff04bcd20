// Documents that were fetched to be read. Only the last one stays on the phone.

import { deleteFile, download } from '@/platform/files/files'
import type { CallOptions } from '@/platform/workerCalls'
import { outsideAddress } from '../server/outside'

export const documentFolder = 'documents'

/** Gives the path under which the document lies, or nothing when it didn't arrive. */
export async function fetchDocument(url: string, name: string, options?: CallOptions): Promise<string | undefined> {
  const path = `${documentFolder}/${fileNameOf(name)}`
  await deleteFile(documentFolder).catch(error => console.warn('The last document could not be removed', error))
  return (await download(outsideAddress(url), path, options)) ? path : undefined
}

/** No folder part of a name takes effect, and the phone takes only so many letters. */
function fileNameOf(name: string): string {
  const last = name.split(/[\\/\0]/).at(-1)!
  return /^\.*$/.test(last) ? '-' : last.slice(-80)
}

/** What other apps get to see: they know a file by its extension, which some names lack. */
export function nameForOthers(path: string, extension: string): string {
  const name = path.split('/').at(-1)!
  return /\.[a-z]\w*$/i.test(name) || !/^\w{1,5}$/.test(extension) ? name : `${name}.${extension}`
}
