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
} satisfies Record<string, BothLanguages>

export function ownText(name: keyof typeof texts): string {
  return inLanguage(texts[name])
}
