// Photos stay on the phone as long as something names them: work that waits, a form that is open, a stored record.

import { workTables } from '@/contract/queues'
import { deleteFile, listFiles } from '@/platform/files/files'
import { SQLite_selSql } from './database'
import { formatDate } from '../texts/dates'

const folder = 'photo'
const day = 86_400_000

type Held = () => readonly string[]
const held = new Set<Held>()

/** Keeps the photos of an open form; call the result when the form is gone. */
export function holdPhotos(photos: Held): () => void {
  held.add(photos)
  return () => held.delete(photos)
}

/** The paths of the photos that a text names. */
export function photosIn(text: string): string[] {
  return text.match(/photo\/[\w.-]+/g) ?? []
}

/** Removes those of the photos that nothing names any more. */
export async function removeUnnamedPhotos(photos: string[]): Promise<void> {
  if (photos.length === 0) return
  try {
    const named = await namedPhotos()
    for (const photo of photos) if (!named.has(photo)) await deleteFile(photo)
  } catch (error) {
    // The next start tries again.
    console.warn('Photos could not be removed', error)
  }
}

/** At the start: photos of forms that were never sent. Another tab may still be at work on those of the last day. */
export async function removeForgottenPhotos(): Promise<void> {
  const yesterday = formatDate(Date.now() - day, 'yyyyMMddHHmmss')
  const photos = await listFiles(folder).catch(() => [])
  await removeUnnamedPhotos(photos.filter(name => name < yesterday).map(name => `${folder}/${name}`))
}

async function namedPhotos(): Promise<Set<string>> {
  const texts = Object.values<string>(localStorage)
  for (const photos of held) texts.push(...photos())
  for (const table of workTables) texts.push(JSON.stringify(await SQLite_selSql(`SELECT * FROM ${table}`)))
  return new Set(texts.flatMap(photosIn))
}
