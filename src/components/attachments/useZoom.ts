import { nextTick, ref, type ShallowRef } from 'vue'
import { distance, middle, type Pixel } from '@/components/drawing/geometry'

const most = 8
const doubleTap = { time: 300, reach: 40, zoom: 2.5 }

/**
 * Lets two fingers or a double tap come closer to what a scroller shows. Its content is `zoom` times as wide as the
 * scroller, and as high as that makes it. One finger scrolls, as everywhere.
 */
export function useZoom(scroller: Readonly<ShallowRef<HTMLElement | null>>) {
  const zoom = ref(1)
  /** What two fingers took hold of, in the content as it is at zoom 1. */
  let held: { spot: Pixel; zoom: number; spread: number } | undefined
  let tapped: { at: Pixel; time: number } | undefined

  /** Shows a spot of the content at a place in the scroller. */
  async function show([left, top]: Pixel, [x, y]: Pixel, wanted: number) {
    zoom.value = Math.min(Math.max(wanted, 1), most)
    await nextTick()
    scroller.value?.scrollTo(left * zoom.value - x, top * zoom.value - y)
  }

  function spotAt([x, y]: Pixel): Pixel {
    const { scrollLeft, scrollTop } = scroller.value!
    return [(scrollLeft + x) / zoom.value, (scrollTop + y) / zoom.value]
  }

  function placeOf({ clientX, clientY }: Touch | MouseEvent): Pixel {
    const { left, top } = scroller.value!.getBoundingClientRect()
    return [clientX - left, clientY - top]
  }

  function touchstart({ touches }: TouchEvent) {
    held = undefined
    if (touches.length !== 2) return
    const [one, other] = [placeOf(touches[0]!), placeOf(touches[1]!)]
    held = { spot: spotAt(middle(one, other)), zoom: zoom.value, spread: distance(one, other) }
  }

  function touchmove(event: TouchEvent) {
    if (!held) return
    if (event.cancelable) event.preventDefault()
    const [one, other] = [placeOf(event.touches[0]!), placeOf(event.touches[1]!)]
    void show(held.spot, middle(one, other), (held.zoom * distance(one, other)) / held.spread)
  }

  function letGo() {
    held = undefined
  }

  function click(event: MouseEvent) {
    const [at, time] = [placeOf(event), event.timeStamp]
    const isSecond = tapped && time - tapped.time < doubleTap.time && distance(tapped.at, at) < doubleTap.reach
    tapped = isSecond ? undefined : { at, time }
    if (isSecond) void show(spotAt(at), at, zoom.value > 1.01 ? 1 : doubleTap.zoom)
  }

  return { zoom, on: { touchstart, touchmove, touchend: letGo, touchcancel: letGo, click } }
}
