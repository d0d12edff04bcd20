// How posts read, and where their list differs from the feed.

import { everyPostType, type Like, type Post } from '@/contract/projectCircle'
import { t } from '@/core/texts/language'
import { isSame } from '@/core/values/values'

export interface ListedPost extends Post {
  /** The reader has liked it since the list came, or no longer does. */
  isLikedAnew?: boolean
}

/** A list of posts, as data. */
export interface PostLook {
  /** Where a post comes from. */
  sourceOf: (post: Post) => string
  /** Heights in pixels in which pictures are fetched; 0 fetches a single one whole. */
  single: number
  height: number
  /** The list of those who like a post is summed up in Chinese, with their number. */
  countsLikes?: boolean
  /** A tap on the sender's picture opens nothing. */
  ownPosts?: boolean
}

export const feedLook: PostLook = { sourceOf, single: 350, height: 230 }
export const meetingLook: PostLook = {
  ...{ single: 0, height: 300, countsLikes: true },
  sourceOf: post => (post.type === 2018 ? '' : sourceOf(post)),
}
export const ownLook: PostLook = {
  ...{ single: 0, height: 300, countsLikes: true, ownPosts: true },
  sourceOf: ({ type }) =>
    [t('ID_PROJECT_NOTIFICATION'), '安全晨会', '项目新闻 ', '个人动态', '栎工活动'].find((_, code) => code === type) ??
    '',
}

function sourceOf({ type, classifyName }: Post): string {
  if (type === 0) return t('ID_PROJECT_ANNOUNCEMENT')
  if (type === 1) return [t('ID_MORNING_ASSEMBLY_FOR_SAFETY'), classifyName].filter(Boolean).join('-')
  if (type === 2) return t('ID_PROJECT_NEWS')
  if (type === 3) return t('ID_PERSONAL_DYNAMICS')
  if (type === 4) return t('ID_KESTRIN_ACTIVITIES')
  return type === 2018 ? '栎工2018年度回顾' : ''
}

/** The types that the feed asks for: the reviews of the year come with all the others. */
export function typesToAsk(chosen: readonly (string | number)[] = everyPostType, withoutMeetings = false) {
  const isOffered = (type: string | number) => !(withoutMeetings && isSame(type, 1))
  // Where none of the chosen types is offered any more, all others show: an empty feed would say that nothing happens.
  const wanted = chosen.some(isOffered) ? chosen : everyPostType
  return (wanted.length === everyPostType.length ? [...wanted, 2018] : wanted).filter(isOffered)
}

/** Who likes a post: the first two names, and that there are more. */
export function likeSummary(likes: readonly Like[], counted = false): string {
  const names = [...new Set(likes.map(({ laudUserName }) => laudUserName))]
  const first = names.slice(0, 2).join(',')
  const hasMore = names.length > 2
  if (counted) return hasMore ? `${first}等${names.length}个人觉得很赞` : `${first}觉得很赞`
  return `${first}${hasMore ? t('ID_ETC') : ''}\u00a0${t('ID_LIKES')}`
}

const signs = /[-_,!|~`()（）#$%^&*{}:;"<>?]/g

/** Two characters of a name: the last of a Chinese one, the first of any other. */
export function initialsOf(name: string): string {
  const letters = name.replace(signs, '')
  return letters.charCodeAt(0) >= 0x4e00 ? letters.slice(-2) : letters.slice(0, 2)
}
