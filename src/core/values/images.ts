// Addresses of pictures on the image service, which resizes and turns them when they are fetched. Stored addresses have
// "@" for "=" and "#" for ",", so that they show the bare picture where nothing processes them.

import { isDefine } from './values'

const processing = '?x-oss-process=image'

/** A picture as a list hands it to the image browser: its address, or a record with the address in `src`. */
export type ListedImage = string | { src: string }

/** The address of a picture in a small size: aliThumbnail(photo.url, 300). No address stays none. */
export function aliThumbnail<T extends string | null | undefined>(src: T, height?: number | string): T | string {
  if (!isDefine(src)) return src
  const address = reviveImageList<string>(src)
  return `${address}${address.includes(processing) ? '' : processing}/resize,h_${Number(height) || 160}`
}

/** Makes stored addresses usable again: in a text, or in every text of a list or a record. */
export function reviveImageList<T>(value: T): T {
  if (typeof value === 'string') return revive(value) as T
  return JSON.parse(revive(JSON.stringify(value)))
}

function revive(text: string): string {
  return text.replaceAll('@', '=').replaceAll('#', ',')
}

/** The addresses of a list for the image browser: usable, and turned upright where the service processes them. */
export function uprightImages(list: readonly ListedImage[]): string[] {
  return addressesOf(reviveImageList(list)).map(address =>
    address.indexOf('?') > 0 ? `${address}/auto-orient,1` : address,
  )
}

export function addressesOf(list: readonly ListedImage[]): string[] {
  return list.map(image => (typeof image === 'string' ? image : image.src))
}

/** The file that a data address holds; its name ends with the kind of its content. */
export function base64toFile(dataUrl: string, name = 'file'): File {
  const comma = dataUrl.indexOf(',')
  const type = /:(.*?);/.exec(dataUrl.slice(0, comma))?.[1] ?? ''
  const bytes = Uint8Array.from(atob(dataUrl.slice(comma + 1)), character => character.charCodeAt(0))
  return new File([bytes], `${name}.${type.split('/')[1]}`, { type })
}
