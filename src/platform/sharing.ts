/**
 * Hands a picture to the phone's own share sheet, where the messengers of the phone are to be found. Answers whether it
 * was passed on.
 */
export async function sharePicture(picture: Blob, name: string): Promise<boolean> {
  const files = [new File([picture], name, { type: picture.type || 'image/png' })]
  if (!navigator.canShare?.({ files })) return false
  try {
    await navigator.share({ files })
    return true
  } catch {
    return false
  }
}
