// The watermark of site photos. The image service draws it whenever a photo is fetched, from parameters that follow the
// photo's address: a location icon and the project, the user, for process reports the position and the node, the date,
// and the time in large type.

import type { StoredPhoto } from '@/contract/uploads'
import { formatDate, getWeek } from '../texts/dates'

export interface WatermarkTexts {
  project: string
  user: string
  position?: string
  /** The process node; a watermark with a node has six lines, one without has four. */
  nodeName?: string
}

/** Of a photo whose width isn't known. */
const usualWidth = 1200

/** @param widths the photos' widths in pixels, by the file name that was sent with each */
export function addWatermark(
  photos: StoredPhoto[],
  texts: WatermarkTexts,
  widths: ReadonlyMap<string, number> = new Map(),
  now = new Date(),
): StoredPhoto[] {
  return photos.map(photo => {
    const address = typeof photo === 'string' ? photo : photo.url
    const name = address.slice(address.lastIndexOf('/') + 1)
    const marked = address + watermark(widths.get(name) ?? usualWidth, texts, now)
    return typeof photo === 'string' ? marked : { ...photo, url: marked }
  })
}

function watermark(width: number, { project, user, position = '', nodeName }: WatermarkTexts, now: Date): string {
  const large = Math.floor(width / 15)
  const small = Math.floor(width / 37.5)
  /** Measures are those of a photo 1080 pixels wide. */
  const scaled = (length: number) => Math.floor((length * small) / 28)

  const mark = (text: string, height: number, size = small) => [
    `size_${size}`,
    `text_${encode(text)}`,
    'color_FFFFFF',
    'shadow_80',
    'g_sw',
    `x_${scaled(30)}`,
    `y_${scaled(height)}`,
    't_80',
  ]
  const date = `${formatDate(now)} 星期${getWeek(now)}`
  const time = formatDate(now, 'HH:mm')
  const icon = encode('icon/location.png?x-oss-process=image/resize,P_3')
  const marks = [
    [`image_${icon}`, `type_${encode('wqy-zenhei')}`, ...mark(project, 30), `interval_${scaled(10)}`],
    mark(user, 72),
    ...(nodeName
      ? [mark(position, 118), mark(nodeName, 166), mark(date, 214), mark(time, 262, large)]
      : [mark(date, 118), mark(time, 166, large)]),
  ]
  // With "@" and "#" for "=" and ",", an address that nobody processes still shows the bare picture.
  return `?x-oss-process@image/${marks.map(parameters => `watermark#${parameters.join('#')}/`).join('')}`
}

/** Base64 for addresses, without padding. */
function encode(text: string): string {
  const bytes = String.fromCharCode(...new TextEncoder().encode(text))
  return btoa(bytes).replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '')
}
