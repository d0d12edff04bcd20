// Windows hand each other values through stored keys. What a window has read once stays with it, so that what another
// window writes later can't change the record under the user's hands.

import type { StoredRecords, StoredTexts, TextKey } from '@/contract/store'
import { getText, removeKeys, setText } from '../store'

export type HandedValues = Partial<StoredTexts & StoredRecords>

/** What a window was handed, as it stood in the store. */
export type HandedTexts = Record<string, string>

/**
 * Writes what a page is handed, in its order. A key without a value goes, so that nobody reads an earlier one.
 * @returns the same as the page reads it: its code may still be on the way when others write the keys
 */
export function handOver(values: HandedValues): HandedTexts {
  for (const [key, value] of Object.entries(values)) {
    // The server may have sent null.
    if (value == null) removeKeys(key as TextKey)
    else setText(key as TextKey, (typeof value === 'string' ? value : JSON.stringify(value)) as never)
  }
  return Object.fromEntries(Object.keys(values).map(key => [key, getText(key as TextKey)]))
}
