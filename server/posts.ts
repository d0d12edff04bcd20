// The posts of partners' people on a site, by what their company does there.

export interface SamplePost {
  /** "JL" supervision, "SGF" contractor, "QT" other. */
  group: string
  roleId: string
  roleName: string
  managementId: string
  managementName: string
}

export const posts: SamplePost[] = (
  [
    ['JL', 'ZJ', '总监', '总监理工程师'],
    ['JL', 'JLGCS', '监理工程师', '专业监理工程师'],
    ['JL', 'JLY', '监理员', '土建监理员'],
    ['JL', 'ZLY', '资料员', '监理资料员'],
    ['JL', 'JLY', '监理员', '安全监理员'],
    ['SGF', 'JSFZR', '技术负责人', '技术负责人'],
    ['SGF', 'SGY', '施工员', '主体施工员'],
    ['SGF', 'ZSG', '装饰工', '装饰施工员'],
    ['SGF', 'AQZG', '安全主管', '安全主管'],
    ['SGF', 'LDZ', '劳动组长', '电工班长'],
    ['QT', 'GYS', '供应商', '材料供应'],
  ] as const
).map(([group, roleId, roleName, managementName], index) => {
  return { group, roleId, roleName, managementId: `GW${101 + index}`, managementName }
})

export function postOf({ roleId, managementId }: Pick<SamplePost, 'roleId' | 'managementId'>): SamplePost | undefined {
  return posts.find(post => post.managementId === managementId && post.roleId === roleId)
}
