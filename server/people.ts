// The people of the sample. All have the password "Site2022"; everybody here is invented.

export const samplePassword = 'Site2022'

export interface Person {
  account: string
  userName: string
  mobile: string
  email: string
  roleCode: string
  roleName: string
  companyId: string
  companyName: string
  /** "1" for Keldo's own staff. */
  isKeldo: string
  officeCode: string
  projectOfficeCode: string
  roleGroupList: string[][]
  managementName: string
  zcsprFlag: string
  photo: string
  password: string
}

const companies = {
  keldo: { companyId: 'KD01', companyName: '岚石集团东江公司' },
  hongKong: { companyId: 'HK01', companyName: '岚石集团香港公司' },
  builder: { companyId: 'SG01', companyName: '禾川建筑工程有限公司' },
  builder2: { companyId: 'SG02', companyName: '青垣建设有限公司' },
  supervisor: { companyId: 'JL01', companyName: '衡岳工程监理有限公司' },
  supplier: { companyId: 'GY01', companyName: '松汀建材有限公司' },
} as const

const rows: [string, string, string, string, keyof typeof companies, string, string?][] = [
  ['jt', '程望山', 'JT', '集团总部', 'keldo', 'JF'],
  ['qy', '陆知行', 'QY', '区域管理', 'keldo', 'JF'],
  ['zjl', '沈怀川', 'ZJL', '城市公司总经理', 'keldo', 'JF'],
  ['gcs', '顾以宁', 'JFGCS', '甲方工程师', 'keldo', 'JF', '1'],
  ['xmb', '贺明朗', 'XMBJL', '项目部经理', 'keldo', 'JF', '1'],
  ['cb', '方若溪', 'JFCBGCS', '甲方成本工程师', 'keldo', 'JF'],
  ['sgy', '石大勇', 'SGY', '施工员', 'builder', 'SGF'],
  ['sgy2', '马行远', 'SGY', '施工员', 'builder2', 'SGF'],
  ['zj', '严守正', 'ZJ', '总监', 'supervisor', 'JL'],
  ['jly', '白露', 'JLY', '监理员', 'supervisor', 'JL'],
  ['jlgcs', '江照临', 'JLGCS', '监理工程师', 'supervisor', 'JL'],
  ['gys', '林松', 'GYS', '供应商', 'supplier', 'CLGYS'],
  ['hk', '何景熙', 'HKJFGCS', '香港甲方工程师', 'hongKong', 'JF'],
  ['one', '田小满', 'SGY', '施工员', 'builder', 'SGF'],
  ['none', '时空白', 'SGY', '施工员', 'builder', 'SGF'],
  ['cbbjl', '钟离衡', 'JFCBBJL', '甲方成本部经理', 'keldo', 'JF'],
  ['zjs', '计书澜', 'ZJS', '造价师', 'builder', 'SGF'],
  ['aqzg', '卫长安', 'AQZG', '安全主管', 'builder', 'SGF'],
  ['ngfzr', '田有禾', 'NGFZR', '泥工负责人', 'builder', 'SGF'],
]

export const people: Person[] = rows.map(
  ([account, userName, roleCode, roleName, company, group, approves], index) => ({
    account,
    userName,
    mobile: `1380000${String(1001 + index)}`,
    email: `${account}@example.com`,
    roleCode,
    roleName,
    ...companies[company],
    isKeldo: company === 'keldo' || company === 'hongKong' ? '1' : '0',
    officeCode: `OC-${account}`,
    projectOfficeCode: `POC-${account}`,
    roleGroupList: [[group]],
    managementName: roleName,
    zcsprFlag: approves ?? '0',
    photo: '',
    password: samplePassword,
  }),
)
