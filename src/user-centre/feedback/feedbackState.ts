import type { StateKind } from '@/core/problems/problems'
import { t } from '@/core/texts/language'
import { isDefine } from '@/core/values/values'

/** How customer service stands to a feedback, in a word. */
export function feedbackState(status: number | string | null | undefined): { text: string; kind: StateKind } {
  if (String(status) === '0') return { text: t('ID_TO_BE_HANDLE'), kind: 'warn' }
  if (!isDefine(status)) return { text: t('ID_TO_BE_HANDLE'), kind: 'plain' }
  if (String(status) === '1') return { text: '新回复', kind: 'plain' }
  return { text: '已处理', kind: String(status) === '2' ? 'good' : 'plain' }
}
