// The places that are chosen for a step, as a picker and its search hold them. Both keep them, and the step that they were
// opened for: other windows, such as a list that was opened again, leave steps and places of their own in the stored keys.
//
//   const chosen = useChosenPlaces({ purpose: 'report' }, ({ id }) => records.get(id))
//   <CellGrid :cells="places" :is-chosen="chosen.has" @choose="index => chosen.toggle(places[index]!)" />
//   chosen.handOn({ builddesc, stagesId })
//
// What waits to be sent meanwhile leaves them.

import { computed, shallowRef } from 'vue'
import type { PlaceRecord } from '@/contract/inspection'
import { useWindow } from '@/core/window/useWindow'
import { getText, removeKeys } from '@/platform/store'
import { clearChosenPlaces, storeChosenPlaces, type ChosenPlace, type HandedPlace, type Purpose } from '../chosenPlaces'
import { nodeLists, ownerChecks, waitingPlaces } from '../queues'
import { nodeRoomRecordKey, waitingId } from '../recordKeys'
import { handedPlace, placeState } from './placeStates'

type Named = Pick<HandedPlace, 'id' | 'name'>

export interface Choice {
  purpose: Purpose
  /** A progress that is the number 0 counts as none; where places are reported it does in any case. */
  zeroIsNone?: boolean
  /** A stored list that belongs to others. */
  leaves?: keyof ChosenPlace
}

export function useChosenPlaces(
  { purpose, zeroIsNone = purpose === 'report', leaves }: Choice,
  recordOf: (place: Named) => PlaceRecord | undefined,
) {
  const win = useWindow()
  const projectId = getText('currentProId')
  const step = {
    nodeTypeId: win.handOffText('nodeTypeId'),
    nodeTypeName: win.handOffText('nodeTypeName'),
    node_scopetype: win.handOffText('node_scopetype'),
    node_parentBlockName: win.handOffText('node_parentBlockName'),
  }

  const places = shallowRef<readonly HandedPlace[]>([])
  const ids = computed(() => new Set(places.value.map(({ id }) => String(id))))
  const has = ({ id }: Named) => ids.value.has(String(id))
  const handed = (place: Named) => handedPlace(place, recordOf(place), zeroIsNone)

  function toggle(place: Named) {
    if (has(place)) places.value = places.value.filter(({ id }) => id !== String(place.id))
    else places.value = [...places.value, handed(place)]
  }

  /** Once the server has told more: what was closed meanwhile goes. */
  function refresh() {
    places.value = places.value
      .filter(place => placeState(purpose, recordOf(place)) === 'open')
      .map(place => (recordOf(place) ? handed(place) : place))
  }

  const markOf = ({ id }: Named) => waitingId(projectId, step.nodeTypeId, String(id))
  win.subscribe('placesQueued', message => {
    const queued: string[] = JSON.parse(message)
    places.value = places.value.filter(place => !queued.includes(markOf(place)))
  })

  /** Since the server was asked. */
  const sent = new Set<string>()
  win.subscribe('placesSent', message => (JSON.parse(message) as string[]).forEach(mark => sent.add(mark)))

  /** Tells which places wait or were sent, though they still look open. */
  async function readReported(): Promise<(place: Named) => boolean> {
    const waiting = await win.whileOpen(waitingPlaces(purpose === 'report' ? nodeLists : ownerChecks))
    return place => waiting.has(markOf(place)) || sent.has(markOf(place))
  }

  const store = () => storeChosenPlaces(purpose, places.value, leaves)

  /** @param whereabouts where the places lie */
  function handOn({ builddesc, stagesId }: { builddesc: string; stagesId: string }) {
    store()
    const handOff = { ...step, builddesc, jia_proid: '' }
    if (purpose === 'report') return win.open('entering', { handOff: { ...handOff, stagesId, fromPage: undefined } })
    // An earlier sample says nothing of a place that has been opened again.
    const anew = places.value.filter(place => !sent.has(markOf(place)))
    removeKeys(...anew.map(({ id }) => nodeRoomRecordKey(String(id), step.nodeTypeId, 'Result')))
    win.open('getNodeDetailSubmit2', { handOff })
  }

  return {
    projectId,
    step,
    places,
    has,
    toggle,
    refresh,
    readReported,
    store,
    /** Empties the stored lists. */
    clearStored: () => clearChosenPlaces(purpose, leaves),
    handOn,
  }
}
