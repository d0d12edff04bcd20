// The drawings of the sample: pictures of flats, basements, piles, gardens and the site, and the zones of the flats.

import { createHash } from 'node:crypto'

/**
 * In the units of the drawing, measured from its top left corner with y going down.
 */
type Box = [x: number, y: number, width: number, height: number]

interface Flat {
  name: string
  size: [width: number, height: number]
  /** `ceiling: false` leaves only the floor slab to choose. */
  rooms: { name: string; box: Box; ceiling?: boolean }[]
  /** Thin walls inside a room. */
  partitions: { room: string; name: string; line: [x1: number, y1: number, x2: number, y2: number] }[]
}

/**
 * The order counts: a flat's index finds its picture in `flatPictures` and numbers its type in the
 * ids of `zonedDrawings`.
 */
const flats: Flat[] = [
  {
    name: 'A 户型 三室两厅',
    size: [1600, 1200],
    rooms: [
      { name: '客厅', box: [100, 100, 640, 560] },
      // Open to the living room: the two zones overlap.
      { name: '餐厅', box: [660, 100, 320, 400] },
      { name: '厨房', box: [980, 100, 520, 300] },
      { name: '卫生间', box: [980, 400, 300, 300] },
      { name: '主卧', box: [100, 660, 520, 440] },
      { name: '次卧', box: [620, 700, 480, 400] },
      // The corner below it, with the shaft, belongs to no zone.
      { name: '阳台', box: [1280, 400, 220, 300], ceiling: false },
    ],
    partitions: [{ room: '客厅', name: '玄关隔墙', line: [420, 100, 420, 340] }],
  },
  {
    name: 'B 户型 一室一厅',
    size: [1200, 1400],
    rooms: [
      { name: '起居室', box: [100, 100, 1000, 560] },
      { name: '卧室', box: [100, 660, 620, 640] },
      { name: '卫生间', box: [720, 660, 380, 360] },
    ],
    partitions: [],
  },
]

/**
 * Address and file name both derive from the digest, so any change to a drawing gives it a new
 * identity.
 */
export interface SamplePicture {
  /** Digest of the picture: places name their drawing by it. */
  md5: string
  picUrl: string
  /** Name in the project's package of drawings. */
  file: string
  svg: string
}

/**
 * Drawn once on loading, in the order of `flats`.
 */
const flatPictures = flats.map(flat => picture(flat.size, drawFlat(flat)))

/** One plain drawing for each kind of place. */
export const plainDrawings = {
  flat: flatPictures[0]!,
  smallFlat: flatPictures[1]!,
  basement: picture([1600, 1000], drawGrid('地下一层 停车场', 1600, 1000, parkingSpace)),
  pile: picture([1200, 1200], drawGrid('桩位平面图', 1200, 1200, pile)),
  garden: picture([1600, 1100], drawGarden()),
  site: picture([4000, 3000], drawSite()),
}

/** All pictures by file name: served under `/sample/drawings/`, and packed for work without a network. */
export const drawingFiles = new Map(Object.values(plainDrawings).map(({ file, svg }) => [file, svg]))

/** The zoned drawings of a stage, one for each type of flat, as the project's reference data carry them. */
export function zonedDrawings(stageId: string) {
  // Every stage shares the same pictures; only the ids differ, as they start with the stage's.
  // Type 0 is HX1 with 128 covered and 101 inner, type 1 is HX2 with 68 and 54.
  return flats.map((flat, type) => {
    const { md5, picUrl } = flatPictures[type]!
    const id = `${stageId}-HX${type + 1}`
    return {
      id,
      md5,
      attrfileaddress: picUrl,
      name: flat.name,
      projectItemId: stageId,
      coveredArea: String(128 - type * 60),
      innerArea: String(101 - type * 47),
      precinctsList: flat.rooms.map((room, index) => ({
        id: `${id}-${index + 1}`,
        name: room.name,
        apartmentId: id,
        coordinates: fractions(cornersOf(room.box), flat.size),
        thermalRegionList: hotSpotsOf(flat, room, `${id}-${index + 1}`),
      })),
    }
  })
}

/**
 * Lists what can be chosen within a room: partitions, four walls, ceiling and floor. Ceiling and
 * floor have no line of their own, so their coordinates are empty.
 */
function hotSpotsOf(flat: Flat, { name, box, ceiling }: Flat['rooms'][number], precinctsId: string) {
  const corners = cornersOf(box)
  // Corners run clockwise from the top left, so side 0 is the top edge, taken as north, then
  // right, bottom and left. The remainder leads the last wall back to the first corner.
  const walls = ['北墙', '东墙', '南墙', '西墙'].map((wall, side) => ({
    name: `${name}${wall}`,
    line: [corners[side]!, corners[(side + 1) % 4]!].flat(),
  }))
  const inside = flat.partitions.filter(({ room }) => room === name)
  // Numbered only after everything is put together, so the ids have no gaps: 客厅 has its partition
  // as 1, walls 2 to 5, ceiling 6 and floor 7, while 阳台, without a ceiling, has its floor as 5.
  // Adding a partition shifts the ids behind it.
  return [
    ...[...inside, ...walls].map(({ name, line }) => ({ name, type: '1', coordinates: fractions([line], flat.size) })),
    ...(ceiling === false ? [] : [{ name: '天花', type: '2', coordinates: '' }]),
    { name: '地面', type: '3', coordinates: '' },
  ].map((hotSpot, index) => ({ id: `${precinctsId}-${index + 1}`, precinctsId, ...hotSpot }))
}

/**
 * `hotSpotsOf` relies on this order, clockwise from the top left.
 */
function cornersOf([x, y, width, height]: Box): number[][] {
  return [
    [x, y],
    [x + width, y],
    [x + width, y + height],
    [x, y + height],
  ]
}

/**
 * Writes positions as quotients of the picture's size, so they hold at any scale: the corner 100,
 * 100 of flat A is "100/1600 100/1200". Even places are divided by the width and odd ones by the
 * height, so a wall's four numbers work as well as a corner's two. Commas separate the points.
 */
function fractions(points: number[][], size: [number, number]): string {
  return points.map(point => point.map((value, axis) => `${value}/${size[axis % 2]}`).join(' ')).join(',')
}

// --- Pictures ------------------------------------------------------------------------------------------------------------

function picture([width, height]: [number, number], content: string): SamplePicture {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="sans-serif" text-anchor="middle"><rect width="100%" height="100%" fill="#fff"/>${content}</svg>`
  // Taken over the whole SVG text, so the same content gives the same name at every start.
  // Drawings must therefore use nothing random or dependent on time.
  const md5 = createHash('md5').update(svg).digest('hex')
  return { md5, picUrl: `/sample/drawings/${md5}.svg`, file: `${md5}.svg`, svg }
}

function drawFlat({ name, size: [width, height], rooms, partitions }: Flat): string {
  const boxes = rooms.map(({ box: [x, y, w, h] }) => `<rect x="${x}" y="${y}" width="${w}" height="${h}"/>`)
  const names = rooms.map(({ name, box: [x, y, w, h] }) => {
    // 100 units count as one metre: 640 by 560 is 35.8 m².
    const area = `${((w * h) / 10_000).toFixed(1)} m²`
    return `<text x="${x + w / 2}" y="${y + h / 2}" font-size="40">${name}</text><text x="${x + w / 2}" y="${y + h / 2 + 44}" font-size="28" fill="#777">${area}</text>`
  })
  const lines = partitions.map(({ line: [x1, y1, x2, y2] }) => `<path d="M${x1} ${y1}L${x2} ${y2}"/>`)
  // Names come after the outlines, so no line runs over them.
  return `<g fill="none" stroke="#333" stroke-width="14">${boxes.join('')}</g><g stroke="#333" stroke-width="8">${lines.join('')}</g>${names.join('')}${titleOf(name, width, height)}`
}

/**
 * Fills the sheet row by row with cells of 100 units and lets `draw` make each one from its top
 * left corner and index.
 */
function drawGrid(title: string, width: number, height: number, draw: (x: number, y: number, index: number) => string) {
  const step = 100
  // One cell stays free on either side, and below the grid one more for the title. The basement of
  // 1600 by 1000 gets 14 columns and 7 rows, 98 spaces; the piles get 10 by 9.
  const columns = Math.floor(width / step) - 2
  const rows = Math.floor(height / step) - 3
  const cells = Array.from({ length: columns * rows }, (_, index) =>
    draw(step * (1 + (index % columns)), step * (1 + Math.floor(index / columns)), index),
  )
  return `<g fill="none" stroke="#456" stroke-width="4"><rect x="90" y="90" width="${columns * step + 20}" height="${rows * step + 20}" stroke-width="12"/>${cells.join('')}</g>${titleOf(title, width, height)}`
}

/**
 * Draws within its cell of 100 by 100, so neighbours never touch.
 */
function parkingSpace(x: number, y: number, index: number): string {
  return `<rect x="${x + 14}" y="${y + 6}" width="72" height="88"/><text x="${x + 50}" y="${y + 60}" font-size="26" fill="#456" stroke="none">${index + 1}</text>`
}

function pile(x: number, y: number, index: number): string {
  return `<circle cx="${x + 50}" cy="${y + 44}" r="18"/><text x="${x + 50}" y="${y + 88}" font-size="20" fill="#456" stroke="none">Z${index + 1}</text>`
}

function drawGarden(): string {
  const trees = Array.from({ length: 40 }, (_, index) => {
    // Multiplying and taking the remainder scatters the trees while every run puts them in the
    // same places, which the digest needs. Tree 0 stands at 140, 130 and tree 1 at 537, 341; the
    // radius goes from 22 to 46 in four steps.
    const [x, y] = [140 + ((index * 397) % 1320), 130 + ((index * 211) % 760)]
    return `<circle cx="${x}" cy="${y}" r="${22 + (index % 4) * 8}"/>`
  })
  return `<path d="M100 520Q500 260 820 520T1500 480" fill="none" stroke="#c9b48a" stroke-width="70"/><ellipse cx="1060" cy="740" rx="230" ry="110" fill="#bcdcec"/><g fill="#a9cfa0" stroke="#5d8a55" stroke-width="4">${trees.join('')}</g>${titleOf('中心景观 种植平面图', 1600, 1100)}`
}

function drawSite(): string {
  const buildings = Array.from({ length: 12 }, (_, index) => {
    // Four columns and three rows. The last building ends at 3560 across and 2220 down, within the
    // dashed border.
    const [x, y] = [360 + (index % 4) * 860, 320 + Math.floor(index / 4) * 800]
    return `<rect x="${x}" y="${y}" width="620" height="300" fill="#e9edf0"/><text x="${x + 310}" y="${y + 185}" font-size="110" fill="#333" stroke="none">${index + 1}#</text>`
  })
  return `<g stroke="#333" stroke-width="16"><rect x="160" y="160" width="3680" height="2520" fill="none" stroke-dasharray="60 24"/>${buildings.join('')}</g>${titleOf('总平面图 1:500', 4000, 3000)}`
}

/**
 * Centred by the `text-anchor` that `picture` sets on the root. Its size grows with the width, 40
 * on a sheet of 1600 and 100 on the site plan, so it looks alike when the drawings are scaled to
 * one width.
 */
function titleOf(text: string, width: number, height: number): string {
  return `<text x="${width / 2}" y="${height * 0.97}" font-size="${width / 40}" fill="#333">${text}</text>`
}
