import { outsideAddress } from '@/core/server/outside'
import { download, readFile } from '@/platform/files/files'
import type { CallOptions } from '@/platform/workerCalls'

/**
 * The picture of a drawing: from the project's package of drawings, or as it was kept when it was shown before, or from
 * its address, and then it is kept for work without a network. Nothing when it can't be had.
 */
export async function findPicture(
  projectId: string,
  address: string,
  options?: CallOptions,
): Promise<Blob | undefined> {
  const file = `${projectId}/${address.slice(address.lastIndexOf('/') + 1)}`
  const kept = `cachepic/${file}`
  try {
    const stored = (await readFile(`drawings/${file}`)) ?? (await readFile(kept))
    if (stored) return stored
    return (await download(outsideAddress(address), kept, options)) ? await readFile(kept) : undefined
  } catch (error) {
    console.warn('A drawing could not be read from the phone', error)
    return undefined
  }
}
