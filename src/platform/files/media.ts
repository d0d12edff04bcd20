// The phone's camera and album, and work on pictures.

import type { PictureWork } from './pictureWorker'
import type { PicturePlan } from './renderPicture'
import { callWorker } from '../workerCalls'

const call = callWorker<PictureWork>(
  () => new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' }),
)

/**
 * Opens the camera or the album; gives nothing when the user cancels. Phones open them straight from a tap only: this
 * must be the first thing that the tap's handler does, with nothing awaited before it.
 */
export function choosePictures({ camera = false, several = false }): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', multiple: several, hidden: true })
  if (camera) input.setAttribute('capture', 'environment')
  // Some phones only answer an input that is part of the page.
  document.body.append(input)
  return new Promise<File[]>(resolve => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  }).finally(() => input.remove())
}

/** Makes a new picture, as a JPEG file; rejects when the old one can't be read. */
export async function makePicture(source: Blob, plan: PicturePlan): Promise<Blob> {
  if (typeof OffscreenCanvas !== 'undefined') return call('render', [source, plan])
  const { renderPicture } = await import('./renderPicture')
  return renderPicture(source, plan)
}
