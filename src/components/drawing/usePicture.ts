import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { outsideAddress } from '@/core/server/outside'
import { useWindow } from '@/core/window/useWindow'
import type { Size } from './geometry'
import { findPicture } from './picture'

/** Without its picture a drawing is an empty sheet of this shape, on which zones and marks still lie right. */
const emptySheet: Size = { width: 4, height: 3 }

/** A network that is there and delivers nothing keeps nobody from going on; the picture may still come. */
const patience = 10_000

/** The picture of a drawing for an `img` element: `source` for its address, `shown` and `failed` for its events. */
export function usePicture(projectId: () => string, address: () => string) {
  const win = useWindow()
  const source = ref('')
  const size = shallowRef<Size>()
  const missing = ref(false)
  let loading = new AbortController()
  let stopWaiting = () => {}

  function wait() {
    stopWaiting()
    stopWaiting = win.after(patience, failed)
  }

  async function load() {
    loading.abort()
    const { signal } = (loading = new AbortController())
    size.value = undefined
    missing.value = false
    if (!address()) return void (size.value = emptySheet)
    wait()
    const picture = await win.whileOpen(findPicture(projectId(), address(), { signal, onProgress: wait }))
    if (signal.aborted) return
    stopWaiting()
    if (!picture && missing.value) return
    URL.revokeObjectURL(source.value)
    // A server that doesn't hand the file to the app may still let it be shown.
    source.value = picture ? URL.createObjectURL(picture) : outsideAddress(address())
  }

  function shown(event: Event) {
    missing.value = false
    const { naturalWidth, naturalHeight } = event.target as HTMLImageElement
    size.value = naturalWidth && naturalHeight ? { width: naturalWidth, height: naturalHeight } : emptySheet
  }

  function failed() {
    source.value = ''
    size.value = emptySheet
    missing.value = true
  }

  onBeforeUnmount(() => {
    loading.abort()
    URL.revokeObjectURL(source.value)
  })
  void load()
  return { source, size, missing, load, shown, failed }
}
