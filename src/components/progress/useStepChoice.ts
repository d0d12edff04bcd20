// Marks some steps of a list, up to so many: in a sheet over a grid, or in a window of its own.

import { computed, ref } from 'vue'
import { useWindow } from '@/core/window/useWindow'

export interface StepChoice {
  id: string
  name: string
}

export interface StepLimit {
  max: number
  /** What an alert says when there are more. */
  tooMany: string
}

/** @param limit is read anew at each choice, as the props of a sheet */
export function useStepChoice(steps: () => readonly StepChoice[], limit: StepLimit) {
  const win = useWindow()
  /** At first also what another list has chosen; the first mark leaves that out. */
  const marked = ref<readonly string[]>([])
  /** In the order of the list. */
  const ids = computed(() =>
    steps()
      .map(({ id }) => id)
      .filter(id => marked.value.includes(id)),
  )

  function mark(id: string) {
    marked.value = ids.value.includes(id) ? ids.value.filter(other => other !== id) : [...ids.value, id]
  }

  /** Tells the user when there are too many. */
  function areFew(): boolean {
    if (ids.value.length <= limit.max) return true
    win.closeToast()
    void win.alert({ title: '提示', text: limit.tooMany, buttons: ['确定'] })
    return false
  }

  return { marked, ids, mark, areFew }
}
