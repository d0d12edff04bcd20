import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { application } from '@/core/window/application'
import { useWindow } from '@/core/window/useWindow'
import type { PicturePlan } from '@/platform/files/renderPicture'
import { readPhoto } from './photoFile'

/**
 * The photo that an editor was opened for: `address` and `hasLoaded` for its `img`, `size` once it is in sight. `finish` answers
 * with what was made of it, also when the user goes back before that is written.
 */
export function useEditedPhoto() {
  const win = useWindow()
  const path = win.parameter('photo')
  const address = ref('')
  const size = shallowRef<{ width: number; height: number }>()
  const saving = ref(false)
  let file: Blob | undefined

  async function load() {
    file = await win.whileOpen(readPhoto(path))
    if (file) address.value = URL.createObjectURL(file)
  }

  function hasLoaded(event: Event) {
    const { naturalWidth, naturalHeight } = event.target as HTMLImageElement
    size.value = { width: naturalWidth, height: naturalHeight }
  }

  async function finish(plan: PicturePlan) {
    if (!file) return
    saving.value = true
    const edited = application.keepPicture(file, plan)
    win.promise(edited)
    if (await win.whileOpen(edited)) win.close()
    saving.value = false
  }

  onBeforeUnmount(() => URL.revokeObjectURL(address.value))
  void load()
  return { address, size, hasLoaded, saving, finish }
}
