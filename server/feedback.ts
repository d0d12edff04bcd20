// What people have told customer service, which answers after a minute.
//
//   feedbackOf(world).add(gcs, { content: '图纸打开很慢', imgs: [] })

import type { FeedbackDetail, FeedbackItem } from '../src/contract/userCentre'
import { formatDate } from '../src/core/texts/dates'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { photoAddress, type Scene } from './photos'
import { part, type World } from './world'

/**
 * Keeps all feedback in one list and lets the clock decide what is visible: an answer is stored at
 * once with the moment it is due, and counts only when that moment has come, so no timer is
 * needed. Listing, reading and judging reach only the sender's own entries. The desk is filled
 * with sample entries before it is handed out, and these go through the same `add` as later ones,
 * then get their own answers and state.
 */
interface Feedback {
  id: string
  /** Account of the sender. */
  sender: string
  content: string
  imgs: string[]
  sentAt: number
  answers: { content: string; imgs2: string[]; givenAt: number }[]
  isRead: boolean
  /** 1 solved, 2 not yet. */
  verdict: number
}

const minute = 60_000
const thanks = '您好，感谢您的反馈。问题已转交产品团队，我们会在下个版本中改进。'

class FeedbackDesk {
  /** The latest first. */
  readonly all: Feedback[] = []

  constructor(private readonly world: World) {}

  /**
   * Ids follow from the length of the list, which works because nothing is removed from it: after
   * the 25 samples comes FK-1026. Calls must come in order of `sentAt`, since each entry goes to
   * the front without sorting. The stored object itself is returned, so later changes to it show
   * in the list.
   */
  add({ account }: Person, { content, imgs = [] }: Fields, sentAt = this.world.now()): Feedback {
    const feedback = {
      ...{ id: `FK-${1001 + this.all.length}`, sender: account, content, imgs, sentAt, isRead: false, verdict: 0 },
      answers: [{ content: thanks, imgs2: [], givenAt: sentAt + minute }],
    }
    this.all.unshift(feedback)
    return feedback
  }

  listOf({ account }: Person): FeedbackItem[] {
    return this.all.filter(({ sender }) => sender === account).map(feedback => this.itemOf(feedback))
  }

  /** Whoever looks at an answer has read it. */
  read(person: Person, id: unknown): FeedbackDetail {
    const feedback = this.find(person, id)
    // A look before the first answer is due leaves the entry unread. This has to happen before
    // `itemOf`, so that the detail already reports status 2.
    feedback.isRead ||= this.answersTo(feedback).length > 0
    const reply = this.answersTo(feedback).map(({ givenAt, ...answer }) => ({ ...answer, createTime: timeOf(givenAt) }))
    return { ...this.itemOf(feedback), imgs: feedback.imgs, reply, options: feedback.verdict }
  }

  judge(person: Person, { id, opinions }: Fields): void {
    this.find(person, id).verdict = Number(opinions)
  }

  /**
   * The id of somebody else's feedback is refused just like an unknown one.
   */
  private find({ account }: Person, id: unknown): Feedback {
    const feedback = this.all.find(feedback => feedback.id === id && feedback.sender === account)
    if (!feedback) throw new Refusal('反馈不存在')
    return feedback
  }

  private answersTo({ answers }: Feedback) {
    return answers.filter(({ givenAt }) => givenAt <= this.world.now())
  }

  /**
   * Status 2 is read, 1 answered but unread, 0 without an answer so far. `reply` is the last
   * answer that is due, so answers must be stored in order of time.
   */
  private itemOf(feedback: Feedback): FeedbackItem {
    const { id, content, sentAt, isRead } = feedback
    const reply = this.answersTo(feedback).at(-1)?.content
    return { id, content, createTime: timeOf(sentAt), reply, status: isRead ? 2 : reply ? 1 : 0 }
  }
}

function timeOf(moment: number): string {
  return `${formatDate(moment, 'yyyy-MM-dd HH:mm:ss')}.0`
}

export const feedbackOf = part(world => {
  const desk = new FeedbackDesk(world)
  addSampleFeedback(desk, world)
  return desk
})

/** What the app is judged by, with a word for each number of stars. */
export const evaluationTemplate = {
  id: 33,
  dimensions: [
    ['易用性', '很难用', '不太好用', '一般', '好用', '非常好用'],
    ['稳定性', '经常出错', '有时出错', '一般', '稳定', '非常稳定'],
    ['响应速度', '很慢', '较慢', '一般', '较快', '非常快'],
  ].map(([name, ...words], index) => ({
    id: index + 1,
    name: name!,
    labels: words.map((labelName, place) => ({ scoreValue: String(place + 1), labelName })),
  })),
}

// --- What has been told --------------------------------------------------------------------------------------------------

const told: [content: string, answer: string, photo: Scene][] = [
  [
    '地下室没有信号时，保存的问题在哪里可以看到？',
    '您好，在“待提交”列表中可以看到，有网络后点击“提交全部”即可。',
    'leak',
  ],
  ['希望问题列表可以按楼栋排序。\n现在要翻很久才能找到自己负责的楼栋。', thanks, 'crack'],
  ['图纸放大以后文字有些模糊。', '您好，请在“项目数据下载”中重新下载图纸，新图纸更清晰。', 'edge'],
  ['拍照后水印里的项目名称不对。', '您好，水印使用当前项目的名称，请先切换到拍照所在的项目。', 'rebar'],
  ['验收日期选错了，提交以后还能改吗？', '您好，提交后不能修改，请联系监理退回后重新报验。', 'done'],
  ['新版本很好用，比以前快多了！', '您好，谢谢您的鼓励！', 'tiles'],
]

/** 25 of one engineer, two days apart. The latest waits, and the answer to the one before hasn't been read. */
function addSampleFeedback(desk: FeedbackDesk, world: World): void {
  const gcs = world.findPerson('gcs')!
  // Oldest first, because `add` puts each entry before the earlier ones.
  for (let index = 24; index >= 0; index--) {
    const [content, answer, photo] = told[index % told.length]!
    const imgs = [photo, 'done' as const].slice(0, index % 3).map(photoAddress)
    // Index 0 was sent 3 hours ago, index 1 51 hours ago. Sample answers come at most 90 minutes
    // after the question, so all of them are due from the start.
    const sentAt = world.now() - (index * 48 + 3) * 60 * minute
    const feedback = desk.add(gcs, { content, imgs }, sentAt)
    const isWaiting = index % 8 === 0
    const answers = isWaiting ? [] : [answer, '您好，请问现在可以正常使用了吗？'].slice(0, 1 + (index % 2))
    // Replaces the standard answer that `add` has stored; with an empty list the entry goes on
    // waiting.
    feedback.answers = answers.map((content, place) => ({
      content,
      imgs2: index % 5 === 1 && place === 0 ? [photoAddress(photo)] : [],
      givenAt: sentAt + (place + 1) * 45 * minute,
    }))
    feedback.isRead = !isWaiting && index !== 1
    feedback.verdict = feedback.isRead ? index % 3 : 0
  }
}
