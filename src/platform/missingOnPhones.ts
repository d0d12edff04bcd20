// What older phones lack: Androids with Chrome 109, the first that keeps files there, and iPhones before iOS 17.4.

addTo(Array.prototype, {
  toSorted<T>(this: T[], compare?: (one: T, other: T) => number): T[] {
    return [...this].sort(compare)
  },
  toReversed<T>(this: T[]): T[] {
    return [...this].reverse()
  },
  with<T>(this: T[], index: number, value: T): T[] {
    return Object.assign([...this], { [index < 0 ? this.length + index : index]: value })
  },
})

// The reader of documents needs these, and doesn't bring them along.
addTo(Promise, {
  withResolvers() {
    const parts = {}
    const promise = new Promise((resolve, reject) => Object.assign(parts, { resolve, reject }))
    return Object.assign(parts, { promise })
  },
})
addTo(ArrayBuffer.prototype, {
  transferToFixedLength(this: ArrayBuffer, size = this.byteLength) {
    const buffer = new ArrayBuffer(size)
    new Uint8Array(buffer).set(new Uint8Array(this, 0, Math.min(size, this.byteLength)))
    return buffer
  },
})

/** As a browser has them: a loop over the keys of a list doesn't meet them. */
function addTo(target: object, functions: object): void {
  for (const [name, value] of Object.entries(functions))
    if (!(name in target)) Object.defineProperty(target, name, { value, writable: true, configurable: true })
}
