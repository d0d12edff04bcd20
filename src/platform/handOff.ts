// Windows hand each other values through stored keys. What a window has read once stays with it, so that what another
// window writes later can't change the record under the user's hands; the session storage carries it over a reload.

import type { RecordKey, StoredRecords, TextKey } from '@/contract/store'
import { getText } from './store'

export interface HandedOver {
  text(key: TextKey): string
  record<K extends RecordKey>(key: K): StoredRecords[K] | undefined
  forget(): void
}

export function handedOver(window: string, restored: boolean): HandedOver {
  const place = `handOff/${window}`
  const values = restored ? read(place) : {}
  if (!restored) sessionStorage.removeItem(place)

  function text(key: string): string {
    const known = values[key]
    if (known !== undefined) return known
    values[key] = getText(key as TextKey)
    keep(place, values)
    return values[key]
  }

  return {
    text,
    record(key) {
      try {
        return JSON.parse(text(key)) ?? undefined
      } catch {
        return undefined
      }
    },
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
