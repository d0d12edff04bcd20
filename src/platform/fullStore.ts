// For unit tests: a phone whose store is full.

import { vi } from 'vitest'

/** Only what is no longer than before can be written as long as `isFull` says so; call the result for the usual store. */
export function fillStore(isFull: () => boolean): () => void {
  const store = localStorage
  // The functions of the store itself can't be replaced.
  const full = new Proxy(store, {
    get(_, name) {
      if (name === 'setItem' && isFull()) return writeOver
      const value: unknown = Reflect.get(store, name, store)
      return typeof value === 'function' ? value.bind(store) : value
    },
  })
  function writeOver(key: string, text: string) {
    if (text.length > (store.getItem(key) ?? '').length)
      throw new DOMException('The store is full', 'QuotaExceededError')
    store.setItem(key, text)
  }
  vi.stubGlobal('localStorage', full)
  return () => void vi.stubGlobal('localStorage', store)
}
