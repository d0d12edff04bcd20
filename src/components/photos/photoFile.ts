import { isLocalPhoto } from '@/core/storage/photos'
import { readFile } from '@/platform/files/files'
import { makePicture } from '@/platform/files/media'

/** The file of a photo on this phone, or a picture of it that is at most so many pixels high. */
export async function readPhoto(photo: string, height?: number): Promise<Blob | undefined> {
  const [path = ''] = photo.split('?')
  try {
    const file = await readFile(path)
    return file && height ? await makePicture(file, { height }) : file
  } catch (error) {
    console.warn('A photo could not be read', path, error)
    return undefined
  }
}

/** Addresses under which the browser shows photos as they are; `release` frees those of local ones. */
export async function showPhotos(photos: readonly string[]): Promise<{ addresses: string[]; release: () => void }> {
  const local: string[] = []
  const addresses = await Promise.all(
    photos.map(async photo => {
      const file = isLocalPhoto(photo) ? await readPhoto(photo) : undefined
      if (!file) return photo
      const address = URL.createObjectURL(file)
      local.push(address)
      return address
    }),
  )
  return { addresses, release: () => local.forEach(URL.revokeObjectURL) }
}
