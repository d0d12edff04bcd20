// What an outside page may ask for: to share a picture, to a messenger or to the project circle.

import { useWindow } from '@/core/window/useWindow'
import { webAddress } from '@/core/window/outerLinks'
import { outsideAddress } from '@/core/server/outside'
import { isSame } from '@/core/values/values'
import { download, readFile } from '@/platform/files/files'
import { shareFile } from '@/platform/files/sharing'

export interface ShareRequest {
  /** Address of the picture. */
  image: string
  /** 2 is the project circle, anything else a messenger. */
  scene: number | string
}

const projectCircle = 2

export function useSharing() {
  const win = useWindow()

  async function share({ image, scene }: ShareRequest) {
    if (!webAddress(image)) return
    const toCircle = isSame(scene, projectCircle)
    if (toCircle && image.includes('https')) return post(image)
    if (!toCircle) win.toast('正在打开微信...')

    const path = await fetchPicture(image)
    if (!path) return win.toast('生产分享图片失败，请稍后重试~', { time: 1500 })
    if (toCircle) return post(path)
    const picture = await win.whileOpen(readFile(path))
    const isShared = picture && (await win.whileOpen(shareFile(picture, 'kestrin.png'))) === 'done'
    win.toast(`分享${isShared ? '完成' : '失败'}`, { time: 1500 })
  }

  async function fetchPicture(image: string): Promise<string | undefined> {
    const path = `photo/${Date.now()}weixinpic.png`
    const tell = (received: number, total: number) =>
      win.toast(`正在准备分享${total > 0 ? Math.floor((received / total) * 100) : 0}%`, { time: 0, busy: true })
    const isThere = await win.whileOpen(download(outsideAddress(image), path, { onProgress: tell }))
    win.closeToast()
    return isThere ? path : undefined
  }

  /** Opens the compose window of the project circle with the picture. */
  function post(picture: string) {
    const releaseData = {
      title: '2018，您与沐禾栎工发生的浪漫故事。',
      content: '沐禾栎工2018年度回顾：为工程奉献的人，时光不止，脚步不停',
      imgPath: [picture],
    }
    win.open('release', { handOff: { editValue: '2018', releaseData } })
  }

  return { share }
}
