// Photos from the camera and the album. Each is copied into the app's own files at once; forms hold the paths.

import { fileExists, writeFile } from '@/platform/files/files'
import { choosePictures, makePicture } from '@/platform/files/media'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import type { PicturePlan } from '@/platform/files/renderPicture'
import { formatDate } from '../texts/dates'
import { getString } from '../texts/language'
import { ownText } from '../texts/ownTexts'

const folder = 'photo/'
const longestSide = 2560

export interface AlbumOptions {
  /** The number that the user is told when more pictures were chosen than fit; `max` by itself. */
  limit?: number
  /** Takes none of too many pictures, in place of the first ones. */
  allOrNone?: boolean
  /** So many photos are being read: a phone takes a moment for each. */
  reads?: (count: number) => void
}

export interface PhotoOptions extends AlbumOptions {
  cameraOnly?: boolean
}

export interface NewPhotos {
  /** With the camera, not from the album. */
  taken: boolean
  photos: string[]
}

/** Whether an address is a photo on this phone. A stored avatar has a processing query behind the path. */
export function isLocalPhoto(address: string): boolean {
  return address.startsWith(folder)
}

export async function takePhoto(
  window: PlatformWindow,
  { reads }: Pick<AlbumOptions, 'reads'> = {},
): Promise<string | undefined> {
  const [picture] = await choosePictures({ camera: true })
  if (!picture) return undefined
  reads?.(1)
  return keepPicture(window, picture)
}

export async function choosePhotos(
  window: PlatformWindow,
  max: number,
  { limit = max, allOrNone = false, reads }: AlbumOptions = {},
): Promise<string[]> {
  const chosen = await choosePictures({ several: max > 1 })
  const photos: string[] = []
  // What is missing is told when the others are there: whoever waits to send the form must see why it stays.
  let tellLack = () => {}
  const toast: PlatformWindow['toast'] = (...words) => void (tellLack = () => window.toast(...words))
  if (chosen.length <= max || !allOrNone) {
    reads?.(Math.min(chosen.length, max))
    const stopWaiting = tellWhenSlow(window)
    for (const picture of chosen.slice(0, max)) photos.push((await keepPicture({ toast }, picture)) ?? '')
    stopWaiting()
  }
  if (chosen.length > max) window.toast(limitText(limit))
  tellLack()
  return photos.filter(Boolean)
}

/** "Only so many pictures at a time". */
export function limitText(max: number): string {
  return getString('ID_PICTURES_ALLOW').replace('￥￥', String(max))
}

/** Keeps a picture as a photo of our own: upright, of a sound size, under a new name. Tells the user when it can't. */
export async function keepPicture(
  window: Pick<PlatformWindow, 'toast'>,
  picture: Blob,
  plan?: PicturePlan,
): Promise<string | undefined> {
  let photo: Blob
  try {
    photo = await makePicture(picture, { longest: longestSide, ...plan })
  } catch (error) {
    console.warn('A picture could not be read', error)
    window.toast(ownText('pictureUnreadable'), { time: 3000 })
    return undefined
  }
  try {
    const path = await newPath()
    await writeFile(path, photo)
    return path
  } catch (error) {
    console.warn('A photo could not be kept', error)
    window.toast(ownText('photoNotKept'), { time: 4000 })
    return undefined
  }
}

/** `photo/20260101093000-12345.jpg` */
async function newPath(): Promise<string> {
  const path = `${folder}${formatDate(new Date(), 'yyyyMMddHHmmss')}-${Math.floor(Math.random() * 100_000)}.jpg`
  return (await fileExists(path)) ? newPath() : path
}

/** Shows the loading toast when the photos take longer than a moment. */
function tellWhenSlow(window: PlatformWindow): () => void {
  const stop = window.after(300, () => window.toast(getString('ID_LOADING_IN'), { time: 0, busy: true }))
  return () => {
    stop()
    window.closeToast()
  }
}
