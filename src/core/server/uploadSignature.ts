// The signature that the file server checks.

import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'

export type UploadFields = Record<string, string | number>

/** The digest of method, path, signed fields and key, in this order and without anything between them. */
export function signKey(method: string, path: string, fields: UploadFields, key: string): string {
  const signed = Object.keys(fields).filter(isSigned).sort()
  const text = [method, path, ...signed.map(name => `${name}=${fields[name]}`), key].join('')
  return bytesToHex(md5(new TextEncoder().encode(fullEncodeURIComponent(text))))
}

/** Photos are not signed, the names of the first ten are: "file0Name" to "file9Name". */
function isSigned(name: string): boolean {
  return name !== 'sg' && (!name.includes('file') || /file\SName/.test(name))
}

/** Letters, digits, "-", "_" and "." stay, a blank becomes "+", every other byte "%" and two digits. */
export function fullEncodeURIComponent(text: string): string {
  return Array.from(new TextEncoder().encode(text), byte => {
    const character = String.fromCharCode(byte)
    if (/[\w.-]/.test(character)) return character
    return character === ' ' ? '+' : `%${byte.toString(16).toUpperCase().padStart(2, '0')}`
  }).join('')
}
