import { onBeforeUnmount, watch, type Ref } from 'vue'
import { useWindow } from '@/core/window/useWindow'

/** As long as something inside a window is open, the back key closes it first. */
export function useLayer(open: Ref<boolean>): void {
  const win = useWindow()
  let removeLayer: (() => void) | undefined
  watch(
    open,
    shown => {
      removeLayer?.()
      removeLayer = shown ? win.addLayer(() => (open.value = false)) : undefined
    },
    { immediate: true },
  )
  onBeforeUnmount(() => removeLayer?.())
}
