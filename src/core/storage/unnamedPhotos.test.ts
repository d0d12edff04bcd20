import { beforeEach, expect, test, vi } from 'vitest'
import { createTable } from '@/contract/tables'
import * as database from './database'
import { holdPhotos, removeForgottenPhotos, removeUnnamedPhotos } from './unnamedPhotos'

const phone = vi.hoisted(() => ({ photos: [] as string[] }))
vi.mock('@/platform/files/files', () => ({
  listFiles: async (folder: string) => (folder === 'photo' ? phone.photos.map(path => path.slice(6)) : []),
  deleteFile: async (path: string) => void (phone.photos = phone.photos.filter(photo => photo !== path)),
}))

const photo = (number: number) => `photo/20250101093000-${number}.jpg`

beforeEach(() => {
  localStorage.clear()
  phone.photos = [1, 2, 3, 4, 5].map(photo)
})

test('a photo stays while a row, a stored record or an open form names it', async () => {
  await database.SQLite_exeSql(createTable('outbox'))
  await database.SQLite_exeSql('INSERT INTO outbox (id, fileList) VALUES (?, ?)', ['7', JSON.stringify([photo(1)])])
  localStorage.setItem('userInfo', JSON.stringify({ photo: `${photo(2)}?x-oss-process=image/resize,h_100` }))
  const letGo = holdPhotos(() => [photo(3)])

  await removeForgottenPhotos()
  expect(phone.photos).toEqual([photo(1), photo(2), photo(3)])

  letGo()
  await removeUnnamedPhotos([photo(1), photo(3)])
  expect(phone.photos).toEqual([photo(1), photo(2)])
})

test('nothing goes that was taken lately, or while the waiting rows can’t be read', async () => {
  const fresh = `photo/${new Date().getFullYear() + 1}0101000000-1.jpg`
  phone.photos = [photo(5), fresh]
  const read = vi.spyOn(database, 'SQLite_selSql').mockRejectedValue(new database.DatabaseFailure())
  await removeForgottenPhotos()
  expect(phone.photos).toEqual([photo(5), fresh])

  read.mockRestore()
  await removeForgottenPhotos()
  expect(phone.photos).toEqual([fresh])
})
