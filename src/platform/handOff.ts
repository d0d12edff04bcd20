// Windows hand each other values through stored keys. What a window has read once stays with it, so that what another
// window writes later can't change the record under the user's hands; the session storage carries it over a reload.

import type { RecordKey, StoredRecords, StoredTexts, TextKey } from '@/contract/store'
import { getRecord, getText, removeKeys, setText } from './store'

export type HandedValues = Partial<StoredTexts & StoredRecords>

/** Writes what a page is handed, in its order. A key without a value goes, so that nobody reads an earlier one. */
export function handOver(values: HandedValues): void {
  for (const [key, value] of Object.entries(values)) {
    // The server may have sent null.
    if (value == null) removeKeys(key as TextKey)
    else setText(key as TextKey, (typeof value === 'string' ? value : JSON.stringify(value)) as never)
  }
}

export interface HandedOver {
  text<K extends TextKey>(key: K): StoredTexts[K] | ''
  record<K extends RecordKey>(key: K): StoredRecords[K] | undefined
  /** For the next reload: another window of the same name may have had its place there. */
  keep(): void
  forget(): void
}

/** @param keys those that the opener has just written: the page's code may still be on the way when others write them */
export function handedOver(window: string, restored: boolean, keys: string[] = []): HandedOver {
  // Another tab may have seen a log-out since: whoever comes back to this one then finds nothing of the person before.
  const place = `handOff/${getRecord('userInfo')?.account ?? ''}/${window}`
  const values = restored ? read(place) : {}
  if (!restored) sessionStorage.removeItem(place)
  keys.forEach(text)

  function text(key: string): string {
    const known = values[key]
    if (known !== undefined) return known
    values[key] = getText(key as TextKey)
    keep(place, values)
    return values[key]
  }

  return {
    text: text as HandedOver['text'],
    record(key) {
      try {
        return JSON.parse(text(key)) ?? undefined
      } catch {
        return undefined
      }
    },
    keep: () => keep(place, values),
    forget: () => {
      // A fresh window of the same name may already have taken the place over.
      if (sessionStorage.getItem(place) === JSON.stringify(values)) sessionStorage.removeItem(place)
    },
  }
}

function read(place: string): Record<string, string> {
  return JSON.parse(sessionStorage.getItem(place) ?? '{}')
}

function keep(place: string, values: Record<string, string>): void {
  try {
    sessionStorage.setItem(place, JSON.stringify(values))
  } catch {
    // A full session storage only costs the value after a reload.
  }
}
