import type { OperatorType } from '@/contract/changeOrders'

/** As whom the older pages decide about finished work; the other sides don't. */
export const roleFlags: Partial<Record<OperatorType | 'ZJS' | '', number>> = { JLY: 0, GCS: 1, CBGCS: 2 }
