import { expect, test } from 'vitest'
import { readReply } from '@/platform/http'
import { targetsOf } from './targets'
import { withoutTotal } from './useCompanies'

test.each([
  ['[{"id":1},{"id":2},{"id":"total"}]', [1, 2]],
  ['[{"id":1},{},{"id":2},{"id":null}]', [1, 2]],
])('of %s all but the last are companies', (list, ids) => {
  expect(withoutTotal(readReply(list) as { id: number }[]).map(({ id }) => id)).toEqual(ids)
})

test('companies that lie close together can each be tapped', () => {
  const points = [[10, 10], [18, 14], [14, 22], [5, 16], [30, 12], [60, 40], [60, 48], [52, 44], ['95', '96']] // prettier-ignore
  const targets = targetsOf(
    points.map(([coordinatesX, coordinatesY], id) => ({ id: `${id}`, companyname: '', coordinatesX, coordinatesY })),
  ).map(({ place }) => {
    const [left, top] = [parseFloat(place.left), parseFloat(place.top)]
    const right = left + Math.min(26, parseFloat(place.maxWidth))
    return { left, top, right, bottom: top + Math.min(16, parseFloat(place.maxHeight)) }
  })
  const overlaps = targets.flatMap((one, index) =>
    targets
      .slice(index + 1)
      .filter(
        other => one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom,
      ),
  )
  expect(overlaps).toEqual([])
  expect(targets.at(-1)).toMatchObject({ right: 100, bottom: 100 })
})
