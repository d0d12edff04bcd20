import { beforeAll, expect, test } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { addPages } from '@/platform/window/pages'
import { findWindow, openWindow, startWindows } from '@/platform/window/stack'
import { getText } from '@/platform/store'
import { openForm } from './handOnPlace'

const page = async () => ({ default: {} })

beforeAll(() => {
  addPages({ createIssueIndex: page, selectLocation: page, searchRoom: page, addQuestionView: page })
  startWindows({ createWindow: place => new AppWindow(place), whenEmpty: () => {} })
})

test('a place without a drawing leads to the form, or to the newer one that has asked for it', async () => {
  const form = openWindow('createIssueIndex')
  openWindow('selectLocation')
  let taken = ''
  form.subscribe('location_refresh', () => (taken = getText('roomId')))
  const win = openWindow('searchRoom') as AppWindow

  await openForm(win, { roomId: 'R1', roomdesc: '云栖花园>一期' })
  await expect.poll(() => findWindow('selectLocation')).toBeUndefined()
  expect([taken, findWindow('addQuestionView')]).toEqual(['R1', undefined])

  await openForm(win, { roomId: 'R2', roomdesc: '云栖花园>一期' })
  expect(findWindow('addQuestionView')).toBeDefined()
  expect(taken).toBe('R1')
})
