// Claims for compensation, which the sample's projects have filed. Nobody changes them here.

import type { Claim, ClaimRow } from '../src/contract/notices'
import { part } from './world'

export type SampleClaim = Claim & ClaimRow & { projectId: string }

const reasons: [subject: string, description: string][] = [
  ['材料到货延误', '门窗型材晚到 12 天，外立面班组停工待料。\n附：送货单与现场签到表。'],
  ['雨季工期损失', '连续降雨 9 天，基坑不具备施工条件。'],
  ['图纸变更返工', '卫生间管井移位，已砌墙体拆除重砌。'],
  ['塔吊停机', '电梯井钢筋绑扎中断 2 天，塔吊租金与人工按实计。'],
  ['甲供瓷砖色差，客厅地面整层更换，含拆除、清运与重新铺贴', '色差经三方现场确认，共 36 户。'],
]

/** How many claims a project has; the others have none. */
const shares = { P001: 21, P002: 3, P003: 2 }

export const claimsOf = part(world =>
  Object.entries(shares).flatMap(([projectId, count]) =>
    Array.from({ length: count }, (_, index): SampleClaim => {
      const [spzt, spyj] = reasons[index % reasons.length]!
      const number = String(count - index).padStart(3, '0')
      return {
        id: `${projectId}-C${number}`,
        projectId,
        spdh: `SP-${projectId}-${number}`,
        spzt,
        spyj,
        tjrq: world.date(-3 - index * 11, 'yyyy-MM-dd'),
        xmbh: `${1 + (index % 2)}期`,
        spje: ['12800.50', '356000', '8640', '21500.00', '1280000'][index % 5]!,
        jbr: '石大勇',
        mobile: '13800001007',
      }
    }),
  ),
)
