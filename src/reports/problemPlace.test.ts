import { expect, test } from 'vitest'
import { placeOf } from './problemPlace'

test.each([
  ['5#', '301', 0, '一期  5栋  301室'],
  ['5#', '地上3层', 0, '一期  5栋  地上3层'],
  ['桩基', '地下2层', 2, '一期  桩基  地下2层室'],
  [null, '12', 3, '一期    12室'],
])('%s %s of kind %i', (areaname, areanumber, tableflag, place) => {
  expect(placeOf({ itemname: '一期', areaname, areanumber, tableflag }).replaceAll('\u00a0', ' ')).toBe(place)
})
