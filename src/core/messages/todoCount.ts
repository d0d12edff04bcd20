// The number of open to-dos, which every footer shows.

import { ref } from 'vue'
import { getText, setText } from '@/platform/store'

const count = ref(getText('todoListCount'))

/** As text. */
export function todoCount(): string {
  return count.value
}

export function setTodoCount(number: number | string | undefined): void {
  setText('todoListCount', String(number || 0))
  count.value = getText('todoListCount')
}
