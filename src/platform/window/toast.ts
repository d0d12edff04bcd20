import { shallowRef, type ShallowRef } from 'vue'

export interface Toast {
  text: string
  busy: boolean
}

/** What the user was told last, by whichever window: it stays for its time, or until something newer is told. */
export const hostToast = shallowRef<Toast>()
/** The same of what goes on beside the user's work. */
export const hostNews = shallowRef<Toast>()

/** What stood there at the last tap: it gives way to what is told from then on. */
let former: Toast | undefined
addEventListener('click', () => (former = hostToast.value), true)

/** Before something is told that stays until it is closed. */
export function removeFormer(): void {
  if (hostToast.value === former) hostToast.value = undefined
}

export function showFor(time: number, place: ShallowRef<Toast | undefined>, toast: Toast): void {
  place.value = toast
  setTimeout(() => {
    if (place.value === toast) place.value = undefined
  }, time)
}
