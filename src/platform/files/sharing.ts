// The phone's own share sheet, where its other apps are to be found. It opens straight from a tap only, or a few seconds
// later.

/** Whether a share sheet would open now. */
export function mayShare(): boolean {
  return navigator.userActivation?.isActive ?? false
}

/** "refused" where the phone has no share sheet, or none for this kind of file. */
export type Shared = 'done' | 'cancelled' | 'refused'

export async function shareFile(content: Blob, name: string): Promise<Shared> {
  const files = [new File([content], name, { type: content.type })]
  if (!navigator.canShare?.({ files })) return 'refused'
  try {
    await navigator.share({ files })
    return 'done'
  } catch (error) {
    return (error as Error).name === 'AbortError' ? 'cancelled' : 'refused'
  }
}

/** Gives a file to the phone's other apps, or puts it among the downloads, where they find it. */
export async function openElsewhere(content: Blob, name: string): Promise<void> {
  if ((await shareFile(content, name)) !== 'refused') return
  const address = URL.createObjectURL(content)
  const link = Object.assign(document.createElement('a'), { href: address, download: name })
  link.click()
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}
