// What the reader of documents needs, doesn't bring along, and iPhones have only since iOS 17.4.

const promises = Promise as unknown as { withResolvers?: () => unknown }
promises.withResolvers ??= () => {
  const parts = {}
  const promise = new Promise((resolve, reject) => Object.assign(parts, { resolve, reject }))
  return Object.assign(parts, { promise })
}

const buffers = ArrayBuffer.prototype as unknown as { transferToFixedLength?: (size?: number) => ArrayBuffer }
buffers.transferToFixedLength ??= function (this: ArrayBuffer, size = this.byteLength) {
  const buffer = new ArrayBuffer(size)
  new Uint8Array(buffer).set(new Uint8Array(this, 0, Math.min(size, this.byteLength)))
  return buffer
}
