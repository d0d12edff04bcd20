// The people of the sample. All have the password "Site2022"; everybody here is invented.

export const samplePassword = 'Site2022'

export interface Person {
  account: string
  userName: string
  /**
   * Made from the person's index in `rows`, so a new row in the middle changes the numbers of
   * everybody after it.
   */
  mobile: string
  email: string
  roleCode: string
  roleName: string
  /**
   * Decides who counts as a colleague when buildings are handed over, so the two builders' people
   * never stand in for each other.
   */
  companyId: string
  companyName: string
  /** "1" for Keldo's own staff. */
  isKeldo: string
  officeCode: string
  projectOfficeCode: string
  /**
   * Holds one inner list with one group, such as [['SGF']].
   */
  roleGroupList: string[][]
  /**
   * Repeats roleName for everybody here.
   */
  managementName: string
  /**
   * "1" only for rows with a seventh entry, which are `zj` and `xmjl`; "0" for the others.
   */
  zcsprFlag: string
  /**
   * Empty for everybody except those who get an address from `gaps`.
   */
  photo: string
  password: string
}

/**
 * The keys are what a row names its company by. An entry is spread whole into the person, so a
 * field added here would turn up in each of its people.
 */
const companies = {
  keldo: { companyId: 'KD01', companyName: '岚石集团东江公司' },
  hongKong: { companyId: 'HK01', companyName: '岚石集团香港公司' },
  /** Who works for a whole region has it as company. */
  shanghai: { companyId: '9', companyName: '上海区域' },
  builder: { companyId: 'SG01', companyName: '禾川建筑工程有限公司' },
  builder2: { companyId: 'SG02', companyName: '青垣建设有限公司' },
  supervisor: { companyId: 'JL01', companyName: '衡岳工程监理有限公司' },
  supplier: { companyId: 'GY01', companyName: '松汀建材有限公司' },
  electric: { companyId: 'JD01', companyName: '澄光机电安装有限公司' },
  lifts: { companyId: 'DT01', companyName: 'Alderquay Lifts' },
  garden: { companyId: 'YL01', companyName: '云麓园林景观有限公司' },
} as const

/**
 * In order: account, user name, role code, role name, key in `companies`, role group, and an
 * optional mark that becomes zcsprFlag.
 */
type Row = [string, string, string, string, keyof typeof companies, string, string?]

/** Who is on the site of the first project, too: numbers to call. */
const staff: Row[] = [
  ['dg', '葛长风', 'LDZ', '电工班长', 'electric', 'SGF'],
  ['dg2', '任晓东', 'XCGZ', '电工', 'electric', 'SGF'],
  ['dg3', '苗青', 'XCGZ', '电工', 'electric', 'SGF'],
  ['jd', '季平川', 'XCXMJL', '机电项目经理', 'electric', 'SGF'],
  ['jd2', '尚云飞', 'AQJL', '安全经理', 'electric', 'SGF'],
  ['dt', 'Tomas Reinholt', 'XCXMJL', '电梯项目经理', 'lifts', 'SGF'],
  ['dt2', 'Ines', 'XCGZ', '电梯安装工', 'lifts', 'SGF'],
  ['dt3', '邵一鸣', 'XCGZ', '电梯调试员', 'lifts', 'SGF'],
  ['yl', '花满庭', 'XCXMJL', '园林项目经理', 'garden', 'SGF'],
  ['yl2', '柳如是', 'XCGZ', '绿化工', 'garden', 'SGF'],
  ['yl3', '邹远山', 'XCGZ', '石材铺装工', 'garden', 'SGF'],
  ['mg', '穆成林', 'MGFZR', '木工负责人', 'builder', 'SGF'],
  ['gj', '铁向阳', 'GJGFZR', '钢筋工负责人', 'builder', 'SGF'],
  ['ldz', '牛得水', 'LDZ', '劳动组长', 'builder', 'SGF'],
  ['xc', '巫山月', 'XCSCJL', '现场生产经理', 'builder', 'SGF'],
  ['jf2', '安若素', 'AQJL', '安全经理', 'builder', 'SGF'],
  ['zs', '夏知秋', 'ZSG', '装饰工', 'builder2', 'SGF'],
  ['zs2', '池清', 'ZSG', '装饰工', 'builder2', 'SGF'],
  ['ls', '雷鸣远', 'LDZ', '劳动组长', 'builder2', 'SGF'],
  ['ng2', '古道南', 'NGFZR', '泥工负责人', 'builder2', 'SGF'],
  ['jl3', '秦越', 'ZLY', '资料员', 'supervisor', 'JL'],
  ['jl4', '施有仪', 'GCZJ', '总监代表', 'supervisor', 'JL'],
  ['jl5', '温远舟', 'JLY', '监理员', 'supervisor', 'JL'],
  ['jl6', '冉初晴', 'JLY', '监理员', 'supervisor', 'JL'],
  ['sjs', '叶知味', 'JFSJS', '甲方设计师', 'keldo', 'JF'],
]

/**
 * Taken from `staff` alone, so the accounts that stand directly in `rows` aren't among them.
 */
export const staffOnSite = staff.map(([account]) => account)

/** What is missing of some. */
const gaps: Record<string, Partial<Person>> = {
  dg3: { mobile: 'null' },
  jd: { photo: '/fileInterface/photo/gone.jpg' },
}

/**
 * The order matters because mobile numbers count along it. The first row ends in 1001; 19 rows and
 * the 25 of `staff` come before the last one, which therefore ends in 1045. New people at the end
 * leave the existing numbers as they are.
 */
const rows: Row[] = [
  ['jt', '程望山', 'JT', '集团总部', 'keldo', 'JF'],
  ['qy', '陆知行', 'QY', '区域管理', 'shanghai', 'JF'],
  ['zjl', '沈怀川', 'ZJL', '城市公司总经理', 'keldo', 'JF'],
  ['gcs', '顾以宁', 'JFGCS', '甲方工程师', 'keldo', 'JF'],
  ['xmb', '贺明朗', 'XMBJL', '项目部经理', 'keldo', 'JF'],
  ['cb', '方若溪', 'JFCBGCS', '甲方成本工程师', 'keldo', 'JF'],
  ['sgy', '石大勇', 'SGY', '施工员', 'builder', 'SGF'],
  ['sgy2', '马行远', 'SGY', '施工员', 'builder2', 'SGF'],
  ['zj', '严守正', 'ZJ', '总监', 'supervisor', 'JL', '1'],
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
  ...staff,
  ['xmjl', '孟长河', 'XCXMJL', '现场项目经理', 'builder', 'SGF', '1'],
]

/**
 * Turns each row into a full person. Email and both office codes derive from the account, and
 * isKeldo from the company's key rather than its id. The gaps are spread last so that they replace
 * what was worked out before them: `dg3` ends up with the text "null" as mobile. An account
 * without gaps spreads undefined, which adds nothing.
 */
export const people: Person[] = rows.map(
  ([account, userName, roleCode, roleName, company, group, approves], index) => ({
    account,
    userName,
    mobile: `1380000${String(1001 + index)}`,
    email: `${account}@example.com`,
    roleCode,
    roleName,
    ...companies[company],
    isKeldo: ['keldo', 'hongKong', 'shanghai'].includes(company) ? '1' : '0',
    officeCode: `OC-${account}`,
    projectOfficeCode: `POC-${account}`,
    roleGroupList: [[group]],
    managementName: roleName,
    zcsprFlag: approves ?? '0',
    photo: '',
    password: samplePassword,
    ...gaps[account],
  }),
)
