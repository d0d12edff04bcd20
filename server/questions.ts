// What people have asked about the app; an answer comes after a minute.
//
//   questionsOf(world).add(gcs, { questionTitle: '图纸', questionContent: '怎么下载？', imgs: [] })

import type { QuestionDetail, QuestionItem } from '../src/contract/userCentre'
import { formatDate } from '../src/core/texts/dates'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { photoAddress, type Scene } from './photos'
import { part, type World } from './world'

/**
 * Keeps the questions people ask, newest first, each stored together with its answer and the
 * moment from which that answer may be seen. Adding one fixes both at once, so no timer is needed:
 * a reader gets the answer or an empty reply list by comparing that moment with the world's clock.
 * The list leaves out account, role, pictures and reply, which only a single question shows. A new
 * store starts with 24 sample questions.
 */
interface Question extends QuestionItem, QuestionDetail {
  reply: { text: string; givenAt: number }
}

const minute = 60_000
const thanks = '您好，问题已收到，我们会尽快处理。'

class Questions {
  /** The latest first. */
  private readonly all: Question[] = []

  constructor(private readonly world: World) {}

  add({ account, roleName }: Person, fields: Fields, askedAt = this.world.now(), answer = thanks): void {
    const { questionTitle, questionContent, imgs: imageList = [] } = fields
    // The id counts what is there before the insertion, so the first is WT-1001. It stays unique
    // because nothing is removed, and the order holds as long as older questions are added first.
    this.all.unshift({
      ...{ id: `WT-${1001 + this.all.length}`, userAccount: account, userRole: roleName },
      ...{ questionTitle, questionContent, imageList, createDate: timeOf(askedAt) },
      reply: { text: answer, givenAt: askedAt + minute },
    })
  }

  /** Of everybody, where no account is given. */
  listOf(account?: string): QuestionItem[] {
    // An empty account counts as none given.
    return this.all
      .filter(({ userAccount }) => !account || userAccount === account)
      .map(({ id, questionTitle, questionContent, createDate }) => ({ id, questionTitle, questionContent, createDate }))
  }

  find(id: unknown): QuestionDetail {
    const question = this.all.find(question => question.id === id)
    if (!question) throw new Refusal('反馈不存在')
    const { reply, ...detail } = question
    const isAnswered = reply.givenAt <= this.world.now()
    return { ...detail, replyList: isAnswered ? [{ replyContent: reply.text, replyDate: timeOf(reply.givenAt) }] : [] }
  }
}

function timeOf(moment: number): string {
  return formatDate(moment, 'yyyy-MM-dd HH:mm:ss')
}

export const questionsOf = part(world => {
  const questions = new Questions(world)
  // Counts down so that the oldest, index 23, is added first and index 0 ends up on top.
  for (let index = 23; index >= 0; index--) {
    const [asker, questionTitle, questionContent, answer, photo] = asked[index % asked.length]!
    const imgs = [photo, 'done' as const].slice(0, index % 3).map(photoAddress)
    // Index 0 was asked 2 hours ago, index 1 (31 + 2) 33 hours ago. Even the latest is older than
    // the minute an answer takes, so all of them show as answered.
    const askedAt = world.now() - (index * 31 + 2) * 60 * minute
    questions.add(world.findPerson(asker)!, { questionTitle, questionContent, imgs }, askedAt, answer)
  }
  return questions
})

const asked: [asker: string, title: string, content: string, answer: string, photo: Scene][] = [
  ['gcs', '项目数据', '换了手机以后，项目数据要重新下载吗？', '您好，需要。请在“数据同步”中下载。', 'tiles'],
  ['jly', '图纸显示', '地下室的图纸打不开，只看到一片空白。', '您好，请先下载该项目的图片离线包。', 'leak'],
  ['sgy', '验收退回', '验收被退回以后，在哪里可以看到原因？', '您好，打开待办中的验收单即可看到退回原因。', 'crack'],
  ['gcs', '消息提醒', '同一条通知收到了两次。', thanks, 'edge'],
  ['jly', '责任范围', '负责的楼栋变了，应该找谁修改？', '您好，请联系本单位的注册审批人。', 'rebar'],
]
