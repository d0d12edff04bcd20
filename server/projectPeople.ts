// The people of a project, as the reference data and the contacts list them.

import { authoritiesOf } from './authorities'
import type { Person } from './people'
import { projects, roleIn, type SampleProject } from './projects'
import type { World } from './world'

/**
 * Derived from what `peopleOf` returns, so a field added there also reaches `contactOf`, which
 * passes on through `rest` what it doesn't rename.
 */
export type PersonInProject = ReturnType<typeof peopleOf>[number]

/**
 * The role is looked up for this project and isn't read from the person. `ProcessTasks` picks by
 * `roleCode` from this list who gets the to-do for a spot check.
 */
export function peopleOf(world: World, project: SampleProject) {
  const working = world.people.filter(person => worksIn(world, person, project))
  return working.map((person: Person) => {
    const { account, userName, companyId, companyName, isKeldo, mobile, photo } = person
    const { roleCode, roleName } = roleIn(project, person)
    return { account, userName, companyId, companyName, isKeldo, mobile, photo, roleCode, roleName }
  })
}

/**
 * Uses the same test as `peopleOf`, so both directions agree. `ProcessTasks` refuses a first
 * report in a project that isn't in this list, and `overdueOf` limits its problems to it.
 */
export function projectsOf(world: World, person: Person): SampleProject[] {
  return projects.filter(project => worksIn(world, person, project))
}

/** The projects of a company in a report: with status 0 all, otherwise those that the person has. */
export function projectsFor(world: World, person: Person, company: string, status: unknown): SampleProject[] {
  // The status may come as text or number: "0" and 0 both give all projects. A missing one becomes
  // NaN, which isn't 0, so it gives only the person's own.
  const some = Number(status) === 0 ? projects : projectsOf(world, person)
  return some.filter(({ companyId }) => companyId === company)
}

/**
 * Either is enough: being listed in the project, or holding an authority for it. The authorities
 * are asked only for somebody who isn't listed, and nothing is remembered between calls.
 */
function worksIn(world: World, { account }: Person, { people, projectId }: SampleProject): boolean {
  return (
    people.includes(account) ||
    authoritiesOf(world)
      .of(account)
      .some(authority => authority.projectId === projectId)
  )
}

/** The same person as the list of everybody in a project names the fields, with names in Latin letters for the search. */
export function contactOf({
  account,
  userName,
  companyId,
  companyName,
  isKeldo,
  roleCode,
  roleName,
  ...rest
}: PersonInProject) {
  // Without a spelling the account or the company id stands in, so an account "abc" is found under
  // "A" and "abc".
  const [person, company] = [spelled[userName] ?? account, spelled[companyName] ?? companyId]
  return {
    ...rest,
    account,
    name: userName,
    companyid: companyId,
    companyname: companyName,
    flag: isKeldo,
    rolecode: roleCode,
    rolename: roleName,
    userInitial: initials(person),
    userInitialAll: person.replaceAll(' ', ''),
    companyInitial: initials(company),
    companyInitialAll: company.replaceAll(' ', ''),
  }
}

/**
 * One letter for each part between spaces: "shang hai qu yu" gives "SHQY", while the full form
 * next to it in `contactOf` is "shanghaiquyu".
 */
function initials(text: string): string {
  return text
    .split(' ')
    .map(syllable => syllable.charAt(0).toUpperCase())
    .join('')
}

/**
 * People and companies share this table, and the keys must equal `userName` or `companyName`
 * exactly. Syllables are separated by spaces, because `initials` takes one letter from each.
 */
const spelled: Record<string, string> = {
  程望山: 'cheng wang shan',
  陆知行: 'lu zhi xing',
  沈怀川: 'shen huai chuan',
  顾以宁: 'gu yi ning',
  贺明朗: 'he ming lang',
  方若溪: 'fang ruo xi',
  石大勇: 'shi da yong',
  马行远: 'ma xing yuan',
  严守正: 'yan shou zheng',
  白露: 'bai lu',
  江照临: 'jiang zhao lin',
  林松: 'lin song',
  何景熙: 'he jing xi',
  田小满: 'tian xiao man',
  时空白: 'shi kong bai',
  钟离衡: 'zhong li heng',
  计书澜: 'ji shu lan',
  卫长安: 'wei chang an',
  田有禾: 'tian you he',
  葛长风: 'ge chang feng',
  任晓东: 'ren xiao dong',
  苗青: 'miao qing',
  季平川: 'ji ping chuan',
  尚云飞: 'shang yun fei',
  'Tomas Reinholt': 'tomas reinholt',
  Ines: 'ines',
  邵一鸣: 'shao yi ming',
  花满庭: 'hua man ting',
  柳如是: '',
  邹远山: 'zou yuan shan',
  穆成林: 'mu cheng lin',
  铁向阳: 'tie xiang yang',
  牛得水: 'niu de shui',
  巫山月: 'wu shan yue',
  安若素: 'an ruo su',
  夏知秋: 'xia zhi qiu',
  池清: 'chi qing',
  雷鸣远: 'lei ming yuan',
  古道南: 'gu dao nan',
  秦越: 'qin yue',
  施有仪: 'shi you yi',
  温远舟: 'wen yuan zhou',
  冉初晴: 'ran chu qing',
  孟长河: 'meng chang he',
  叶知味: 'ye zhi wei',
  岚石集团东江公司: 'lan shi ji tuan dong jiang gong si',
  岚石集团香港公司: 'lan shi ji tuan xiang gang gong si',
  上海区域: 'shang hai qu yu',
  禾川建筑工程有限公司: 'he chuan jian zhu gong cheng you xian gong si',
  青垣建设有限公司: 'qing yuan jian she you xian gong si',
  衡岳工程监理有限公司: 'heng yue gong cheng jian li you xian gong si',
  松汀建材有限公司: 'song ting jian cai you xian gong si',
  澄光机电安装有限公司: 'cheng guang ji dian an zhuang you xian gong si',
  'Alderquay Lifts': 'alderquay lifts',
  云麓园林景观有限公司: 'yun lu yuan lin jing guan you xian gong si',
}
