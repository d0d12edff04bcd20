import { expect, test } from 'vitest'
import { checkHotArea, makeRegion, pointOf, readPoints, spotOf, translateCoor, type Region } from './geometry'

const width = 400
const height = 300

/** A wall for two points, a zone for more, given in pixels of a picture of 400 x 300. */
function region(name: string, ...points: [x: number, y: number][]): Region {
  const type = points.length === 2 ? '1' : '2'
  const named = { type, precinctsid: name, precinctsname: name, hotid: '', hotname: '' } as const
  return makeRegion(named, points.map(([x, y]) => `${x}/${width} ${y}/${height}`).join(', '))!
}

const regions = [
  region('living', [0, 0], [200, 0], [200, 150], [0, 150]),
  region('dining', [150, 100], [350, 100], [350, 250], [150, 250]),
  region('bay', [360, 0], [400, 40], [360, 80]),
  // Its middle is wrapped twice.
  region('star', [60, 180], [85, 260], [20, 210], [100, 210], [35, 260]),
  region('wall', [20, 50], [180, 50]),
  region('corner', [20, 50], [20, 140]),
  region('almost level', [220, 20], [320, 22.99]),
  region('sloping', [220, 60], [320, 63]),
]

test.each([
  ['in a zone', 100, 100, 'living'],
  ['on its edge', 200, 30, 'living'],
  ['on its corner', 0, 150, 'living'],
  ['on a sloping edge', 380, 20, 'bay'],
  ['just outside it', 381, 20, undefined],
  ['where two zones overlap', 170, 120, 'living'],
  ['in what a crossing outline wraps twice', 60, 222, 'star'],
  ['at the border of a wall inside a zone', 100, 47.5, 'wall'],
  ['just beside that wall', 100, 47.4, 'living'],
  ['where two walls meet', 20, 52, 'wall'],
  ['above the end of an almost level wall', 320, 20.6, 'almost level'],
  ['above the end of a sloping wall', 320, 60.6, undefined],
  ['beside the end of a sloping wall', 322.5, 63, 'sloping'],
  ['in a free corner', 390, 290, undefined],
])('a mark %s', (_where, x, y, holder) => {
  expect(checkHotArea([x, y, width, height], regions)?.precinctsid).toBe(holder)
})

test.each([
  ['1/4 1/2,3/4 1/2', '1', '0.25,0.5 0.75,0.5'],
  [' 1/4,1/2  3/4 , 1/2 9/0 ', '1', '0.25,0.5 0.75,0.5'],
  ['0/4 0/4 1/4 0/4 1/4 1/4', '2', '0,0 0.25,0 0.25,0.25'],
  ['0/4 0/4 1/4 0.5 1/4 1/4', '2', undefined],
  ['0/4 0/4 1/0 0/4 1/4 1/4', '2', undefined],
  ['1/4 1/2', '1', undefined],
  ['', '2', undefined],
] as const)('the coordinates "%s"', (text, type, outline) => {
  expect(translateCoor(text, type)?.join(' ')).toBe(outline)
})

test('a mark lies at the same spot on a wider screen', () => {
  expect(pointOf(spotOf([180, 90, 360, 270]), { width: 414, height: 310.5 })).toEqual([207, 103.5, 414, 310.5])
})

test.each([
  ['[["10",20,360,450,"3"],[1,2,0,450],null,[1,null,"a",2]]', [[10, 20, 360, 450]]],
  ['10.5--20--360--450', [[10.5, 20, 360, 450]]],
  ['[]', []],
  ['undefined', []],
  ['', []],
])('the stored marks "%s"', (text, points) => {
  expect(readPoints(text)).toEqual(points)
})
