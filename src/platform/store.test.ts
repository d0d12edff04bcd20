import { expect, test } from 'vitest'
import { fillStore } from './fullStore'
import { setText } from './store'

test('a full store makes room by letting go of what the server has, and of nothing else', () => {
  const kept = ['keptForm_gcs/P1/createIssueIndex/', 'projectInfo_P1']
  for (const key of [...kept, 'quesAllList_locBugsList13800000000', 'roomsInfo']) localStorage.setItem(key, '[]')
  const empty = fillStore(() => localStorage.length > 2)
  setText('currentProId', 'P2')
  empty()
  expect(Object.keys(localStorage).sort()).toEqual(['currentProId', ...kept])
})
