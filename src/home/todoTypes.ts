// The types of to-dos: how a row shows them, and what the type filter offers.

import type { Component } from 'vue'
import {
  ClipboardCheck,
  FilePen,
  Footprints,
  Inbox,
  ListChecks,
  PackageCheck,
  SearchCheck,
  UserRoundCheck,
} from '@lucide/vue'
import { t, type LanguageKey } from '@/core/texts/language'

interface TodoType {
  label: LanguageKey
  icon: Component
  /** A problem can be urgent. */
  isProblem?: boolean
  /** Shows whether it has been handled in place of its time. */
  showsStatus?: boolean
}

export const todoTypes: Record<string, TodoType | undefined> = {
  1: { label: 'ID_PROBLEM_CHECK_Second', icon: SearchCheck, isProblem: true },
  2: { label: 'ID_THE_ALTERATION_CERTIFICATE', icon: FilePen },
  3: { label: 'ID_MATERIAL_MANAGEMENT', icon: PackageCheck },
  6: { label: 'ID_USER_APPROVAL', icon: UserRoundCheck },
  7: { label: 'ID_OVERDUE_NODE_MANAGEMENT', icon: ListChecks, showsStatus: true },
  8: { label: 'ID_USER_APPROVAL', icon: UserRoundCheck },
  11: { label: 'ID_ACCEPTANCE_TEST', icon: ClipboardCheck, isProblem: true },
  13: { label: 'ID_SAMPLE_ACCEPTANCE', icon: ListChecks, showsStatus: true },
  14: { label: 'ID_XUNJIAN', icon: Footprints, isProblem: true },
}

export interface TodoFilter {
  /** Sent with the request; null for all types. */
  servtype: string | null
  /** The filter of all types has a text that is the same in both languages. */
  label?: LanguageKey
  icon: Component
  /** Names the filter's unread dot in the reply. */
  dot: string
}

export const todoFilters: [TodoFilter, ...TodoFilter[]] = [
  { servtype: null, icon: Inbox, dot: 'QBDB' },
  { servtype: '1', label: 'ID_PROBLEM_CHECK_Second', icon: SearchCheck, dot: 'WTCY' },
  { servtype: '7', label: 'ID_PROCESS_REPORT', icon: ListChecks, dot: 'TBYS' },
  { servtype: '2', label: 'ID_THE_ALTERATION_CERTIFICATE', icon: FilePen, dot: 'BGQZ' },
  { servtype: '3', label: 'ID_MATERIAL_MANAGEMENT', icon: PackageCheck, dot: 'CLGL' },
  { servtype: '6', label: 'ID_USER_APPROVAL', icon: UserRoundCheck, dot: 'YHSP' },
  { servtype: '11', label: 'ID_ACCEPTANCE_TEST', icon: ClipboardCheck, dot: 'MNYS' },
  { servtype: '14', label: 'ID_XUNJIAN', icon: Footprints, dot: 'XJ' },
]

export function filterLabel({ label }: TodoFilter): string {
  return label ? t(label) : '全部待办'
}
