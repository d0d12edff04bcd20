// Opens the files that orders, notices and libraries name: a picture in the image browser, a PDF in the reader, any other
// document with the phone's other apps.
//
//   const openAttachment = useAttachments()
//   <ListRow :title="file.attachmentName" @click="openAttachment(file.url, file.attachmentName)" />

import { onBeforeUnmount } from 'vue'
import { fetchDocument, nameForOthers } from '@/core/storage/documents'
import { getString } from '@/core/texts/language'
import { ownText } from '@/core/texts/ownTexts'
import { isDefine } from '@/core/values/values'
import { noteTap } from '@/core/window/latestTap'
import { useWindow } from '@/core/window/useWindow'
import { isAndroid } from '@/platform/device'
import { readFile } from '@/platform/files/files'
import { mayShare, openElsewhere } from '@/platform/files/sharing'

/** Where a page has its own way. */
interface AttachmentOptions {
  /** Texts that don't follow the language. */
  texts?: Partial<ReturnType<typeof keyedTexts>>
  /** In the question before a document is fetched, "confirm" stands on the left. */
  confirmFirst?: boolean
  /** The alert after a failure has the title of the question. */
  titledFailure?: boolean
  /** A record without an address ends like a failed download, in place of the toast. */
  emptyFails?: boolean
}

const keyedTexts = () => ({
  noFile: getString('ID_NO_DOCUMENT'),
  title: getString('ID_NOTIFICATION'),
  question: getString('ID_SUPPORT_TO_OPEN_THE_FILE'),
  confirm: getString('ID_CONFIRM'),
  cancel: getString('ID_CANCEL'),
  cancelled: getString('ID_THE_FILE_HAS_BEEN_UNOPENED'),
})

/** In these spellings only. */
const pictures = ['jpg', 'png', 'jpeg', 'ico', 'JPG', 'PNG', 'JPEG', 'ICO']

export function useAttachments({ texts, confirmFirst, titledFailure, emptyFails }: AttachmentOptions = {}) {
  const win = useWindow()
  const says = () => ({ ...keyedTexts(), ...texts })
  /** Only the last document that was asked for opens. */
  let coming: { url: string; end: AbortController } | undefined
  win.onClosed(() => coming?.end.abort())
  // The list may go before its window, with the tab that it stands under.
  onBeforeUnmount(() => {
    if (!coming) return
    coming.end.abort()
    coming = undefined
    win.closeToast()
  })

  async function openAttachment(address: string | null | undefined, name: string): Promise<void> {
    const url = isDefine(address) ? address : ''
    const extension = extensionOf(url)
    if (isPicture(url)) return win.openImageBrowser([url])
    if (!extension && !emptyFails) return win.toast(says().noFile)
    if (url === coming?.url) return
    if (isAndroid && !(await isWanted())) return win.toast(says().cancelled)
    // What draws it comes beside it; the reader tells when that fails.
    if (isPdf(extension)) import('@/platform/files/readPdf').catch(() => undefined)
    await fetchAndShow(url, name || url, extension)
  }

  async function isWanted(): Promise<boolean> {
    const { title, question, confirm, cancel } = says()
    const buttons = confirmFirst ? [confirm, cancel] : [cancel, confirm]
    return (await win.alert({ title, text: question, buttons })) === buttons.indexOf(confirm)
  }

  async function fetchAndShow(url: string, name: string, extension: string): Promise<void> {
    coming?.end.abort()
    const isLatest = noteTap(win)
    const mine = (coming = { url, end: new AbortController() })
    const onProgress = (received: number, total: number) =>
      win.toast(`加载进度：${Math.floor((received / total) * 100)}%`, { time: 0, busy: true })
    onProgress(0, 1)
    const path = url && (await win.whileOpen(fetchDocument(url, name, { signal: mine.end.signal, onProgress })))
    if (coming !== mine) return
    coming = undefined
    win.closeToast()

    const file = path && (await win.whileOpen(readFile(path)))
    if (!isLatest()) return
    if (file) return show(file, path, extension)
    const { title, confirm } = says()
    await win.alert({ title: titledFailure ? title : undefined, text: getString('ID_READ_FAILED'), buttons: [confirm] })
  }

  async function show(file: Blob, path: string, extension: string): Promise<void> {
    const start = await win.whileOpen(file.slice(0, 1024).text())
    if (isPdf(extension) || start.includes('%PDF-')) return win.open('documentReader', { query: { path } })

    const name = nameForOthers(path, extension)
    const open = () => void openElsewhere(file, name)
    if (mayShare()) return open()
    await win.choose([{ text: ownText('otherApp'), run: open }], { title: name, cancel: getString('ID_CANCEL') })
  }

  return openAttachment
}

export function isPicture(url?: string | null): boolean {
  return pictures.includes(extensionOf(url ?? ''))
}

function extensionOf(url: string): string {
  return url.split('.').at(-1)!
}

function isPdf(extension: string): boolean {
  return extension.toLowerCase() === 'pdf'
}
