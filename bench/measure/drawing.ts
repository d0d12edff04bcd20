// A mark is carried over a drawing of 4,000 x 3,000 pixels with 200 zones and as many walls.

import { placesOf } from '../../server/places'
import type { Line, Site } from '../measure.ts'

const width = 4000
const height = 3000

export default async ({ phone }: Site): Promise<Line[]> => {
  const { rooms, zonedDrawings } = placesOf('P001')
  const room = rooms[0]!
  const drawing = zonedDrawings.find(({ id }) => id === room.apartmentId)!
  drawing.attrfileaddress = '/sample/large.jpg'
  drawing.precinctsList = Array.from({ length: 200 }, (_, index) => zone(drawing.id, index))

  const stored = { roomId: room.roomId, roomdesc: room.roomName, newRoomType: '1' }
  const gcs = await phone('gcs', { stored })
  const body = Buffer.from(await gcs.page.evaluate(drawPicture, { width, height }), 'base64')
  await gcs.context.route('**/sample/large.jpg', route => route.fulfill({ body, contentType: 'image/jpeg' }))
  await gcs.open('pointQuestion_bak', { window: 'pointQuestion' })
  const regions = gcs.page.locator('.drawing-regions')
  await regions.tap({ position: { x: 60, y: 60 } })
  await gcs.page.locator('[data-mark]').waitFor()
  const { x, y } = (await regions.boundingBox())!
  await gcs.page.waitForTimeout(1000)

  const counting = gcs.page.evaluate(countFrames)
  const session = await gcs.context.newCDPSession(gcs.page)
  await session.send('Input.synthesizeScrollGesture', {
    x: x + 60,
    y: y + 40,
    xDistance: 250,
    yDistance: 120,
    speed: 150,
    gestureSourceType: 'touch',
  })
  await gcs.page.evaluate(() => (window.arrived = true))
  const { longest, frames } = await counting
  return [
    { what: 'A mark over a large drawing, longest frame', value: longest, unit: 'ms', goal: 50 },
    { what: '  frames', value: frames, unit: '' },
  ]
}

function zone(apartmentId: string, index: number) {
  const id = `${apartmentId}-${index + 1}`
  const left = 100 + (index % 20) * 190
  const top = 100 + Math.floor(index / 20) * 280
  const outline = [
    [left, top],
    [left + 180, top],
    [left + 180, top + 200],
    [left + 90, top + 270],
    [left, top + 200],
  ]
  const coordinates = (points: number[][]) => points.map(([x, y]) => `${x}/${width} ${y}/${height}`).join(',')
  return {
    id,
    name: `${index + 1}`,
    apartmentId,
    coordinates: coordinates(outline),
    thermalRegionList: [
      { id: `${id}-1`, precinctsId: id, name: '北墙', type: '1', coordinates: coordinates(outline.slice(0, 2)) },
      { id: `${id}-2`, precinctsId: id, name: '天花', type: '2', coordinates: '' },
    ],
  }
}

function drawPicture({ width, height }: { width: number; height: number }) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const paint = canvas.getContext('2d')!
  paint.fillStyle = '#fff'
  paint.fillRect(0, 0, width, height)
  paint.fillStyle = '#333'
  paint.font = '30px sans-serif'
  for (let index = 0; index < 4000; index++) {
    const [x, y] = [(index * 397) % width, (index * 211) % height]
    paint.fillRect(x, y, index % 300, 3)
    paint.fillText(`房间 ${index}`, x, y)
  }
  return canvas.toDataURL('image/jpeg', 0.9).split(',')[1]!
}

declare global {
  interface Window {
    arrived: boolean
  }
}

async function countFrames() {
  let longest = 0
  let frames = 0
  let last = await new Promise<number>(requestAnimationFrame)
  while (!window.arrived) {
    const now = await new Promise<number>(requestAnimationFrame)
    longest = Math.max(longest, now - last)
    last = now
    frames++
  }
  return { longest, frames }
}
