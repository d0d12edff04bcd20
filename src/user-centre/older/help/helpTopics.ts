// What people ask most often about problems on the site, and how it is done.

import type { Component } from 'vue'
import {
  Building2,
  Camera,
  CircleCheck,
  ClipboardCheck,
  CloudDownload,
  CloudOff,
  Eraser,
  Inbox,
  MapPin,
  Pencil,
  Send,
  Undo2,
  UserRoundCheck,
} from '@lucide/vue'

export interface HelpTopic {
  /** The question. */
  tx: string
  answer: string
  pictures: [Component, Component]
}

export const helpTopics: HelpTopic[] = [
  { tx: '怎样记录一个问题？', answer: '选择位置和问题类型，拍照后提交。', pictures: [MapPin, Camera] },
  {
    tx: '没有网络时怎样提交问题？',
    answer: '问题会保存在待提交列表中。有网络后打开列表，点击“提交全部”。',
    pictures: [CloudOff, Send],
  },
  { tx: '怎样在照片上标注？', answer: '拍照后直接在照片上画出问题，再点击“完成”。', pictures: [Camera, Pencil] },
  { tx: '标注画错了怎么办？', answer: '在点击“完成”之前，可以撤销或清空标注。', pictures: [Pencil, Eraser] },
  { tx: '问题提交后谁来整改？', answer: '您选择的整改人会在待办中收到它。', pictures: [UserRoundCheck, Inbox] },
  {
    tx: '怎样验收整改结果？',
    answer: '整改完成后，问题会回到您的待办。打开它，查看整改照片后验收。',
    pictures: [Inbox, ClipboardCheck],
  },
  {
    tx: '整改不合格怎么办？',
    answer: '退回问题并写明原因，整改人会再次收到它。',
    pictures: [Undo2, UserRoundCheck],
  },
  {
    tx: '为什么找不到楼栋？',
    answer: '请先下载该项目的数据。下载后仍然没有时，请确认您的责任范围。',
    pictures: [CloudDownload, Building2],
  },
  { tx: '怎样知道问题已经关闭？', answer: '验收通过的问题会显示为已完成。', pictures: [ClipboardCheck, CircleCheck] },
]
