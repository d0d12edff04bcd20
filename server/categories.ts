// The catalogue of problem categories. Each company has a template for each type of project and kind of problem; all
// are cut from the same trees.

import type { CategoryNode, CategoryTemplate } from '../src/core/reference/categories'

/** Two spaces deeper is one level further down; a number after a fourth-level name is its severity. */
const problemCheck = `
土建工程
  混凝土工程
    现浇楼板
      ☆楼板开裂 2
      ☆板厚不足 1
      蜂窝麻面 3
      露筋 2
    剪力墙
      墙体胀模 3
      垂直度偏差 3
      ☆墙体渗漏 1
  砌体工程
    内墙砌筑
      灰缝不饱满 3
      构造柱缺失 1
      门洞尺寸偏差 4
    外墙砌筑
      ☆外墙渗水 1
      斜顶砖不密实 3
  防水工程
    卫生间防水
      ☆闭水试验渗漏 1
      涂膜厚度不足 2
      管根未加强 2
    屋面防水
      卷材空鼓 3
      ☆泛水高度不足 2
装饰工程
  墙面工程
    抹灰
      空鼓 3
      开裂 3
      平整度偏差 4
      垂直度偏差 4
      阴阳角不方正 4
      起砂 3
      爆灰 3
      分格缝缺失 4
      ☆厚度超限 2
      护角缺失 4
      接槎明显 4
      污染 4
    涂料
      色差 4
      流坠 4
      阴阳角不顺直 4
  地面工程
    瓷砖铺贴
      空鼓 3
      缺棱掉角 4
      拼缝不均 4
    木地板
      起拱 3
      响声 4
  门窗工程
    铝合金窗
      ☆窗框渗水 1
      开启不灵活 3
      五金件缺失 3
    入户门
      门扇变形 3
      划伤 4
安装工程
  给排水
    排水管道
      ☆管道渗漏 1
      坡度不足 2
      支架间距过大 3
    给水管道
      打压不合格 1
      保温缺失 4
  电气
    配电箱
      接线不规范 2
      标识缺失 4
    开关插座
      面板歪斜 4
      ☆接地不通 1
景观工程
  铺装
    石材铺装
      松动 3
      高低差 3
  种植
    乔木
      支撑缺失 4
      枯死 3
`

const patrol = `
安全文明
  临边防护
    洞口防护
      盖板缺失 1
      护栏松动 2
    楼层临边
      ☆防护缺失 1
  临时用电
    配电
      一闸多机 1
      电缆拖地 3
质量巡检
  材料管理
    材料堆放
      未分类堆放 4
      受潮 3
  成品保护
    门窗保护
      保护膜破损 4
`

const companies = [
  { companyCode: 'DJ', lineCompanyId: 'KD01', companyName: '东江公司', types: ['LX002', 'LX007'] },
  { companyCode: 'XG', lineCompanyId: 'HK01', companyName: '香港公司', types: ['LX002'] },
  { companyCode: 'XL', lineCompanyId: 'KD02', companyName: '西岭公司', types: ['LX002'] },
  { companyCode: 'XL', lineCompanyId: 'KD03', companyName: '西岭公司', types: ['LX001'] },
]

export const categoryTemplates: CategoryTemplate[] = companies.flatMap(({ types, ...company }) =>
  types.flatMap(type =>
    [problemCheck, patrol].map((text, kind) => {
      const id = `${company.lineCompanyId}-${type}-${kind + 1}`
      const templeName = kind === 0 ? '问题查验标准库' : '巡检标准库'
      return { ...company, id, templeName, type, bugTypes: kind + 1, list: readTree(text, id) }
    }),
  ),
)

function readTree(text: string, id: string): CategoryNode[] {
  const top: CategoryNode[] = []
  const path: CategoryNode[] = []
  for (const line of text.split('\n').filter(Boolean)) {
    const level = line.search(/\S/) / 2 + 1
    const [name = '', severityLevel = null] = line.trim().split(' ')
    const parent = path[level - 2]
    const siblings = parent ? (parent.childtrees ??= []) : top
    const typeorder = siblings.length + 1
    const parentid = parent?.id ?? id
    const node = { id: `${parentid}-${typeorder}`, level, name, parentid, state: '1', typeorder, severityLevel }
    path.length = level - 1
    path.push(node)
    siblings.push(node)
  }
  return top
}
