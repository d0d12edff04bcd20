// The number of open to-dos, which every footer shows.

import { ref } from 'vue'
import { getText, setText } from '@/platform/store'

const count = ref(getText('todoListCount'))

export function setTodoCount(number: number | string | undefined): void {
  setText('todoListCount', String(number || 0))
  count.value = getText('todoListCount')
}

/** What the badge says; the empty text hides it. */
export function todoBadge(): string {
  const number = Number(count.value)
  if (!(number > 0)) return ''
  return number > 99 ? '99+' : count.value
}
