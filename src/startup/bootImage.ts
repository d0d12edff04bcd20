// The picture that covers the start of the app. Each start asks for the current ones, and the next start shows it.

import type { BootPage } from '@/contract/startup'
import { application } from '@/core/window/application'
import { readDate } from '@/core/texts/dates'
import { bootPage_getBootPage_URL } from '@/core/server/endpoints'
import { isAndroid } from '@/platform/device'
import { outsideAddress } from '@/core/server/outside'
import { download, fileExists } from '@/platform/files/files'
import { setRecord } from '@/platform/store'

const folder = 'photo/loadingImg'
const loadingImageTime = 3000

export async function checkApploadingImg(): Promise<void> {
  const answer = await application.post_default<{ data?: BootPage[] }>(bootPage_getBootPage_URL, {}, { quiet: true })
  if (answer.ok) await setAppLoadingImg(answer.reply.data ?? [])
}

async function setAppLoadingImg(pages: BootPage[]): Promise<void> {
  const page = chooseBootPage(pages, {
    system: isAndroid ? 'Android' : 'IOS',
    width: isAndroid ? innerWidth : innerWidth * 2,
    now: Date.now(),
  })
  const loadingImagePath = page ? `${folder}/${page.imgUrl.split('/').at(-1)}` : ''
  if (page && !(await fileExists(loadingImagePath)) && !(await download(outsideAddress(page.imgUrl), loadingImagePath)))
    return
  setRecord('bootImage', { loadingImagePath, loadingImageTime })
}

interface Phone {
  system: BootPage['system']
  width: number
  now: number
}

/** The narrowest picture that fills the screen; when none does, the narrowest of all. */
export function chooseBootPage(pages: BootPage[], { system, width, now }: Phone): BootPage | undefined {
  const current = pages.filter(
    page =>
      page.imgUrl &&
      page.system === system &&
      Number(readDate(page.startTime)) < now &&
      Number(readDate(page.endTime)) > now,
  )
  const wide = current.filter(({ imgWidth }) => Number(imgWidth) >= width)
  return (wide.length > 0 ? wide : current).toSorted((one, other) => Number(one.imgWidth) - Number(other.imgWidth))[0]
}
