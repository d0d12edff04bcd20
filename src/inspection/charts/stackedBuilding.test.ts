import { expect, test } from 'vitest'
import type { StructureProgress } from '@/contract/reports'
import { stackedBuilding } from './stackedBuilding'

const building = { floorId: 'F1', floorName: '12#楼#', completeLayerCount: 1, timeFloor: null }
const layers = [1, 2, '3'].map((layer, index) => ({ layer, status: ['0', 1, 0][index] }))

test.each<[Pick<StructureProgress, 'maxFloor' | 'lineFloor'>, (string | number | undefined)[], boolean[]]>([
  [{ maxFloor: 3, lineFloor: '2' }, [undefined, '2', undefined], [false, false, true]],
  // The roof bears the line, too.
  [{ maxFloor: '3', lineFloor: 3 }, [undefined, undefined, 3], [false, false, true]],
  // Floors are missing at the top.
  [{ maxFloor: 9, lineFloor: 8 }, [undefined, undefined, undefined], [false, false, false]],
  [{ maxFloor: 3, lineFloor: null }, [undefined, undefined, undefined], [false, false, true]],
])('floors of a building with %j go by their numbers', (ends, lines, roofs) => {
  const { name, floors } = stackedBuilding({ ...building, ...ends, layers })
  expect(name).toBe('12楼#栋')
  expect(floors.map(({ done }) => done)).toEqual([false, true, false])
  expect(floors.map(({ line }) => line)).toEqual(lines)
  expect(floors.map(({ roof }) => roof)).toEqual(roofs)
})
