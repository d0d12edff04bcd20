// Says what notices are for, as long as there is none.

import site from './pictures/notice_def01.svg?no-inline'
import megaphone from './pictures/notice_def02.svg?no-inline'
import board from './pictures/notice_def03.svg?no-inline'

export const builtInNotice = {
  id: 'default',
  title: 'ID_PROJECT_ANNOUNCEMENT',
  content: '目前还没有公告信息，你可以通过页面发起或等待接收他人发送的公告。',
  imgs: [site, megaphone, board],
  sender: 'ID_KESTRIN',
} as const
