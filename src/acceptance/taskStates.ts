import type { TaskState } from '@/contract/acceptance'

interface ShownState {
  text: string
  /** As `StateTag` draws it. */
  kind: 'plain' | 'accent' | 'good' | 'bad'
}

const states: Record<string, ShownState> = {
  0: { text: '待提报', kind: 'plain' },
  1: { text: '待验收', kind: 'accent' },
  2: { text: '验收合格', kind: 'good' },
  3: { text: '已关闭', kind: 'plain' },
  4: { text: '未达成', kind: 'plain' },
  5: { text: '达成', kind: 'plain' },
  6: { text: '抽检合格', kind: 'good' },
  7: { text: '验收不合格', kind: 'bad' },
  8: { text: '抽检不合格', kind: 'bad' },
}

/** How a process step stands at a position, in words; a state that nobody knows has none. */
export function shownState(state: TaskState): ShownState {
  return states[state] ?? { text: '', kind: 'plain' }
}
