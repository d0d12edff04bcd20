// The samples of the sample library: products that people want to use in a project. The owner's engineer or designer
// approves or returns each once.
//
//   samplesOf(world).enter(sgy, projectId, { coopCompanyName: '禾木建材', useModel: 'SBS-4', ... })
//   samplesOf(world).review(gcs, { id, auditStatus: '-1', auditOpinion: '缺少检测报告' })

import type { Sample, SampleTrade } from '../src/contract/libraries'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { photoAddress, type Scene } from './photos'
import { part, type World } from './world'

interface StoredSample extends Sample {
  projectId: string
  templetTypeId: string
  /** Account of whoever entered it. */
  author: string
  /**
   * Set when a review didn't approve the sample. Its templateStatus stays 0 then, as for one that
   * still waits, so this is what tells the two apart.
   */
  returned?: boolean
  imgs: string[]
}

class Samples {
  /** The latest first. */
  readonly all: StoredSample[] = []

  constructor(private readonly world: World) {}

  enter({ account }: Person, projectId: string, fields: Fields, createTime = this.world.date()): StoredSample {
    const { projectItemName, imgs = [] } = fields
    // What the server decides is spread after the caller's fields, so these can't set the id,
    // project, author, time or status. The id counts the samples so far, starting at YB-1001, and
    // stays unique only as long as none is removed. The first picture also serves as the preview,
    // which is empty without pictures.
    const sample = {
      ...(fields as Sample & { templetTypeId: string }),
      ...{ id: `YB-${1001 + this.all.length}`, projectId, author: account, createTime, templateStatus: 0 },
      ...{ itemName: projectItemName, imgs, picUrl: imgs[0] ?? '', icomimage: imgs[0] ?? '' },
    }
    // Nothing sorts the list by createTime, so samples have to be entered from the oldest to the
    // latest.
    this.all.unshift(sample)
    return sample
  }

  find(id: unknown): StoredSample {
    const sample = this.all.find(sample => sample.id === id)
    if (!sample) throw new Refusal('样板不存在')
    return sample
  }

  /**
   * Refuses an unknown sample first, then a wrong role, then a second review. Any auditStatus
   * other than '1' returns the sample, and only then is the opinion stored.
   */
  review({ roleCode }: Person, { id, auditStatus, auditOpinion }: Fields): void {
    const sample = this.find(id)
    if (!['JFSJS', 'JFGCS'].includes(roleCode)) throw new Refusal('只有甲方设计师或甲方工程师可以审核样板')
    if (sample.returned || sample.templateStatus === 1) throw new Refusal('该样板已审核')
    if (auditStatus === '1') sample.templateStatus = 1
    else Object.assign(sample, { returned: true, auditOpinion })
  }
}

/**
 * The list is filled before it is handed out, so ids of samples entered later continue after the
 * sample ones.
 */
export const samplesOf = part(world => {
  const samples = new Samples(world)
  addSamples(samples, world)
  return samples
})

// --- Kinds ---------------------------------------------------------------------------------------------------------------

type Product = [name: string, picture?: Scene]

/** Two groups have one name, a trade has no group, and a product may have no picture. */
const catalogue: [trade: string, groups: [name: string, products: Product[]][]][] = [
  ['桩基', []],
  [
    '土建',
    [
      ['防水材料', [['SBS 改性沥青卷材', 'membrane'], ['聚氨酯防水涂料'], ['止水带']]],
      [
        '保温材料',
        [
          ['岩棉板', 'boards'],
          ['挤塑聚苯板', 'boards'],
        ],
      ],
      ['五金', [['防火门锁'], ['闭门器']]],
    ],
  ],
  [
    '机电',
    [
      [
        '管材',
        [
          ['PPR 给水管', 'pipes'],
          ['镀锌钢管', 'pipes'],
          ['PVC 排水管', 'pipes'],
        ],
      ],
      ['灯具', [['应急照明灯']]],
    ],
  ],
  [
    '精装',
    [
      [
        '瓷砖',
        [
          ['客厅地砖', 'tiles'],
          ['卫生间墙砖', 'tiles'],
        ],
      ],
      ['五金', [['淋浴花洒'], ['门吸']]],
    ],
  ],
]

/**
 * Ids are built from positions, counted from 1: the second trade is T2, its first group T21 and
 * that group's first product T211. The two groups named 五金 are thus T23 and T42. Moving an entry
 * in the catalogue changes ids, and they stay unambiguous only while each position has one digit.
 */
export const sampleTrades: SampleTrade[] = catalogue.map(([name, groups], trade) => ({
  id: `T${trade + 1}`,
  name,
  templetTypeList: groups.map(([name, products], group) => ({
    id: `T${trade + 1}${group + 1}`,
    name,
    templetTypeList: products.map(([name, picture], product) => ({
      id: `T${trade + 1}${group + 1}${product + 1}`,
      name,
      url: picture ? photoAddress(picture) : '',
    })),
  })),
}))

// --- What has been entered -----------------------------------------------------------------------------------------------

const suppliers = ['禾木建材', '青屿防水', '松汀建材', '长桥管业', '云岭陶瓷']
/**
 * Five places and five suppliers divide evenly into the 15 products, so a product has the same
 * supplier and place each time it comes up.
 */
const places = ['屋面', '地下室外墙', '卫生间', '首层大堂', '外立面']

function addSamples(samples: Samples, world: World): void {
  const [sgy, sgy2, gcs] = ['sgy', 'sgy2', 'gcs'].map(account => world.findPerson(account)!)
  // A trade without groups adds nothing here, so no sample belongs to 桩基.
  const products = sampleTrades.flatMap(trade =>
    trade.templetTypeList!.flatMap(group => group.templetTypeList!.map(type => ({ trade, group, type }))),
  )
  // Counts down so that the oldest is entered first: index 33 is 67 days old and becomes YB-1001,
  // index 0 is one day old, becomes YB-1034 and ends up at the top.
  for (let index = 33; index >= 0; index--) {
    const { trade, group, type } = products[index % products.length]!
    const supplier = suppliers[index % suppliers.length]!
    const { id } = samples.enter(
      index % 3 === 2 ? sgy2! : sgy!,
      'P001',
      {
        ...{ templetTypeId: type.id, secondTypeName: group.name },
        ...{
          templetTypeName: `${trade.name}-${group.name}-${type.name}`,
          projectItemName: index % 4 ? '一期' : '二期',
        },
        ...{
          coopCompanyName: supplier,
          useModel: `${supplier.slice(0, 2)}-${200 + index}`,
          unitPrice: `${38 + index * 7}`,
        },
        ...{
          useDesc: places[index % places.length],
          resource: String(index % 2),
          contact: '林松',
          contactMobile: '13800001012',
        },
        ...{ templetDesc: `${type.name}，附出厂合格证与检测报告，规格可按图纸定制。` },
        imgs: type.url ? [type.url, photoAddress('done'), photoAddress('tiles')] : [],
      },
      world.date(-index * 2 - 1, 'yyyy-MM-dd HH:mm'),
    )
    // Indexes 3, 8, 13 and so on up to 33 are approved, then 6 and 17 returned; the other 25 keep
    // waiting. Index 28 meets both conditions, and without the else its second review would be
    // refused.
    if (index % 5 === 3) samples.review(gcs!, { id, auditStatus: '1' })
    else if (index % 11 === 6)
      samples.review(gcs!, { id, auditStatus: '-1', auditOpinion: '缺少第三方检测报告，请补充后重新提交。' })
  }
}
