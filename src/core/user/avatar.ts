// The change of one's own picture: photo, square part, upload.

import type { AppWindow } from '../window/AppWindow'
import { application } from '../window/application'
import { changePhoto_URL } from '../server/endpoints'
import { post_multipart2 } from '../server/upload'
import { aliThumbnail } from '../values/images'
import { changeRecord, getRecord } from '@/platform/store'

/** The latest change of the picture, which the next one waits for: a slow earlier one must not take its place. */
let latest = Promise.resolve()

/** All windows hear of the new picture. The older pages mark it like a photo of the site. */
export async function changeAvatar(win: AppWindow, { marked = false } = {}): Promise<void> {
  const [photo] = (await win.getPhotos()).photos
  const portrait = photo && (await win.crop(photo))
  if (portrait) await win.whileOpen((latest = sendAvatar(portrait, marked, latest)))
}

/** Goes on when the window is closed. */
async function sendAvatar(portrait: string, marked: boolean, former: Promise<void>): Promise<void> {
  const { account, isKeldo } = getRecord('userInfo') ?? {}
  const fields = { loginName: account, isKeldo }
  const sent = await post_multipart2(application, changePhoto_URL, fields, [portrait], {
    ...(!marked && { noWatermark: true }),
    goesOut: () => Promise.allSettled([former]),
  })
  if (!sent.ok || getRecord('userInfo')?.account !== account) return
  // The next login brings the address on the server.
  changeRecord('userInfo', { photo: aliThumbnail(portrait, 100) })
  application.publish('1', portrait)
  application.openToastText('ID_REQUEST_SUCCESSFUL')
}
