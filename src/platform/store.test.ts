import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { fillStore } from './fullStore'
import { handOver, type HandedValues } from './window/handOff'
import { setText } from './store'

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})

test('a full store makes room by letting go of what the server has, and of nothing else', () => {
  const kept = ['keptForm_gcs/P1/createIssueIndex/', 'projectInfo_P1']
  for (const key of [...kept, 'quesAllList_locBugsList13800000000', 'roomsInfo']) localStorage.setItem(key, '[]')
  const empty = fillStore(() => localStorage.length > 2)
  setText('currentProId', 'P2')
  empty()
  expect(Object.keys(localStorage).sort()).toEqual(['currentProId', ...kept])
})

test('null is handed over as nothing, and so is what is missing', () => {
  setText('roomId', 'R1')
  setText('roomdesc', '花园')
  handOver({ roomId: null, roomdesc: undefined } as unknown as HandedValues)
  expect([localStorage.getItem('roomId'), localStorage.getItem('roomdesc')]).toEqual([null, null])
})

describe('borrowed keys', () => {
  const logIn = (account: string) => localStorage.setItem('userInfo', JSON.stringify({ account }))
  const place = () => [localStorage.getItem('roomId'), localStorage.getItem('roomdesc')]

  let app: typeof import('./borrowedKeys')

  async function startApp({ openTabs = 0 } = {}) {
    await Promise.resolve()
    vi.stubGlobal('navigator', { locks: { query: async () => ({ held: Array(openTabs).fill({}) }) } })
    vi.resetModules()
    app = await import('./borrowedKeys')
    await app.putBackBorrowed()
  }

  beforeEach(async () => {
    logIn('gcs')
    setText('roomId', 'R1')
    await startApp()
  })
  afterEach(() => vi.unstubAllGlobals())

  function borrow(roomId: string) {
    const giveBack = app.rememberKeys('roomId', 'roomdesc')
    setText('roomId', roomId)
    setText('roomdesc', `花园>${roomId}`)
    return giveBack
  }

  test('are given back in any order', () => {
    const [first, second] = [borrow('R2'), borrow('R3')]
    first()
    second()
    expect(place()).toEqual(['R1', null])
  })

  test.each<[string, () => void, (string | null)[]]>([
    ['come back, however many windows had them', () => {}, ['R1', null]],
    ['stay what somebody has chosen since', () => setText('roomId', 'R9'), ['R9', '花园>R3']],
    ['stay with the next person', () => logIn('sgy'), ['R3', '花园>R3']],
    ['stay in another project', () => setText('currentProId', 'P2'), ['R3', '花园>R3']],
  ])('of an app that was ended %s', async (_, meanwhile, expected) => {
    borrow('R2')
    await Promise.resolve()
    borrow('R3')
    await Promise.resolve()
    meanwhile()
    await startApp()
    expect(place()).toEqual(expected)
  })

  test('hold what was chosen in the end', async () => {
    const giveBack = borrow('R2')
    borrow('R3')
    giveBack(true)
    await startApp()
    expect(place()).toEqual(['R3', '花园>R3'])
  })

  test('are left to another tab that is open, and come back to the one that was loaded again', async () => {
    borrow('R2')
    await Promise.resolve()
    const tab = sessionStorage.getItem('tab')!
    sessionStorage.clear()
    await startApp({ openTabs: 1 })
    expect(place()).toEqual(['R2', '花园>R2'])
    sessionStorage.setItem('tab', tab)
    await startApp({ openTabs: 1 })
    expect(place()).toEqual(['R1', null])
  })
})
