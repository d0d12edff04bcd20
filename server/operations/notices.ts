// Project notices, and news of the app.

import type { Notice, NoticeRow } from '../../src/contract/notices'
import { noticesOf, rangeOf, type Notice as Kept } from '../notices'
import { pageOf, type Call, type Operations } from '../operation'
import type { Person } from '../people'
import type { World } from '../world'

export default {
  'NoticeMessage/getAllMessageList': call => listed(call),

  'NoticeMessage/getSendList': call => listed(call, ({ sender }) => sender === call.person.account),

  /** Whoever asks for it has read it. */
  'NoticeMessage/getDetail': ({ world, person, body }) =>
    detailOf(world, noticesOf(world).read(person, body.noticeMessageID)),
} satisfies Operations

function listed({ world, person, body }: Call, isWanted: (notice: Kept) => boolean = () => true) {
  const { type, class_type, searchName = '' } = body
  const notices = noticesOf(world)
    .listFor(person)
    .filter(
      notice =>
        notice.type === Number(type) &&
        (!class_type || notice.classType === String(class_type)) &&
        `${notice.title}\n${notice.content}`.includes(searchName) &&
        isWanted(notice),
    )
  return { list: pageOf(notices, body).map(notice => rowOf(world, person, notice)) }
}

function rowOf(world: World, reader: Person, notice: Kept): NoticeRow {
  const { id, title, content, time, readers } = notice
  const sender = world.findPerson(notice.sender)!
  return {
    ...{ id, title, content, sendTime: time },
    isRead: readers.includes(reader.account) ? 1 : 0,
    sendUserName: sender.userName,
    sendUserPhoto: sender.photo,
  }
}

function detailOf(world: World, notice: Kept): Notice {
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
