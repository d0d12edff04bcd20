import { expect, test } from 'vitest'
import { signKey, type UploadFields } from './uploadSignature'

const key = '0123456789abcdef0123456789abcdef'
const common = { skId: 'meEzd', module: '', ext: '', withSize: 'false', dt: 1767225600000 }
const elevenNames = Object.fromEntries(Array.from({ length: 11 }, (_, index) => [`file${index}Name`, `${index}.jpg`]))

// The digests were computed with another program.
test.each<[string, UploadFields, string]>([
  [
    'a named photo',
    { ...common, nodeName: '', position: '', file0Name: '20260101080000-7.jpg' },
    'c0941d47ac3ce356db014ecb9a3cb28d',
  ],
  ['no watermark', { ...common, nodeName: '梁 板', position: '', noWatermark: 1 }, '34e44cf346726dd4e06c355efa01ba83'],
  ['the older form, signed a second time', { ...common, sg: 'old' }, '77c76be580df67aa9710597b9eaee6aa'],
  ['eleven photos: the last name is not signed', { ...common, ...elevenNames }, 'f781536062a2c81caeac6918adf1bd60'],
])('signs %s', (_case, fields, signature) => {
  expect(signKey('POST', '/fileInterface/imgUpload', fields, key)).toBe(signature)
})
