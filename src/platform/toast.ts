import { shallowRef, type ShallowRef } from 'vue'

export interface Toast {
  text: string
  busy: boolean
}

/** What the user was told last, by whichever window: it stays for its time, or until something newer is told. */
export const hostToast = shallowRef<Toast>()
/** The same of what goes on beside the user's work. */
export const hostNews = shallowRef<Toast>()

export function showFor(time: number, place: ShallowRef<Toast | undefined>, toast: Toast): void {
  place.value = toast
  setTimeout(() => {
    if (place.value === toast) place.value = undefined
  }, time)
}
