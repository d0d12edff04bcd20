const characters = '0123456789abcdefghijklmnopqrstuvwxyz'

/** An id of so many characters, drawn at random from the first `radix` of 0-9 and a-z. */
export function uuid(length: number, radix = characters.length): string {
  return Array.from(crypto.getRandomValues(new Uint32Array(length)), number => characters[number % radix]).join('')
}

/** A name for a new piece of work, which tells when it was begun. */
export function newName(): string {
  return `${Date.now()}-${uuid(8)}`
}
