import { expect, test } from 'vitest'
import { carriedTip, nearestPin } from './pin'
import { fitPicture, moveView, pixelOf, spotAt } from './view'

const board = { width: 390, height: 600 }
const fitted = fitPicture({ width: 4000, height: 3000 }, board)
const whole = moveView({ zoom: 1, left: 0, top: 0 }, fitted, board, [0, 0], [0, 0])

test('the whole picture is in view, in the middle, and never smaller', () => {
  expect(fitted.width / fitted.height).toBeCloseTo(4 / 3)
  expect(whole.left * 2 + fitted.width).toBeCloseTo(board.width)
  expect(moveView(whole, fitted, board, [100, 100], [300, 500], 0.2)).toEqual(whole)
})

test('what lies between two fingers stays there while they spread', () => {
  const spot = spotAt([200, 320], whole, fitted)
  const nearer = moveView(whole, fitted, board, [200, 320], [210, 300], 3)
  const [x, y] = pixelOf(spot, nearer, fitted)
  expect([x, y].map(Math.round)).toEqual([210, 300])
})

test('the picture cannot be pushed off the board, nor zoomed without end', () => {
  const far = moveView(moveView(whole, fitted, board, [195, 300], [195, 300], 1000), fitted, board, [0, 0], [9e9, -9e9])
  expect(far.left).toBeLessThan(board.width)
  expect(far.top + fitted.height * far.zoom).toBeGreaterThan(0)
  expect(fitted.height * far.zoom).toBeCloseTo(2 * board.height)
})

test('of two pins that lie close together the nearer one is grabbed', () => {
  const pins = [{ tip: [100, 100] }, { tip: [125, 100] }] as { tip: [number, number] }[]
  expect(nearestPin(pins, [118, 80])).toBe(pins[1])
  expect(nearestPin(pins, [100, 130])).toBeUndefined()
})

test('a carried pin rises above the finger, and stays beside the mouse', () => {
  expect(carriedTip([100, 100], [103, 80], [203, 180], true)).toEqual([203, 136])
  expect(carriedTip([100, 100], [103, 80], [203, 180], false)).toEqual([200, 200])
})
