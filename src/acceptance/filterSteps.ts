// A way down through lists that narrows another list at each step: from the stage to a room, from a category to a node.
//
//   const places = filterSteps(() => stageSteps(...))    // it belongs to the window, so that it stays when its panel closes
//   places.path.at(-1)                                   // what was tapped last
//   <StepFilter :steps="places" :first="t('ID_PHASE')" @apply="list.reload" />

import { computed, reactive, ref, shallowRef } from 'vue'
import { useWalk } from '@/components/places/useWalk'

export interface FilterStep {
  id: string
  name: string
  /** What follows; without it the list is narrowed at once. */
  below?: () => Promise<FilterStep[]>
  /** What follows can be many, and is searched by name. */
  isSearched?: boolean
}

export interface FilterSteps<Step extends FilterStep> {
  readonly path: readonly Step[]
  /** The list in sight: an earlier one can be shown again without a change of the path. */
  level: number
  readonly list: readonly Step[]
  /** The position of what is chosen in that list, or -1. */
  readonly chosen: number
  /** @returns whether the way has come to its end */
  choose: (step: Step) => Promise<boolean>
  reset: () => void
  /** Reads the lists anew: what the phone knows may have changed since. The way stays as far as it is still there. */
  refresh: () => Promise<void>
}

export function filterSteps<Step extends FilterStep>(first: () => Promise<Step[]>): FilterSteps<Step> {
  const newWalk = () => useWalk<Step>(path => (path.length === 0 ? first() : path.at(-1)!.below?.()) as Promise<Step[]>)
  const walk = shallowRef(newWalk())
  const earlier = ref<number>()
  const level = computed({
    get: () => earlier.value ?? Math.max(0, walk.value.levels.length - 1),
    set: chosen => (earlier.value = chosen),
  })
  const shown = computed(() => walk.value.levels[level.value])
  void walk.value.to([])

  return reactive({
    path: computed(() => walk.value.path),
    level,
    list: computed(() => shown.value?.nodes ?? []),
    chosen: computed(() => shown.value?.chosen ?? -1),
    choose(step: Step) {
      const above = walk.value.levels.slice(0, level.value).map(({ chosen }) => chosen)
      const position = shown.value!.nodes.indexOf(step)
      earlier.value = undefined
      return walk.value.to([...above, position])
    },
    reset() {
      earlier.value = undefined
      void walk.value.to([])
    },
    async refresh() {
      const { path } = walk.value
      const fresh = newWalk()
      const positions: number[] = []
      await fresh.to(positions)
      for (const { id, name } of path) {
        const position = fresh.levels.at(-1)!.nodes.findIndex(step => step.id === id && step.name === name)
        if (position < 0) break
        positions.push(position)
        await fresh.to(positions)
      }
      // Somebody has gone on meanwhile.
      if (walk.value.path.at(-1) !== path.at(-1)) return
      if (positions.length < path.length) earlier.value = undefined
      walk.value = fresh
    },
  }) as FilterSteps<Step>
}
