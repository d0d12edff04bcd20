// The places that were chosen for a step: windows hand them on as lists in step, one for each thing that is known of them.

import type { TextKey } from '@/contract/store'
import { isWithoutGap } from '@/core/values/lists'
import { getText, removeKeys, setText } from '@/platform/store'

export interface ChosenPlace {
  id: string
  name: string
  /** Percent; empty when there is none. */
  progress: string
  /** The server's record of the place, where it is to be sampled. */
  recordId: string
}

/** As it is handed on: what comes from the server may be a number, and so is the progress that stands for none, 100. */
export type HandedPlace = Record<keyof ChosenPlace, string | number>

/** Places are chosen to be reported, or to be sampled. */
export type Purpose = 'report' | 'sample'

type Named = Pick<HandedPlace, 'id' | 'name'>

/**
 * Whether a storey is left out below the chosen ones: the main structure is accepted from the bottom up.
 * @param isReported what waits to be reported counts, too: it leaves no gap
 */
export function skipsPlace<Place extends Named>(
  chosen: readonly Named[],
  open: readonly Place[],
  isReported: (place: Place) => boolean,
): boolean {
  const ids = new Set(chosen.map(({ id }) => String(id)))
  const left = open.filter(place => ids.has(String(place.id)) || !isReported(place))
  return !isWithoutGap(namesOf(chosen), namesOf(left))
}

const namesOf = (places: readonly Named[]) => places.map(({ name }) => name)

type ListKey = 'roomIds' | 'roomNames' | 'fpresents' | 'nodeFPresents' | 'nodeHouseIds'

const lists = {
  report: { id: 'roomIds', name: 'roomNames', progress: 'fpresents' },
  sample: { id: 'roomIds', name: 'roomNames', progress: 'nodeFPresents', recordId: 'nodeHouseIds' },
} satisfies Record<Purpose, Partial<Record<keyof ChosenPlace, ListKey>>>

/**
 * A key with "[]" or without a text means no places, one with a plain text a single one.
 * @param read gives what a window was handed, where its places outlive what others store
 */
export function readChosenPlaces(purpose: Purpose, read: (key: ListKey) => string = getText): ChosenPlace[] {
  const keys: Partial<Record<keyof ChosenPlace, ListKey>> = lists[purpose]
  const of = (field: keyof ChosenPlace) => (keys[field] ? listIn(read(keys[field])) : [])
  const [ids, names, recordIds] = [of('id'), of('name'), of('recordId')]
  // The progress beside a single place to be sampled belongs to others.
  const isSingle = purpose === 'sample' && !read('roomNames').startsWith('[')
  const progress = isSingle ? [] : of('progress')
  return ids.map((id, at) => ({
    id,
    name: names[at] ?? '',
    progress: progress[at] ?? '',
    recordId: recordIds[at] ?? '',
  }))
}

/** @param leaves a list that stays as it is */
export function storeChosenPlaces(purpose: Purpose, places: readonly HandedPlace[], leaves?: keyof ChosenPlace): void {
  for (const [field, key] of keysOf(purpose, leaves)) setText(key, JSON.stringify(places.map(place => place[field])))
}

export function clearChosenPlaces(purpose: Purpose, leaves?: keyof ChosenPlace): void {
  removeKeys(...keysOf(purpose, leaves).map(([, key]) => key))
}

function keysOf(purpose: Purpose, leaves?: keyof ChosenPlace) {
  const keys = Object.entries(lists[purpose]) as [keyof ChosenPlace, TextKey][]
  return keys.filter(([field]) => field !== leaves)
}

function listIn(text: string): string[] {
  if (!text) return []
  try {
    const list: unknown = JSON.parse(text)
    if (Array.isArray(list)) return list.map(value => String(value ?? ''))
  } catch {
    // A plain text.
  }
  return [text]
}
