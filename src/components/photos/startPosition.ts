import { isDefine } from '@/core/values/values'

/** Where the preview starts: at a photo named by its path or address, or at a position counted from 0. */
export function startPosition(photos: readonly string[], start: string): number {
  const named = isDefine(start) ? photos.indexOf(start) : -1
  const position = named >= 0 ? named : Number(start)
  return position in photos ? position : 0
}
