// The cipher that passwords travel and rest in: AES-256, ECB, PKCS#7 padding, hex text. The server shares it.

import { ecb } from '@noble/ciphers/aes.js'
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js'

export const aes256 = {
  aesEncrypt: (text: string, key: string): string => bytesToHex(ecb(utf8ToBytes(key)).encrypt(utf8ToBytes(text))),
  aesDecrypt: (hex: string, key: string): string =>
    new TextDecoder().decode(ecb(utf8ToBytes(key)).decrypt(hexToBytes(hex))),
}
