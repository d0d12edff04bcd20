// Project notices, and news of the app.

import type { Notice, NoticeCount, NoticeRow } from '../../src/contract/notices'
import { noticesOf, rangeOf, type Notice as Kept } from '../notices'
import { pageOf, type Call, type Operations } from '../operation'
import type { Person } from '../people'
import type { World } from '../world'

/**
 * The lists share one path: `found` takes the person's notices and filters them by the request and
 * the handler's own condition, and `pageWith` cuts the page and makes the rows. Whether a notice
 * is read depends on its `readers`, and both `toRead` and `getDetail` go through `read`.
 */
export default {
  'NoticeMessage/getAllMessageList': call => listed(call),

  'NoticeMessage/getSendList': call => listed(call, ({ sender }) => sender === call.person.account),

  'NoticeMessage/getUnReadList': call => listed(call, notice => isOfProject(call, notice) && !isReadBy(call, notice)),

  'NoticeMessage/getReadedList': call => listed(call, notice => isOfProject(call, notice) && isReadBy(call, notice)),

  'NoticeMessage/getUnReadCount': call => {
    // Bypasses `found`, so a type, class or search text in the request does not affect the counts.
    const notices = noticesOf(call.world)
      .listFor(call.person)
      .filter(notice => isOfProject(call, notice))
    const kinds = [
      { type: 0, type_name: '项目通知' },
      { type: 1, type_name: '安全管理' },
    ]
    return {
      list: kinds.flatMap((kind): NoticeCount[] => {
        const own = notices.filter(({ type }) => type === kind.type)
        // The first notice is taken as the latest, which relies on `listFor` giving the newest
        // first. A kind without notices is left out altogether.
        const [latest] = own
        if (!latest) return []
        const unReadCount = own.filter(notice => !isReadBy(call, notice)).length
        return [{ ...kind, send_time: latest.time, content: latest.content, unReadCount }]
      }),
    }
  },

  /** The first page of a kind, and how many of the kind are unread. */
  'NoticeMessage/getRecentList': call => {
    const notices = found(call, notice => isOfProject(call, notice))
    return { ...pageWith(call, notices), unReadCount: notices.filter(notice => !isReadBy(call, notice)).length }
  },

  'NoticeMessage/toRead': ({ world, person, body }) => {
    // Several ids can come in one text: '3,7' reads two notices.
    for (const id of String(body.noticeMessageID).split(',')) noticesOf(world).read(person, id)
  },

  'NoticeMessage/getNoticeType': ({ body }) => ({
    list: (noticeTypes[body.type] ?? []).map((class_type_name, index) => ({
      type: body.type,
      class_type: String(index),
      class_type_name,
    })),
  }),

  /** Whoever asks for it has read it. */
  'NoticeMessage/getDetail': ({ world, person, body }) =>
    detailOf(world, noticesOf(world).read(person, body.noticeMessageID)),
} satisfies Operations

/**
 * A class is known by its position, so '停工公告' is class '2' of type 0. Reordering the names would
 * change what stored notices mean.
 */
const noticeTypes: Record<string, string[]> = { 0: ['日常公告', '拉闸公告', '停工公告', '复工公告'], 1: ['安全晨会'] }

function isOfProject({ body }: Call, { projectIds }: Kept): boolean {
  return projectIds.includes(body.projectId)
}

function isReadBy({ person }: Call, { readers }: Kept): boolean {
  return readers.includes(person.account)
}

function listed(call: Call, isWanted?: (notice: Kept) => boolean) {
  return pageWith(call, found(call, isWanted))
}

/**
 * A missing `type` becomes NaN and matches no notice. A notice without a class counts as class
 * '0', and a request without one accepts all classes.
 */
function found({ world, person, body }: Call, isWanted: (notice: Kept) => boolean = () => true): Kept[] {
  const { type, class_type, searchName = '' } = body
  return noticesOf(world)
    .listFor(person)
    .filter(
      notice =>
        notice.type === Number(type) &&
        (!class_type || (notice.classType || '0') === String(class_type)) &&
        `${notice.title}\n${notice.content}`.includes(searchName) &&
        isWanted(notice),
    )
}

function pageWith({ world, person, body }: Call, notices: Kept[]) {
  // Cutting the page first means that senders are looked up only for the rows that are sent.
  return { list: pageOf(notices, body).map(notice => rowOf(world, person, notice)) }
}

function rowOf(world: World, reader: Person, notice: Kept): NoticeRow {
  const { id, title, content, imgs, time, readers } = notice
  // The sender must be a known person, as the row needs a name and photo.
  const sender = world.findPerson(notice.sender)!
  return {
    ...{ id, title, content, imgs, sendTime: time },
    isRead: readers.includes(reader.account) ? 1 : 0,
    sendUserName: sender.userName,
    sendUserPhoto: sender.photo,
  }
}

function detailOf(world: World, notice: Kept): Notice {
  // Unlike the filter in `found`, this passes `classType` on as it is, without falling back to
  // '0'. The time gets a fraction added: '08:00:00' becomes '08:00:00.0'.
  const { id, type, classType, title, content, imgs, time } = notice
  const sender = world.findPerson(notice.sender)!
  return {
    ...{ id, type, title, content, imgs },
    class_type: classType,
    send_time: `${time}.0`,
    send_user_account: sender.account,
    send_user_name: sender.userName,
    send_user_photo: sender.photo,
    range_value: rangeOf(notice),
  }
}
