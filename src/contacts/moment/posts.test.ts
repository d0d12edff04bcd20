import { expect, test } from 'vitest'
import { setLan } from '@/core/texts/language'
import { feedLook, initialsOf, likeSummary, meetingLook, ownLook, typesToAsk } from './posts'

test.each([
  [['甲'], '甲\u00a0觉得很赞', '甲觉得很赞'],
  [['甲', '乙', '甲'], '甲,乙\u00a0觉得很赞', '甲,乙觉得很赞'],
  [['甲', '乙', '丙', '丁'], '甲,乙等\u00a0觉得很赞', '甲,乙等4个人觉得很赞'],
])('%j like a post', (names, inFeed, counted) => {
  const likes = names.map(laudUserName => ({ laudUserAccount: laudUserName, laudUserName }))
  setLan('zh_cn')
  expect([likeSummary(likes), likeSummary(likes, true)]).toEqual([inFeed, counted])
  setLan('en_us')
  expect(likeSummary(likes)).toBe(`${names.slice(0, 2).join(',')}\u00a0Likes`)
})

test.each([
  ['（王小明）', '小明'],
  ['李', '李'],
  ['Jo_hn', 'Jo'],
  ['a_b-c', 'ab'],
  ['', ''],
])('the initials of "%s"', (name, initials) => expect(initialsOf(name)).toBe(initials))

test('each list has its own words for where a post comes from', () => {
  setLan('zh_cn')
  const sources = (type: unknown, classifyName = '') =>
    [feedLook, meetingLook, ownLook].map(({ sourceOf }) => sourceOf({ type, classifyName } as never))
  expect(sources(0)).toEqual(['项目公告', '项目公告', '项目通知'])
  expect(sources(1)).toEqual(['安全晨会', '安全晨会', '安全晨会'])
  expect(sources(1, '危险源')).toEqual(['安全晨会-危险源', '安全晨会-危险源', '安全晨会'])
  expect(sources(2018)).toEqual(['栎工2018年度回顾', '', ''])
  expect(sources('2')).toEqual(['', '', ''])
})

test('the reviews of the year come with all types, also while safety meetings are switched off', () => {
  expect(typesToAsk()).toEqual(['0', 1, 2, 3, 4, 2018])
  expect(typesToAsk(['0', 1, 2, 3, 4], true)).toEqual(['0', 2, 3, 4, 2018])
  expect(typesToAsk(['0', 1, 2, 3])).toEqual(['0', 1, 2, 3])
  expect(typesToAsk([1], true)).toEqual(['0', 2, 3, 4, 2018])
})
