import { expect, test } from 'vitest'
import { wholeParts } from './words'

test.each([
  ['云栖花园>一期>1#楼>101', '云栖花园> 一期> 1#楼> 101'],
  ['1#楼>>7层', '1#楼>> 7层'],
  ['顾以宁、石大勇,白露', '顾以宁、 石大勇, 白露'],
  ['请先完成1201,1202', '请先 完成 1201, 1202'],
  // Longer words than the dictionary's.
  ['外墙保温板露筋', '外墙 保温板露筋'],
  ['监理工程师审批', '监理 工程师 审批'],
  ['不合格（含复验），再提交！', '不合格 （含复验）， 再提交！'],
  ['1#楼 706：☆闭水试验', '1#楼  706： ☆闭水 试验'],
  ['Process report', 'Process report'],
])('the lines of %s end only where its parts do', (text, parts) => {
  expect(wholeParts(text).join(' ')).toBe(parts)
  expect(wholeParts(text).join('')).toBe(text)
})
