// How many pieces of something long are drawn: the first ones at once, then a few more with each frame, since a slow phone
// would stutter over all of them.
//
//   const drawn = useGradually(() => buildings.length, { first: 9, perFrame: 3 })

import { ref, watchEffect, type Ref } from 'vue'

export function useGradually(
  count: () => number,
  { first, perFrame }: { first: number; perFrame: number },
): Readonly<Ref<number>> {
  const drawn = ref(first)
  watchEffect(() => {
    // There may be fewer than before: what follows later comes by the frame again.
    if (drawn.value >= count()) drawn.value = Math.max(first, count())
    else requestAnimationFrame(() => (drawn.value += perFrame))
  })
  return drawn
}
