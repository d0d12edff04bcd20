import { shallowRef, type ShallowRef } from 'vue'
import { useWindow } from '@/core/window/useWindow'
import { ownerChecks, supervisorChecks, waitingPlaces } from '../queues'

/** The places whose record waits on this phone, each marked as in `saveRoomIds`: read again whenever that may have changed. */
export function useWaitingPlaces(): Readonly<ShallowRef<ReadonlySet<string>>> {
  const win = useWindow()
  const places = shallowRef<ReadonlySet<string>>(new Set())
  void read()
  win.onShownAgain(read)
  win.subscribe('placesSent', read)

  async function read() {
    places.value = await win.whileOpen(waitingPlaces(supervisorChecks, ownerChecks))
  }

  return places
}
