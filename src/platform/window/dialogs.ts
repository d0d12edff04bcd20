// Alerts, sheets of choices and the date picker. Each belongs to a window and closes with it; the window host draws
// those of the window in front.

import { shallowRef, type Component } from 'vue'
import type { PlatformWindow } from './PlatformWindow'

export interface AlertOptions {
  title?: string
  text: string
  /** From left to right; the last one is the strong one. */
  buttons: string[]
}

export interface Choice {
  text: string
  /** Says what the tap does, where the text doesn't. */
  icon?: Component
  /** Shown in the colour of a warning. */
  danger?: boolean
  /** Runs within the tap itself, for what phones do only then: opening the camera or the album. */
  run?: () => void
}

export interface DateParts {
  year: string
  month: string
  day: string
}

export interface DateOptions extends Partial<DateParts> {
  confirm?: string
  cancel?: string
}

export interface DialogOptions {
  alert: AlertOptions
  choices: { title?: string; choices: Choice[]; cancel?: string }
  date: DateOptions
}

interface DialogAnswers {
  alert: number
  choices: number
  date: DateParts
}

export type DialogKind = keyof DialogOptions

export type Dialog = {
  [K in DialogKind]: {
    id: number
    window: PlatformWindow
    kind: K
    options: DialogOptions[K]
    answer: (value?: DialogAnswers[K]) => void
  }
}[DialogKind]

export const openDialogs = shallowRef<Dialog[]>([])
let count = 0

export function openDialog<K extends DialogKind>(
  window: PlatformWindow,
  kind: K,
  options: DialogOptions[K],
): Promise<DialogAnswers[K] | undefined> {
  return new Promise(resolve => {
    const id = ++count
    const answer = (value?: DialogAnswers[K]) => {
      openDialogs.value = openDialogs.value.filter(dialog => dialog.id !== id)
      removeLayer()
      resolve(value)
    }
    const removeLayer = window.addLayer(() => answer())
    openDialogs.value = [...openDialogs.value, { id, window, kind, options, answer } as Dialog]
  })
}
