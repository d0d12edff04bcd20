// The reference documents of the sample, latest first, and the papers of its projects.

import type { DocumentCategory, LibraryDocument } from '../src/contract/libraries'
import { documentAddress } from './documents'
import { part } from './world'

/**
 * Turns the tables of names and summaries into one flat list, first the library, then the papers,
 * which alone carry a `projectId`. Dates and file addresses aren't in the tables: they are worked
 * out from an entry's place and its state.
 */
interface StoredDocument extends LibraryDocument {
  category: DocumentCategory
  projectId?: string
}

/** Some can't be opened: there is no file, or it has gone. */
type Named = [name: string, summary: string, state?: 'none' | 'missing']

const practices = [
  ...['屋面防水', '外墙保温', '铝合金窗安装', '卫生间降板', '地下室底板防水', '砌体构造柱', '抹灰', '地暖', '楼梯踏步'],
  ...['变形缝', '后浇带', '幕墙预埋件', '石材干挂', '吊顶', '轻质隔墙', '木地板', '瓷砖铺贴', '涂料', '防火门安装'],
  ...['电梯井道', '桥架', '风管', '给水立管', '雨水斗', '园路铺装', '种植土回填'],
]

const library: Partial<Record<DocumentCategory, Named[]>> = {
  1: [
    ['工程质量评估标准（住宅）.pdf', '实测实量、观感与功能性试验的评分办法'],
    ['安全文明施工评估标准.pdf', '季度评估用表与扣分项'],
    ['物流园区地坪评估标准.pdf', '平整度与耐磨层'],
  ],
  2: [
    ['地下车库排水优化案例.pdf', '取消 38 处集水井的做法'],
    ['铝模与穿插施工案例.docx', '工期缩短 45 天'],
  ],
  3: [
    ['卷材搭接照片.JPG', '云栖花园 1#楼屋面，搭接宽度 100 mm'],
    ['模板支撑做法.pdf', '附图待补', 'none'],
    ['石膏板隔墙旧图集.pdf', '2019 年版', 'missing'],
    ...practices.map((name): Named => [`${name}工艺做法.pdf`, `${name}的工序、节点与验收要点`]),
  ],
  6: [
    ['关于加强雨季施工管理的通知.pdf', '各项目部请于本周内完成排水设施自查'],
    ['安全生产月活动安排.txt', '6 月每周五下午，各项目部自行组织'],
  ],
}

const papers: Record<string, Partial<Record<DocumentCategory, Named[]>>> = {
  P001: {
    4: [
      ['第 18 次监理例会纪要.pdf', '进度、质量与安全'],
      ['第 17 次监理例会纪要.pdf', '样板层验收安排'],
      ['设计交底会议纪要.pdf', '结构与机电', 'none'],
    ],
    5: [
      ['施工许可证.pdf', '一期'],
      ['规划许可证.png', '一期、二期'],
    ],
  },
  P002: { 4: [['开工协调会纪要.pdf', '各方职责']], 5: [['施工许可证.pdf', '']] },
}

export const libraryDocumentsOf = part(world => {
  // The place within a category sets the date: the first entry is 2 days old, the second 8, the
  // third 14, so a new one at the top moves those below it back by 6 days. Categories arrive as
  // strings, being object keys, hence the comparison with '6'. Only that category gets a headline,
  // the file name without its extension.
  const stored = ([category, documents]: [string, Named[]], projectId?: string) =>
    documents.map(([fileName, summary, state], index): StoredDocument => ({
      category: category as DocumentCategory,
      projectId,
      fileName,
      headline: category === '6' ? fileName.replace(/\.\w+$/, '') : undefined,
      summary,
      publishTime: world.date(-index * 6 - 2, 'yyyy-MM-dd HH:mm'),
      filePath: state === 'none' ? '' : documentAddress(fileName, state),
    }))
  // The arrow functions keep `flatMap` from passing its index as `projectId`.
  return [
    ...Object.entries(library).flatMap(documents => stored(documents)),
    ...Object.entries(papers).flatMap(([projectId, kinds]) =>
      Object.entries(kinds).flatMap(documents => stored(documents, projectId)),
    ),
  ]
})
