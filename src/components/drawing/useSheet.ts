import { computed, onBeforeUnmount, onMounted, ref, shallowRef, watch, type ShallowRef } from 'vue'
import { useWindow } from '@/core/window/useWindow'
import type { Pixel, Size, Spot } from './geometry'
import { fitPicture, moveView, pixelOf, spotAt, type View } from './view'

/** The picture as a sheet on the board, which can be zoomed and moved. */
export function useSheet(board: Readonly<ShallowRef<HTMLElement | null>>, picture: ShallowRef<Size | undefined>) {
  const win = useWindow()

  const boardSize = shallowRef<Size>({ width: 1, height: 1 })
  const resizing = new ResizeObserver(([entry]) => (boardSize.value = entry!.contentRect))
  onMounted(() => resizing.observe(board.value!))
  onBeforeUnmount(() => resizing.disconnect())

  /** The size of the whole picture in view; marks are measured in it. */
  const fitted = computed(() => fitPicture(picture.value ?? boardSize.value, boardSize.value))
  const view = shallowRef<View>({ zoom: 1, left: 0, top: 0 })
  watch(fitted, () => move([0, 0], [0, 0]))

  function move(from: Pixel, to: Pixel, factor = 1) {
    view.value = moveView(view.value, fitted.value, boardSize.value, from, to, factor)
  }

  /** Shows the whole picture, or from there twice the size around a place. */
  function toggleZoom(at: Pixel) {
    move(at, at, view.value.zoom > 1.01 ? 1 / view.value.zoom : 2)
  }

  // While the zoom changes, the picture is only stretched, which is smooth; once it rests it is drawn anew, and is sharp.
  const drawnZoom = ref(1)
  let stopWaiting: (() => void) | undefined
  watch(
    () => view.value.zoom,
    zoom => {
      stopWaiting?.()
      stopWaiting = win.after(200, () => (drawnZoom.value = zoom))
    },
  )
  const style = computed(() => ({
    width: `${fitted.value.width * drawnZoom.value}px`,
    height: `${fitted.value.height * drawnZoom.value}px`,
    transform: `translate(${view.value.left}px, ${view.value.top}px) scale(${view.value.zoom / drawnZoom.value})`,
  }))

  return {
    boardSize,
    fitted,
    style,
    move,
    toggleZoom,
    pixelOf: (spot: Spot) => pixelOf(spot, view.value, fitted.value),
    spotAt: (at: Pixel) => spotAt(at, view.value, fitted.value),
  }
}
