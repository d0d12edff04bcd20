// The classes of safety meetings.

import type { MeetingClass } from '@/contract/projectCircle'
import { t, type LanguageKey } from '@/core/texts/language'
import type { AppWindow } from '@/core/window/AppWindow'

const names: Record<MeetingClass, LanguageKey> = {
  1: 'ID_DANGER_SOURCE',
  2: 'ID_SECURITY_CLARIFICAITON',
  3: 'ID_INSTALLATION_AND_DISMANTLING_OF_LARGE_MACHINERY',
  4: 'ID_APPROACH_SAFETY_EDUCATION',
}
const classes = Object.keys(names) as MeetingClass[]

export function meetingClassName(meetingClass: MeetingClass): string {
  return t(names[meetingClass]).trim()
}

/** Asks what a new safety meeting is about, and opens its form. */
export async function composeMeeting(win: AppWindow): Promise<void> {
  const choices = classes.map(meetingClass => ({ text: meetingClassName(meetingClass) }))
  const index = await win.choose(choices, { title: t('ID_MORNING_ASSEMBLY_FOR_SAFETY'), cancel: t('ID_CANCEL') })
  if (index !== undefined) openMeetingForm(win, classes[index]!)
}

export function openMeetingForm(win: AppWindow, meetingClass: MeetingClass): void {
  win.open('release', { handOff: { editValue: '1', thisMeetingTypeCache: meetingClass } })
}
