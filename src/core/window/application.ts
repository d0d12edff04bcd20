// The application's own window: it never closes. Work that must finish belongs to it.

import { startWindows } from '@/platform/window/stack'
import { AppWindow } from './AppWindow'

export let application: AppWindow

/** Called once, before the first window opens. */
export function startApplication(whenEmpty: () => void): void {
  application = startWindows({ createWindow: place => new AppWindow(place), whenEmpty }) as AppWindow
}
