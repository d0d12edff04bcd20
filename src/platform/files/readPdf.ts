// PDF documents through the library that draws them. It is big and a document needs a network anyway, so it is fetched
// when the first one opens, and isn't held on the phone: `await import('@/platform/files/readPdf')`.

import { getDocument, GlobalWorkerOptions, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import workerAddress from './pdfWorker?worker&url'

GlobalWorkerOptions.workerSrc = workerAddress

export interface Pdf {
  pages: PdfPage[]
  close: () => void
}

export interface PdfPage {
  /** Height for each point of width. */
  shape: number
  /** Draws a part of the page as a picture that is so many pixels wide; rejects when `signal` ends it. */
  draw: (part: PagePart, width: number, signal: AbortSignal) => Promise<HTMLCanvasElement>
  /** Frees what only drawing needs. */
  rest: () => void
}

/** All in shares of the page's own width and height. */
export interface PagePart {
  left: number
  top: number
  width: number
  height: number
}

/** Rejects when the file is damaged or has a password. */
export async function readPdf(file: Blob): Promise<Pdf> {
  const data = await file.arrayBuffer()
  const reading = getDocument({ data, BinaryDataFactory: Extras, useWorkerFetch: false })
  const close = () => void reading.destroy()
  try {
    const document = await reading.promise
    const numbers = Array.from({ length: document.numPages }, (_, index) => index + 1)
    const pages = await Promise.all(numbers.map(number => document.getPage(number)))
    return { pages: pages.map(pageOf), close }
  } catch (error) {
    close()
    throw error
  }
}

function pageOf(page: PDFPageProxy): PdfPage {
  const { width: points, height } = page.getViewport({ scale: 1 })
  return {
    shape: height / points,
    async draw(part, width, signal) {
      const scale = width / (part.width * points)
      const viewport = page.getViewport({
        scale,
        offsetX: -part.left * points * scale,
        offsetY: -part.top * height * scale,
      })
      const canvas = document.createElement('canvas')
      canvas.width = Math.round(width)
      canvas.height = Math.round(part.height * height * scale)
      const drawing = page.render({ canvas, viewport })
      signal.addEventListener('abort', () => drawing.cancel(), { once: true })
      if (signal.aborted) drawing.cancel()
      await drawing.promise
      return canvas
    },
    rest: () => void page.cleanup(),
  }
}

// --- What some documents need besides --------------------------------------------------------------------------------------

/** Character maps, stand-ins for fonts that a document doesn't bring, and decoders for scanned pages. */
const extras = import.meta.glob<string>(
  '/node_modules/pdfjs-dist/{cmaps/*.bcmap,standard_fonts/*.{pfb,ttf},wasm/{jbig2,openjpeg}.wasm}',
  { query: '?url', import: 'default', eager: true },
)

class Extras {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const address = Object.entries(extras).find(([path]) => path.endsWith(`/${filename}`))?.[1]
    const answer = address && (await fetch(address))
    if (!answer || !answer.ok) throw new Error(`${filename} is missing`)
    return new Uint8Array(await answer.arrayBuffer())
  }
}
