// How changes are called: by their kind, by their reason, and by how far their instruction is.

import { t } from '@/core/texts/language'
import type { OrderFilter } from './useOrders'

/** Site visa, design change. */
export const changeKinds: Record<string, string> = { 0: '现场签证', 1: '设计变更' }

export function kindFilter(): OrderFilter {
  const kinds = Object.entries(changeKinds).map(([value, text]) => ({ text, value }))
  return { field: 'type', name: t('ID_CHANGE_TYPE'), options: [{ text: t('ID_All'), value: '' }, ...kinds] }
}

export const changeReasons: Record<string, string> = {
  '001': '营销调整',
  '002': '现场变化',
  '003': '设计错误',
  '004': '施工错误',
  '005': '增值工程',
  '006': '材料差价',
  '007': '其他调整',
  '011': '费用类',
  '012': '设计类',
  '013': '现场类',
  '014': '交付提升类',
  '015': '规划验收类',
  '016': '合约类',
}

/** By the last step that the instruction has reached. */
export const instructionStates: Record<number, string> = {
  60: '指令下发',
  70: '完工提报',
  80: '监理审批',
  90: '甲方工程师审批',
  100: '甲方项目经理审批',
  110: 'QVM结算中',
  120: 'K2结算审批',
  122: '结算审批拒绝',
  124: '结算审批退回',
  126: '结算审批失败',
  130: '已结算',
}
