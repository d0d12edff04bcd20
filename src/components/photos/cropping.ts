// How a photo lies under the square frame of the cropper: always so that it fills the frame.

interface Size {
  width: number
  height: number
}

/** `left` and `top` are the photo's corner seen from the frame's, in points of the screen. */
interface Lying {
  zoom: number
  left: number
  top: number
}

type Point = readonly [x: number, y: number]

/** The middle of the photo, as much of it as fits. */
export function coverFrame({ width, height }: Size, frame: number): Lying {
  const zoom = frame / Math.min(width, height)
  return { zoom, left: (frame - width * zoom) / 2, top: (frame - height * zoom) / 2 }
}

/** Moves what lay under `from` to `to`, and zooms around it. */
export function moveUnderFrame(
  lying: Lying,
  photo: Size,
  frame: number,
  { from, to, factor }: { from: Point; to: Point; factor: number },
): Lying {
  const least = coverFrame(photo, frame).zoom
  const zoom = Math.min(Math.max(lying.zoom * factor, least), least * 6)
  const place = (start: number, before: number, now: number, length: number) =>
    Math.min(0, Math.max(frame - length * zoom, now - ((before - start) * zoom) / lying.zoom))
  return {
    zoom,
    left: place(lying.left, from[0], to[0], photo.width),
    top: place(lying.top, from[1], to[1], photo.height),
  }
}

/** The part of the photo in the frame, in pixels of the photo. */
export function partInFrame({ zoom, left, top }: Lying, frame: number) {
  const side = frame / zoom
  return { left: -left / zoom, top: -top / zoom, width: side, height: side }
}
