// Points of quality that people of the sample have to see to in time.

import type { ControlPoint } from '../src/contract/notices'
import { documentAddress } from './documents'
import { part } from './world'

export interface SampleControlPoint extends ControlPoint {
  id: string
  /** Whom it reminds. */
  account: string
  /** Code of the trade. */
  trade: keyof typeof trades
  /** 01 reminds, 02 asks for an answer, 03 for documents. */
  requirement: string
}

export const trades = { '06': '土建', '07': '装修', '08': '机电', '09': '园林' }

const topics: [trade: keyof typeof trades, matter: string, points: string][] = [
  ['06', '屋面防水施工前样板确认', '1. 基层含水率不大于 9%。\n2. 附加层宽度不小于 500 毫米。\n3. 闭水 48 小时无渗漏。'],
  ['08', '地下室管线综合图报审', '净高低于 2.2 米的部位逐一标注。'],
  ['07', '瓷砖铺贴首件验收', '空鼓率不大于 5%，阳角对缝。'],
  ['09', '乔木进场前土球检查', '土球直径不小于胸径的 8 倍。'],
  ['06', '外墙保温锚栓拉拔试验', '每个检验批不少于 3 处，单点不低于 0.3 千牛。'],
  ['08', '配电箱接地复测', '接地电阻不大于 4 欧姆，复测记录上传归档。'],
]

const daysLeft = [-1, 0, 3, 4, 10, 11]

const documents = [
  { accessoriesUrl: documentAddress('现场照片.JPG'), accessoriesName: '样板照片.JPG', fsize: '1.2MB' },
  { accessoriesUrl: documentAddress('屋面防水工艺做法.pdf'), accessoriesName: '屋面防水工艺做法.pdf', fsize: '860KB' },
]

/** The engineer has several pages of them, the most urgent first. */
const shares = { gcs: 24, xmb: 6, zjl: 3 }

export const controlPointsOf = part(world =>
  Object.entries(shares).flatMap(([account, count]) =>
    Array.from({ length: count }, (_, index): SampleControlPoint => {
      const [trade, messagetitle, messagecontent] = topics[index % topics.length]!
      const days = daysLeft[index] ?? index * 3
      return {
        id: `${account}-K${index + 1}`,
        account,
        trade,
        requirement: `0${1 + (index % 3)}`,
        messagetitle,
        messagecontent,
        surplusDays: days,
        changeEndTime: world.date(days, 'yyyy-MM-dd'),
        controlPointsDetailRecord: index % topics.length === 0 ? documents : [],
      }
    }),
  ),
)
