// Where somebody stands on a way down through lists. A look back at an upper list keeps what was chosen below, until
// something else is chosen there.

import { computed, reactive, ref, shallowRef } from 'vue'
import { useRecord } from '@/components/useRecord'
import type { AppWindow } from '@/core/window/AppWindow'
import type { Choice, Way } from './ways'

/** @param win tells of lists that are empty */
export function useWayDown(win: Pick<AppWindow, 'toast'>, way: () => Way) {
  const path = shallowRef<readonly Choice[]>([])
  /** Position of the level in sight. */
  const current = ref(0)
  const level = computed(() => way()(path.value.slice(0, current.value))!)
  /** The list is still that of another place. */
  let isStale = true
  const list = useRecord(() => level.value.read(), { waits: true })

  return reactive({
    path,
    current,
    level,
    list,
    tabs: computed(() => {
      const next = way()(path.value)
      return [...path.value.map(({ name }) => name), ...(next ? [next.name] : [])]
    }),

    /** Shows the list of a level; one that could not be read is asked for again. */
    async look(index = current.value) {
      const isRead = list.state === 'loading' || (list.state === 'loaded' && !level.value.anew)
      if (!isStale && index === current.value && isRead) return
      isStale = false
      current.value = index
      await list.reload()
      const { empty, toast } = level.value
      if (empty && toast && list.value?.length === 0) win.toast(empty, { time: toast })
    },

    /** Goes somewhere else; a look shows what is there. */
    stand(at: readonly Choice[]) {
      path.value = at
      current.value = at.length
      isStale = true
    },

    /** Chooses on the level in sight; answers whether it is another choice than before. */
    choose(choice: Choice): boolean {
      if (path.value[current.value]?.id === choice.id) return false
      path.value = [...path.value.slice(0, current.value), choice]
      return true
    },
  })
}
