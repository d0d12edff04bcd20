// The few texts of our own that the language tables don't have.

import { inLanguage, type BothLanguages } from './language'

const texts = {
  notAvailable: ['此功能尚未开放', 'Not available yet'],
  notAvailableHint: ['请返回继续使用其他功能。', 'Please go back and carry on elsewhere.'],
  back: ['返回', 'Back'],
  retry: ['重试', 'Try again'],
  failed: ['页面出错了', 'Something went wrong here'],
  offline: ['当前无网络', 'You are offline'],
  loadFailed: ['加载失败', 'Could not load'],
  empty: ['暂无数据', 'Nothing here yet'],
  end: ['已经到底了', 'That was all'],
  urgent: ['紧急', 'Urgent'],
  evaluationGuide: ['在这里评价栎工，说说您的意见', 'Tell us here what you think of Kestrin'],
  toTop: ['回到顶部', 'Back to the top'],
  photoMissing: ['照片已不在手机中，请重新选择', 'A photo is no longer on this phone. Please choose it again.'],
  undo: ['撤销', 'Undo'],
  selectAll: ['全选', 'Select all'],
  selectNone: ['取消全选', 'Deselect all'],
  red: ['红色', 'Red'],
  yellow: ['黄色', 'Yellow'],
  blue: ['蓝色', 'Blue'],
  white: ['白色', 'White'],
  photoNotKept: [
    '照片未能保存，请检查手机存储空间后重试',
    'The photo could not be kept. Please check the free space of this phone and try again.',
  ],
  pictureUnreadable: ['无法读取该图片，请选择其他图片', 'This picture can’t be read. Please choose another one.'],
  marksOutside: [
    '以下标记不在任何区域内，继续后将不会保留：',
    'These marks lie outside every zone and will be dropped: ',
  ],
  newerVersion: ['发现新版本，是否更新？', 'There is a newer version. Update now?'],
  newestVersion: ['当前已是最新版本', 'This is the newest version'],
  portrait: ['头像', 'Picture'],
  email: ['邮箱', 'E-mail'],
  begin: ['立即体验', 'Get started'],
  openInBrowser: ['在浏览器中打开', 'Open in browser'],
  databaseFailed: [
    '无法读写手机中的数据，请检查存储空间后重试',
    'The phone could not read or save its data. Please check its free space and try again.',
  ],
  keptForLater: ['提交未成功，内容已保存在待提交列表中', 'Not sent yet. It waits in the pending list.'],
  otherServer: ['该内容属于另一台服务器，无法提交', 'This belongs to another server and can’t be sent here'],
  notSent: ['%条未能提交', '% could not be sent'],
  partMissing: ['%：部分数据未能下载，请重试', '%: some of the data could not be downloaded. Please try again.'],
  underWay: ['正在提交中', 'Already being sent'],
  itemsMissing: [
    '验收项未能加载，请重试后再提交',
    'The acceptance items could not be loaded. Please try again before you submit.',
  ],
  noApplication: ['没有待审批的延期申请', 'There is no delay request to decide'],
  openElsewhere: [
    '栎工已在另一个页面中打开。在此继续使用，不会丢失任何内容。',
    'Kestrin is open in another tab. You can carry on here; nothing gets lost.',
  ],
  takenOver: ['已转到另一个页面继续使用。', 'You have carried on in another tab.'],
  otherApp: ['用其他应用打开', 'Open in another app'],
  documentDamaged: ['文件已损坏，无法显示', 'This document is damaged and can’t be shown'],
  useHere: ['在此继续使用', 'Carry on here'],
  changeOrder: ['变更单', 'Change order'],
  changeTable: ['变更签证统计表', 'Table of changes'],
  details: ['详情', 'Details'],
  process: ['审批流程', 'Process'],
  opinion: ['审批意见', 'Opinion'],
  sendBack: ['退回', 'Send back'],
} satisfies Record<string, BothLanguages>

export function ownText(name: keyof typeof texts): string {
  return inLanguage(texts[name])
}
