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
  toTop: ['回到顶部', 'Back to the top'],
  databaseFailed: [
    '无法读写手机中的数据，请检查存储空间后重试',
    'The phone could not read or save its data. Please check its free space and try again.',
  ],
  openElsewhere: [
    '栎工已在另一个页面中打开。在此继续使用，不会丢失任何内容。',
    'Kestrin is open in another tab. You can carry on here; nothing gets lost.',
  ],
  takenOver: ['已转到另一个页面继续使用。', 'You have carried on in another tab.'],
  useHere: ['在此继续使用', 'Carry on here'],
} satisfies Record<string, BothLanguages>

export function ownText(name: keyof typeof texts): string {
  return inLanguage(texts[name])
}
