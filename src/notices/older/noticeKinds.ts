// The kinds of notices of the older message centre, each with its sub-types.

import type { Component } from 'vue'
import { HardHat, Megaphone } from '@lucide/vue'
import type { NoticeClass, NoticeCount } from '@/contract/notices'
import { t } from '@/core/texts/language'

/** What the centre shows until the server has counted. */
export function noticeKinds(): NoticeCount[] {
  return [
    { type: '0', type_name: t('ID_PROJECT_NOTIFICATION'), unReadCount: 0 },
    { type: '1', type_name: t('ID_SAFETY_MANAGEMENT'), unReadCount: 0 },
  ]
}

export function iconOf({ type }: NoticeCount): Component {
  return Number(type) === 1 ? HardHat : Megaphone
}

export function builtInClasses(kind: string): NoticeClass[] {
  const names: Record<string, string[] | undefined> = {
    0: [t('ID_PROJECT_NOTIFICATION'), '拉闸公告', '停工公告', '复工公告'],
    1: [t('ID_MORNING_ASSEMBLY_FOR_SAFETY')],
  }
  return (names[kind] ?? []).map((name, index) => ({
    class_type: String(index),
    class_type_name: name,
    type: kind,
  }))
}
