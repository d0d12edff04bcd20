import type { TextKey } from '@/contract/store'
import { getText, storedKeys } from '@/platform/store'

const measured = /projectInfo_|currentProZip|^(nodetypeList|quesTypeInfo|saveRoomIds)$/

/** Roughly how much downloaded data the key-value store holds. */
export function getMemorySizeUsed(): string {
  const keys = storedKeys().filter(key => measured.test(key))
  const characters = keys.reduce((sum, key) => sum + getText(key as TextKey).length, 0)
  const kilobytes = Math.floor(characters / 1024)
  if (kilobytes === 0) return '0M'
  return kilobytes < 1024 ? `${kilobytes.toFixed(2)}KB` : `${(kilobytes / 1024).toFixed(2)}M`
}
