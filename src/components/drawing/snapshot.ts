// A picture of a drawing with its marks, to go with the problem.

import type { Size } from './geometry'
import { spotOf } from './geometry'
import { pinColour, pinHeight, pinShape, pinWidth, type BoardMark } from './pin'

/** Transparent room around the picture for the pins on its edge. */
const margin = pinHeight

/** Gives a PNG as a data address, with so many pixels for each pixel of `size`. Rejects when the picture can't be painted. */
export async function paintSnapshot(
  picture: HTMLImageElement,
  marks: readonly BoardMark[],
  { width, height }: Size,
  scale: number,
): Promise<string> {
  await picture.decode()
  const canvas = document.createElement('canvas')
  canvas.width = Math.round((width + 2 * margin) * scale)
  canvas.height = Math.round((height + 2 * margin) * scale)
  const paint = canvas.getContext('2d')!
  paint.scale(scale, scale)
  paint.translate(margin, margin)
  paint.imageSmoothingQuality = 'high'
  paint.drawImage(picture, 0, 0, width, height)
  for (const mark of marks) {
    const [x, y] = spotOf(mark.point)
    paintPin(paint, mark, x * width, y * height, x > 0.5)
  }
  return canvas.toDataURL('image/png')
}

function paintPin(paint: CanvasRenderingContext2D, { number, name }: BoardMark, x: number, y: number, left: boolean) {
  paint.save()
  paint.translate(x - pinWidth / 2, y - pinHeight)
  const shape = new Path2D(pinShape)
  paint.fillStyle = pinColour
  paint.fill(shape)
  paint.strokeStyle = '#fff'
  paint.lineWidth = 2
  paint.stroke(shape)
  write(paint, String(number), pinWidth / 2, 'center', '#fff')
  if (name) write(paint, name, left ? -4 : pinWidth + 4, left ? 'right' : 'left', '#14202b')
  paint.restore()
}

function write(paint: CanvasRenderingContext2D, text: string, x: number, align: CanvasTextAlign, colour: string) {
  paint.font = '600 14px sans-serif'
  paint.textAlign = align
  paint.textBaseline = 'middle'
  if (align !== 'center') {
    paint.strokeStyle = '#fff'
    paint.lineWidth = 4
    paint.strokeText(text, x, 18)
  }
  paint.fillStyle = colour
  paint.fillText(text, x, 18)
}
