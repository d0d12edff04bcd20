import { expect, test } from 'vitest'
import { withoutEmptyLevels } from './emptyLevels'

test.each([
  ['1#楼>>7层', '1#楼>7层'],
  ['云栖花园>一期>1#楼>', '云栖花园>一期>1#楼'],
  ['>一期> > >101', '一期>101'],
  ['云栖花园 > 一期 > > 7层 > ', '云栖花园 > 一期 > 7层'],
  ['云栖花园 > 总图 >1#桩 ', '云栖花园 > 总图 >1#桩 '],
  ['1#楼<东>', '1#楼<东>'],
  [null, ''],
])('people read %j as %j', (path, shown) => {
  expect(withoutEmptyLevels(path)).toBe(shown)
})
