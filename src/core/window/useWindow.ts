import { inject } from 'vue'
import { windowKey } from '@/platform/window/windowKey'
import type { AppWindow } from './AppWindow'

/** The window that a component lives in. */
export function useWindow(): AppWindow {
  const window = inject(windowKey)
  if (!window) throw new Error('useWindow() works in the setup of a component that a window shows')
  return window as AppWindow
}
