// The indicators as charts, and what the server calls them on each level: regions of the group, companies of a region.

import type { Figure } from '@/contract/reports'
import * as urls from '@/core/server/endpoints'
import { heightsOf, heightsOfRates, labelOfSquare } from './figures'

/** A region or a company with its figures. */
export type Row = Record<string, Figure>

export interface Chart {
  title: string
  unit: string
  figure: (row: Row, level: Level) => Figure
  heights?: typeof heightsOf
  label?: typeof labelOfSquare
}

export interface Indicator {
  /** As the level above calls it; its tab bears another name in English. */
  name: string
  /** Names a floor area in requests, which is told by quarter, too. */
  flag?: 1 | 2 | 3
  /** What the quarters of the group say for nothing. */
  zero?: string
  url: 'squares' | 'changes' | 'problems'
  charts: Chart[]
}

const squares = (title: string): Chart[] => [
  { title, unit: '万m²', figure: row => row.areaSquare, label: labelOfSquare },
]

export const indicators: Indicator[] = [
  { name: '新开', flag: 1, url: 'squares', charts: squares('年度新开面积') },
  { name: '在建', flag: 2, zero: '0.00', url: 'squares', charts: squares('年度在建面积') },
  { name: '交付', flag: 3, url: 'squares', charts: squares('年度交付面积') },
  {
    name: '变更',
    url: 'changes',
    charts: [{ title: '变更数量', unit: '个', figure: (row, { prefix }) => row[`${prefix}Change`] }],
  },
  {
    name: '问题',
    url: 'problems',
    charts: [
      { title: '问题数量', unit: '个', figure: (row, { prefix }) => row[`${prefix}ProblemHandledTotal`] },
      {
        title: '问题关闭率',
        unit: '%',
        figure: (row, { prefix }) => row[`${prefix}ProblemHandledPercent`],
        heights: heightsOfRates,
      },
    ],
  },
]

export interface Level {
  /** What the names of most figures begin with. */
  prefix: 'bloc' | 'area'
  /** The reply's list, and in its rows id and name. */
  list: string
  id: 'areaId' | 'companyId'
  name: string
  /** Says which indicator to begin with. */
  key: 'AreaListProjectQuotaName' | 'CompanyListProjectQuotaName'
  urls: Record<Indicator['url'] | 'quarters', string>
}

export const levels = {
  reportAreaListStatusData: {
    prefix: 'bloc',
    list: 'areaList',
    id: 'areaId',
    name: 'areaName',
    key: 'AreaListProjectQuotaName',
    urls: {
      squares: urls.bloc_square_URL,
      quarters: urls.bloc_quart_URL,
      changes: urls.bloc_changeTotal_URL,
      problems: urls.bloc_bugData_URL,
    },
  },
  reportCompanyListStatusData: {
    prefix: 'area',
    list: 'cityList',
    id: 'companyId',
    name: 'companyName',
    key: 'CompanyListProjectQuotaName',
    urls: {
      squares: urls.areareport_areaSquare_URL,
      quarters: urls.areareport_quartSquare_URL,
      changes: urls.areareport_changeTotal_URL,
      problems: urls.areareport_BugData_URL,
    },
  },
} satisfies Record<string, Level>
