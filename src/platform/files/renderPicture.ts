// Makes a new picture of an old one: upright, smaller, a part of it, with lines drawn on it.

/** A line that a finger drew; positions and width in pixels of the upright picture. */
export interface Stroke {
  colour: string
  width: number
  points: [x: number, y: number][]
}

export interface PicturePlan {
  /** The most that the longer side may have, in pixels. A strip may have more there, but no more pixels than a photo. */
  longest?: number
  /** The most that the height may have, in pixels. */
  height?: number
  /** The part that is kept, in pixels of the upright picture. */
  area?: { left: number; top: number; width: number; height: number }
  strokes?: Stroke[]
}

/** Gives a JPEG file; rejects when the picture can't be read. */
export async function renderPicture(source: Blob, { area, strokes = [], ...most }: PicturePlan): Promise<Blob> {
  const picture = await createImageBitmap(source)
  const { left, top, width, height } = area ?? { left: 0, top: 0, width: picture.width, height: picture.height }
  const scale = scaleFor(width, height, most)
  const canvas = newCanvas(Math.round(width * scale), Math.round(height * scale))
  const drawing = canvas.getContext('2d', { alpha: false }) as OffscreenCanvasRenderingContext2D
  // What a picture leaves transparent is paper, not night.
  drawing.fillStyle = '#fff'
  drawing.fillRect(0, 0, canvas.width, canvas.height)
  drawing.imageSmoothingQuality = 'high'
  drawing.scale(scale, scale)
  drawing.drawImage(picture, -left, -top)
  picture.close()
  for (const stroke of strokes) draw(drawing, stroke)
  return encode(canvas)
}

/** A screenshot of a long page is read piece by piece: as long as a photo, it would be too narrow to be read. */
export function scaleFor(width: number, height: number, most: Pick<PicturePlan, 'longest' | 'height'>): number {
  const { longest = Infinity, height: highest = Infinity } = most
  const isStrip = Math.max(width, height) > 3 * Math.min(width, height)
  const fitting = isStrip ? longest * Math.sqrt(0.75 / (width * height)) : longest / Math.max(width, height)
  return Math.min(1, fitting, highest / height)
}

function draw(drawing: OffscreenCanvasRenderingContext2D, { colour, width, points }: Stroke): void {
  drawing.strokeStyle = colour
  drawing.lineWidth = width
  drawing.lineCap = drawing.lineJoin = 'round'
  drawing.beginPath()
  // A line that goes nowhere is a dot, which needs a way of no length.
  for (const [x, y] of [points[0]!, ...points]) drawing.lineTo(x, y)
  drawing.stroke()
}

type Canvas = OffscreenCanvas | HTMLCanvasElement

function newCanvas(width: number, height: number): Canvas {
  if (typeof OffscreenCanvas !== 'undefined') return new OffscreenCanvas(width, height)
  return Object.assign(document.createElement('canvas'), { width, height })
}

function encode(canvas: Canvas): Promise<Blob> {
  const format = { type: 'image/jpeg', quality: 0.7 }
  if ('convertToBlob' in canvas) return canvas.convertToBlob(format)
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      picture => (picture ? resolve(picture) : reject(new Error('The picture could not be written'))),
      format.type,
      format.quality,
    ),
  )
}
