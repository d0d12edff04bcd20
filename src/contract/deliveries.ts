// Batches in which homes are handed over, or a site is opened to its buyers, and the problems that were raised then.

import type { Figure } from './reports'

type Count =
  | ('needHelp' | 'acceptHouse' | 'sumRoom' | 'acutalNumber' | 'shunliHouse' | 'xjszchuliHouse' | 'jjjsHouse')
  | ('totalProblem' | 'xczgtg' | 'dpd' | 'dzg' | 'ywc' | 'yqr' | 'yzf' | 'yth' | 'fzcgb')

export interface DeliveryBatch extends Partial<Record<Count, Figure>> {
  piciId: string
  piciName: string
  /** 1 homes are handed over, 0 the site is open. */
  piciType: number
  /** The project in the records of deliveries. */
  projectSfid: string
  projectName: string
  startDate: string
  endDate: string
  /** 1 is 100 %. */
  visitingRate?: Figure
  deliveryRate?: Figure
}

export interface BatchProblem {
  id: string
  description: string
  /** A word: 派单中, 已通过, ... */
  status: string
  urgency: string
  code: string
  reportedTime: string
  relRoom: string
  position: string
  posProduction: string
  problemRemarks: string
  /** Addresses of photos, joined by ",". */
  pidc: string
  contractor: string
  engineer: string
}

declare module './store' {
  interface StoredTexts {
    /** The batch whose figures are shown. */
    siteOpenDataId: string
    siteOpenDataType: string
    /** The batch whose problems are listed, and one of them. */
    piciId: string
    proDetailId: string
  }
}

declare module './pages' {
  interface PageKeys {
    deliveryData: ['siteOpenDataId', 'siteOpenDataType', 'companyId1'?]
    siteOpenData: ['siteOpenDataId', 'siteOpenDataType', 'companyId1'?]
    overdueProblem: ['piciId']
    batchProblemDetail: ['proDetailId', 'piciId'?]

    // What no window opens.
    alreadyPassed_content: ['piciId'?]
    distributeLeaflets_content: ['piciId'?]
  }
}
