import { expect, test } from 'vitest'
import type { MarkedRegion } from '@/contract/drawings'
import { draftOf, readDraft } from './draft'
import { emptyProblem, type NewProblem } from './newProblem'

const hit = { precinctsid: 'Z1', hotid: 'H1', location: [1, 2, 30, 40, '1'] } as Partial<MarkedRegion> as MarkedRegion

test('a draft opens as it was saved, also by another version of the form', () => {
  const problem: NewProblem = {
    ...emptyProblem(),
    ...{ sqliteDataId: '1', roomid: 'R1', roomdesc: '云栖花园>一期', askdate: '2027-01-05', imgList: ['photo/1.jpg'] },
    ...{ newRoomType: '1', thermalRegion: [hit], selectPersonInfo: [{ id: '7', name: '木工班' }] },
  }
  const { viewData } = draftOf(problem, 'data:image/png;base64,AAAA')
  expect(readDraft(viewData)).toEqual({ form: problem, pointphoto: 'data:image/png;base64,AAAA' })

  const { askdate, newRoomType, locationpoint, selectPersonInfo: _, ...others } = JSON.parse(viewData)
  const told = { ...others, locationpoint: '[[1,2,30,40,"1"]]', selectPersonInfo: [], isDisabledClick: false }
  expect(readDraft(JSON.stringify(told)).form).toEqual(problem)
})
