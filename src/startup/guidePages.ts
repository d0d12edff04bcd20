import type { BothLanguages } from '@/core/texts/language'

export interface GuidePage {
  picture: 'mark' | 'offline' | 'accepted'
  title: BothLanguages
  text: BothLanguages
}

export const guidePages: GuidePage[] = [
  {
    picture: 'mark',
    title: ['在图纸上说清楚', 'Point at the spot'],
    text: [
      '拍张照，在户型图上点一下，问题就到了该整改的人手里。',
      'Take a photo, tap the floor plan, and the problem reaches whoever mends it.',
    ],
  },
  {
    picture: 'offline',
    title: ['没有信号也能干活', 'No signal, no problem'],
    text: [
      '地下室、楼梯间照常记录，内容都留在手机里，有网再提交。',
      'Record as usual in basements and stairwells. Everything stays on the phone until you send it.',
    ],
  },
  {
    picture: 'accepted',
    title: ['从发现到验收，一路跟到底', 'Follow it to acceptance'],
    text: [
      '谁在处理、何时完成、是否通过，打开待办就知道。',
      'Who is on it, when it is due and whether it passed: your to-do list knows.',
    ],
  },
]
