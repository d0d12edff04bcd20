// Tells a long press from a tap. Without something to do after a long press, every press is a tap:
//
//   const press = useLongPress()
//   <ListCard v-on="press(() => open(row), () => remove(row))" />

import { useWindow } from '@/core/window/useWindow'

const patience = 600

export function useLongPress() {
  const win = useWindow()
  let isHeld = false
  let letGo = () => {}

  return (tap: () => void, hold?: () => void) => {
    if (!hold) return { click: tap }
    return {
      pointerdown() {
        isHeld = false
        letGo = win.after(patience, () => {
          isHeld = true
          hold()
        })
      },
      pointerup: () => letGo(),
      // The finger scrolls.
      pointercancel: () => letGo(),
      contextmenu: (event: Event) => event.preventDefault(),
      click: () => isHeld || tap(),
    }
  }
}
