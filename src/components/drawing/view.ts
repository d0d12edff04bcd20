// How a picture lies on the board while it is zoomed and moved.

import type { Pixel, Size, Spot } from './geometry'

/** `left` and `top` are the picture's corner on the board; at zoom 1 the whole picture is in view. */
export interface View {
  zoom: number
  left: number
  top: number
}

/** Room around the picture, so that a pin on its edge is in sight as a whole. */
const margin = { top: 44, side: 8, bottom: 8 }

/** The picture's size at zoom 1. */
export function fitPicture(picture: Size, board: Size): Size {
  const free = freeRoom(board)
  const scale = Math.min(free.width / picture.width, free.height / picture.height)
  return { width: picture.width * scale, height: picture.height * scale }
}

/** Twice the size at which the picture fills the board both ways. */
export function mostZoom(fitted: Size, board: Size): number {
  return 2 * Math.max(board.width / fitted.width, board.height / fitted.height)
}

/** Zooms and moves so that what lay under `from` comes under `to`, as far as the picture stays in view. */
export function moveView(view: View, fitted: Size, board: Size, from: Pixel, to: Pixel, factor = 1): View {
  const zoom = Math.min(Math.max(view.zoom * factor, 1), mostZoom(fitted, board))
  const free = freeRoom(board)
  const [left, top] = [
    to[0] - ((from[0] - view.left) * zoom) / view.zoom,
    to[1] - ((from[1] - view.top) * zoom) / view.zoom,
  ]
  return {
    zoom,
    left: keepSide(left, fitted.width * zoom, margin.side, free.width),
    top: keepSide(top, fitted.height * zoom, margin.top, free.height),
  }
}

function keepSide(start: number, length: number, marginBefore: number, free: number): number {
  if (length <= free) return marginBefore + (free - length) / 2
  return Math.min(marginBefore, Math.max(start, marginBefore + free - length))
}

export function pixelOf([x, y]: Spot, view: View, fitted: Size): Pixel {
  return [view.left + x * fitted.width * view.zoom, view.top + y * fitted.height * view.zoom]
}

export function spotAt([x, y]: Pixel, view: View, fitted: Size): Spot {
  return [(x - view.left) / (fitted.width * view.zoom), (y - view.top) / (fitted.height * view.zoom)]
}

function freeRoom({ width, height }: Size): Size {
  return { width: Math.max(width - 2 * margin.side, 1), height: Math.max(height - margin.top - margin.bottom, 1) }
}
