// The places that are chosen for a step, as a picker and its search hold them. Both keep the step that they were opened for:
// other windows, such as a list that was opened again, leave steps and places of their own in the stored keys.
//
//   const chosen = useChosenPlaces('report', ({ id }) => records.get(id))
//   <CellGrid :cells="places" :is-chosen="chosen.has" @choose="index => chosen.toggle(places[index]!)" />
//   chosen.handOn({ builddesc, stagesId })

import { computed, shallowRef } from 'vue'
import type { PlaceRecord } from '@/contract/inspection'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'
import { readChosenPlaces, storeChosenPlaces, type HandedPlace, type Purpose } from '../chosenPlaces'
import { handedPlace, placeState } from './placeStates'

type Named = Pick<HandedPlace, 'id' | 'name'>

export function useChosenPlaces(purpose: Purpose, recordOf: (place: Named) => PlaceRecord | undefined) {
  const win = useWindow()
  const step = {
    nodeTypeId: win.handOffText('nodeTypeId'),
    nodeTypeName: win.handOffText('nodeTypeName'),
    node_scopetype: win.handOffText('node_scopetype'),
    node_parentBlockName: win.handOffText('node_parentBlockName'),
  }

  const places = shallowRef<readonly HandedPlace[]>([])
  const ids = computed(() => new Set(places.value.map(({ id }) => String(id))))
  const has = ({ id }: Named) => ids.value.has(String(id))

  function toggle(place: Named) {
    if (has(place)) places.value = places.value.filter(({ id }) => id !== String(place.id))
    else places.value = [...places.value, handedPlace(place, recordOf(place))]
  }

  /** Once the server has told more: what was closed meanwhile goes. */
  function refresh() {
    places.value = places.value
      .filter(place => placeState(purpose, recordOf(place)) === 'open')
      .map(place => (recordOf(place) ? handedPlace(place, recordOf(place)) : place))
  }

  /**
   * After the search has added or removed some, or a report has taken some away. Other windows may have left places there,
   * too: only those that were chosen or are on screen are ours.
   */
  function takeStored(onScreen: readonly Named[]) {
    if (getText('nodeTypeId') !== step.nodeTypeId) return
    const known = new Set([...ids.value, ...onScreen.map(({ id }) => String(id))])
    places.value = readChosenPlaces(purpose).filter(({ id }) => known.has(id))
    refresh()
  }

  /** @param whereabouts where the places lie */
  function handOn({ builddesc, stagesId }: { builddesc: string; stagesId: string }) {
    storeChosenPlaces(purpose, places.value)
    const handOff = { ...step, builddesc, jia_proid: '' }
    if (purpose === 'report') win.open('entering', { handOff: { ...handOff, stagesId, fromPage: undefined } })
    else win.open('getNodeDetailSubmit2', { handOff })
  }

  return { step, places, has, toggle, refresh, takeStored, handOn }
}
