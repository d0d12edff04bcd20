import { onBeforeUnmount } from 'vue'
import { useWindow } from '@/core/window/useWindow'

/** What the page of a tab tells: nothing any more when the answer comes after another tab has taken its place. */
export function useTabAlert(): (alert: { title?: string; text: string }) => void {
  const win = useWindow()
  let isShown = true
  onBeforeUnmount(() => (isShown = false))
  return alert => {
    if (isShown) void win.alert({ ...alert, buttons: ['确定'] })
  }
}
