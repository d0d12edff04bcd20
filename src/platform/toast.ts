import { shallowRef } from 'vue'

export interface Toast {
  text: string
  busy: boolean
  /** When it goes by itself; 0 while it waits to be closed. */
  until: number
  /** Tells of what goes on beside the user's work. */
  news?: boolean
}

/** A timed toast whose window has closed or was covered. */
export const hostToast = shallowRef<Toast>()

export function showHostToast(toast: Toast): void {
  const left = toast.until - Date.now()
  if (left <= 0) return
  hostToast.value = toast
  setTimeout(() => {
    if (hostToast.value === toast) hostToast.value = undefined
  }, left)
}
