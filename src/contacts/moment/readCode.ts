import { outsideAddress } from '@/core/server/outside'

/** Enough for a code, and quickly read. */
const longest = 1600

/** What the QR code in a picture says; nothing when there is none, or the picture can't be read. */
export async function readCode(address: string): Promise<string | undefined> {
  const { decodeQR } = await import('qr/decode.js')
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  picture.src = outsideAddress(address)
  try {
    await picture.decode()
    const scale = Math.min(1, longest / Math.max(picture.naturalWidth, picture.naturalHeight))
    const [width, height] = [picture.naturalWidth, picture.naturalHeight].map(side => Math.round(side * scale))
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    const context = canvas.getContext('2d')!
    context.drawImage(picture, 0, 0, width!, height!)
    return decodeQR(context.getImageData(0, 0, width!, height!))
  } catch (error) {
    console.warn('No code could be read', error)
    return undefined
  }
}
