import { expect, test } from 'vitest'
import { application, startApplication } from '@/core/window/application'
import { SQLite_transaction } from '@/core/storage/database'
import { replaceRows } from '@/core/reference/replaceRows'
import { readPlainDrawing } from './readDrawing'

startApplication(() => {})

test('of a drawing that projects share, a place shows the one in the package of its own project', async () => {
  const drawings = (proId: string) =>
    replaceRows('houseTypeInfo', { proId }, [{ md5Str: 'd1', picUrl: `/${proId}.png` }])
  const rooms = replaceRows('roomInfo', { proId: 'P2' }, [{ roomId: 'R1', md5: 'd1' }])
  await SQLite_transaction([...drawings('P1'), ...drawings('P2'), ...drawings('P3'), ...rooms])
  expect(await readPlainDrawing(application, 'R1', '')).toMatchObject({ address: '/P2.png' })
})

test('a drawing is found by its own key, whatever the place names', async () => {
  await SQLite_transaction(replaceRows('houseTypeInfo', { proId: 'P4' }, [{ md5Str: 'd4', picUrl: '/own.png' }]))
  expect(await readPlainDrawing(application, 'R1', 'd4')).toMatchObject({ address: '/own.png' })
})
