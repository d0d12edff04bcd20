// The city companies of the sample by region, and what each builds: the one table from which reports sum up every level.

import { projects } from './projects'

export const regions = [
  { areaId: '11', areaName: '中西部区域' },
  { areaId: '8', areaName: '北方区域' },
  { areaId: '9', areaName: '上海区域' },
  { areaId: '10', areaName: '南方区域' },
]

/** As requests name them: floor area newly started, under construction, delivered. */
export type Flag = 1 | 2 | 3

type Quarters = [first: number, second: number, third: number, fourth: number]

export interface Company {
  companyId: string
  companyName: string
  areaId: string
  /** On the map of the region, in percent. */
  place: [x: number, y: number]
  /** In square metres. */
  built: Record<Flag, Quarters>
}

type Row = [id: string, name: string, areaId: string, place: [number, number], ...built: [Quarters, Quarters, Quarters]]

const none: Quarters = [0, 0, 0, 0]

const rows: Row[] = [
  [
    'KD01',
    '东江公司',
    '9',
    [40, 22],
    [86_000, 0, 124_500, 31_200],
    [212_000, 98_400, 131_600, 0],
    [42_300, 0, 67_800, 0],
  ],
  ['KD11', '云泽公司', '9', [12, 14], [54_000, 61_500, 0, 0], [143_000, 88_000, 0, 21_000], [0, 35_600, 0, 12_400]],
  ['KD12', '望潮公司', '9', [68, 12], [0, 0, 97_200, 0], [75_400, 0, 97_200, 0], [18_900, 0, 0, 0]],
  ['KD13', '碧溪公司', '9', [10, 42], [33_100, 0, 0, 45_900], [66_000, 33_100, 0, 45_900], none],
  [
    'KD14',
    '鹭汀公司',
    '9',
    [66, 36],
    [12_400, 18_300, 22_600, 9_700],
    [84_200, 18_300, 22_600, 9_700],
    [0, 0, 51_200, 0],
  ],
  // A porter's lodge, and otherwise a company that only begins.
  ['KD15', '枫渡公司', '9', [38, 50], [80, 0, 0, 0], [80, 0, 0, 0], none],
  ['KD16', '晴川公司', '9', [14, 70], none, [58_700, 0, 0, 0], [0, 24_000, 0, 33_500]],
  ['KD17', '梧台公司', '9', [62, 66], [47_600, 0, 38_800, 0], [47_600, 0, 38_800, 0], none],

  ['KD21', '朔原公司', '8', [30, 30], [71_000, 64_200, 0, 0], [168_000, 64_200, 0, 0], [0, 0, 39_400, 0]],
  ['KD22', '霜桥公司', '8', [58, 56], [0, 28_500, 0, 0], [49_300, 28_500, 0, 0], none],

  ['KD02', '西岭公司', '10', [22, 24], [156_000, 0, 0, 82_000], [398_000, 0, 0, 82_000], [0, 0, 0, 94_600]],
  ['KD03', '西岭公司', '10', [26, 58], [0, 17_800, 0, 0], [36_200, 17_800, 0, 0], none],
  ['HK01', '香港公司', '10', [60, 50], [0, 0, 26_400, 0], [52_000, 0, 26_400, 0], [0, 14_200, 0, 0]],
]

export const companies = rows.map(([companyId, companyName, areaId, place, ...built]): Company => {
  return { companyId, companyName, areaId, place, built: { 1: built[0], 2: built[1], 3: built[2] } }
})

export const companiesIn = (region: string) => companies.filter(({ areaId }) => areaId === region)

/** The region that an id stands for: its own, or that of one of its companies. */
export function regionOf(id: string): string {
  return companies.find(({ companyId }) => companyId === id)?.areaId ?? id
}

export const projectsBy = (some: readonly Company[]) =>
  projects.filter(project => some.some(({ companyId }) => companyId === project.companyId))

/** What companies build in each quarter, together: in square metres, or as it is measured. */
export function quartersOf(some: readonly Company[], flag: Flag, measure = (square: number) => square): Quarters {
  return none.map((_, quarter) => sum(some.map(({ built }) => measure(built[flag][quarter]!)))) as Quarters
}

export const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)
