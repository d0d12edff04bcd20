// "关闭" leads from any depth of a drill-down back to where it began: a window closes and tells the one below, which closes,
// too, and passes it on.
//
//   const close = useClosing('closeProGress')
//
//   <HeaderWindow :title @close="close">

import { useWindow } from '@/core/window/useWindow'
import type { ClosingChannel } from '@/contract/schedule'
import type { PageName } from '@/contract/pages'

/** For each window that hears of it: on which channel, and on which it passes that on. */
export const closings: { [Window in PageName]?: { [Heard in ClosingChannel]?: ClosingChannel | 'nobody' } } = {
  landmark: { closeAllPage: 'nobody' },
  milestoneDetails: { closeAllPage: 'nobody' },
  imageProgress: { closeLastPro: 'nobody' },

  specificProgress_one: { closeProGress: 'nobody' },
  specificProgress_two: { closeProGressTwo: 'closeProGress' },
  specificProgress_acceptanceObject: { closeProGressThree: 'closeProGressTwo' },
  specificProgress_twojumpThree: { closeProGressThree: 'closeProGressTwo' },
  specificProgress_position: { closeProGressfour: 'closeProGressThree' },

  // Two ways lead through these: from plan progress, and from image progress.
  vividProgress_one: { closeOthrePro: 'nobody' },
  vividProgress_two: { closeProGress2Three: 'closeProGressTwo', closeOthreProTwo: 'closeOthrePro' },
  vividProgress_position: { closeProGress2four: 'closeProGress2Three', closeOthreProThree: 'closeOthreProTwo' },
}

/**
 * Lets the window close with those above it.
 * @param below what its own control tells the windows below; the first of a way has none
 */
export function useClosing(...below: ClosingChannel[]): () => void {
  const win = useWindow()
  let isLeaving = false

  function leave(...channels: ClosingChannel[]) {
    if (isLeaving) return
    isLeaving = true
    win.close()
    for (const channel of channels) win.publish(channel, channel)
  }

  for (const [heard, told] of Object.entries(closings[win.page as PageName] ?? {}))
    win.subscribe(heard as ClosingChannel, () => (told === 'nobody' ? leave() : leave(told)))
  return () => leave(...below)
}
