import type { InjectionKey } from 'vue'
import type { PlatformWindow } from './PlatformWindow'

/** Under this key a page finds the window that it lives in. */
export const windowKey: InjectionKey<PlatformWindow> = Symbol('window')
