import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { useWindow } from '@/core/window/useWindow'
import { readPhoto } from './photoFile'

/** The photo that an editor was opened for: `address` and `hasLoaded` for its `img`, `size` once it is in sight. */
export function useEditedPhoto() {
  const win = useWindow()
  const path = win.parameter('photo')
  const address = ref('')
  const size = shallowRef<{ width: number; height: number }>()
  let file: Blob | undefined

  async function load() {
    file = await win.whileOpen(readPhoto(path))
    if (file) address.value = URL.createObjectURL(file)
  }

  function hasLoaded(event: Event) {
    const { naturalWidth, naturalHeight } = event.target as HTMLImageElement
    size.value = { width: naturalWidth, height: naturalHeight }
  }

  onBeforeUnmount(() => URL.revokeObjectURL(address.value))
  void load()
  return { path, address, size, hasLoaded, read: () => file }
}
