import { beforeEach, expect, test } from 'vitest'
import type { AppWindow } from '@/core/window/AppWindow'
import { emptyStore, getText, setText } from '@/platform/store'
import { handedRecord } from './handedRecord'

const open = () =>
  handedRecord({ handOffText: getText } as unknown as AppWindow, {
    ofMessage: 'armourForWoodConf.orderId',
    message: 'armourForWoodConf.messageid',
    ofList: 'WoodConf.orderId',
  })

beforeEach(emptyStore)

test('the record of a message comes before the one of the list, once', () => {
  setText('WoodConf.orderId', 'Y1')
  setText('armourForWoodConf.orderId', 'Y2')
  setText('armourForWoodConf.messageid', 'M2')
  expect(open()).toEqual({ id: 'Y2', isFromMessage: true, messageid: 'M2' })
  expect(localStorage.getItem('armourForWoodConf.orderId')).toBeNull()
  setText('WoodConf.orderId', 'Y3')
  expect(open()).toEqual({ id: 'Y3', isFromMessage: false, messageid: null })
})
