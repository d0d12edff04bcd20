// What follows the choice of a place in the older windows: its drawing, where marks are set, or at once the problem form.

import type { Place } from '@/core/projects/places'
import type { AppWindow } from '@/core/window/AppWindow'
import { handOver } from '@/platform/window/handOff'
import { findWindow } from '@/platform/window/stack'
import { getText } from '@/platform/store'
import { storeNoMarks } from '../../issue/problemPlace'
import { addPlaceWithoutDrawing } from '../../location/placeWithoutDrawing'

/** Tells the pickers of people that neither a building nor a category narrows whom they offer. */
export const inNoBuilding = {
  'searchRoom2.desFlag': 'false',
  'questionList.firstTypeFlag': 'false',
  floorId: '',
}

/** Tells them where the last tap in a picker of places has led: below a building its own people are offered. */
export function noteBuilding(): void {
  const inBuilding = getText('searchRoom2.clickIndex') === '1'
  handOver(inBuilding ? { 'searchRoom2.desFlag': 'true' } : inNoBuilding)
}

/** @param roomdesc the names from the project down to the place, joined by ">" */
export function openDrawing(
  win: AppWindow,
  { id, md5, apartmentId }: Pick<Place, 'id' | 'md5' | 'apartmentId'>,
  roomdesc: string,
  newRoomType: '1' | '2' = apartmentId ? '1' : '2',
): void {
  // Those in the store belong to the place chosen before.
  storeNoMarks()
  win.open('pointQuestion', { handOff: { roomId: id, md5Str: md5, roomdesc, newRoomType } })
}

/** For a place without a drawing, whose `roomdesc` stands in the store. */
export async function openForm(win: AppWindow, place: { roomId: string; roomdesc: string }): Promise<void> {
  storeNoMarks()
  const question_id = await addPlaceWithoutDrawing(win, place)
  handOver({ roomId: place.roomId, md5Str: '', newRoomType: '2', operateItem: 'yayaya' })
  if (!findWindow('selectLocation'))
    return win.open('addQuestionView', { handOff: { question_id, waitingQuestion: '' } })
  // A newer form has asked for the place, and takes it by itself.
  win.publish('location_refresh', '')
  win.closeWindow('selectLocation')
}
