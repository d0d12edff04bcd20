import { noticesOf } from '../server/notices'
import { problemsOf } from '../server/problems'
import { lastProblem } from './lastProblem'
import { expect, test, type Phone } from './phone'

test('a message waits in its form, goes to the chosen projects once, and marks no other photo', async ({
  phone,
  server,
}) => {
  const { world, faults } = server
  const xmb = await phone('xmb', { stored: { guideShowFlag: 'true', ...lastProblem } })
  await xmb.stands('bombBox')
  await xmb.open('moment')
  await compose(xmb, '封顶了😀', '项目新闻')
  await xmb.addPhoto({ count: 3 })
  await chooseProjects(xmb, '云栖花园', '望江台')
  await xmb.sees('云栖花园,望江台')

  // The phone ends the app, and something else comes first.
  await xmb.open('createIssueIndex')
  await xmb.tap('整改限期')
  await xmb.tap('确定')
  await xmb.addPhoto()
  await xmb.tap(/^提交$/)
  await xmb.tap('不了')
  expect(markedProject(problemsOf(world).all.at(-1)!.imagelist[0]!)).toBe('云栖花园')

  await xmb.open('release')
  // The first try doesn't arrive; the second does, and nobody hears of it.
  for (const fault of [{ html: 'Bad Gateway' }, { lost: true }]) {
    faults.order({ address: 'NoticeMessage/add', ...fault, times: 1 })
    await xmb.tap('发送')
    await xmb.sees(fault.html ?? /网络不佳/)
    await expect(xmb.front.locator('.photo-field .full')).toHaveCount(3)
  }
  await xmb.tap('发送')
  await xmb.sees('发送成功')
  await xmb.tap('确定')

  const sent = noticesOf(world)
    .listFor(world.findPerson('xmb')!)
    .filter(({ title }) => title === '封顶了')
  expect(sent).toMatchObject([{ projectIds: ['P001', 'P004'], content: '各位请看' }])
  expect(sent[0]!.imgs.map(markedProject)).toEqual(Array(3).fill('云栖花园,望江台'))

  const hk = await phone('hk')
  await hk.open('moment')
  await hk.sees('暂无数据')
})

test('a safety meeting needs photos from the site; colleagues like it, and it counts', async ({ phone }) => {
  const sgy = await phone('sgy')
  await sgy.open('moment')
  await compose(sgy, '吊篮拆除', '安全晨会', '大型机械安拆')
  await chooseProjects(sgy, '云栖花园')
  await sgy.addPhoto()
  await sgy.tap('发送')
  await sgy.tap('知道了')
  await sgy.front.locator('.photo-field .full').tap()
  await sgy.tap('删除')
  await sgy.addPhoto({ camera: true })
  await sgy.addPhoto({ camera: true })
  await sgy.tap('发送')
  await sgy.sees('发送成功')
  await sgy.tap('确定')
  await sgy.sees('吊篮拆除')

  const gcs = await phone('gcs')
  await gcs.open('moment')
  await gcs.front.getByRole('button', { name: '赞', exact: true }).first().tap()
  await gcs.sees('顾以宁 觉得很赞')
  await gcs.open('projectList')
  await gcs.tap('今日已提交')
  await gcs.tap('1条')
  await gcs.sees('吊篮拆除')

  await sgy.open('moment')
  await sgy.tap('顾以宁 觉得很赞')
  await sgy.sees('1个人觉得很赞')
  await sgy.tap('顾以宁')
  await sgy.stands('personBaseInfo')
  await sgy.back()
  await sgy.back()
  await sgy.front.getByLabel('删除').first().tap()
  await sgy.page.locator('.alert').getByText('删除', { exact: true }).tap()
  await expect(sgy.front.getByText('吊篮拆除')).toHaveCount(0)
})

async function compose(phone: Phone, title: string, ...kinds: string[]): Promise<void> {
  await phone.front.getByLabel('发布').tap()
  for (const kind of kinds) await phone.page.locator('.choices').getByRole('button', { name: kind }).tap()
  await phone.front.locator('input').fill(title)
  await phone.front.locator('textarea').fill('各位请看')
}

async function chooseProjects(phone: Phone, ...names: string[]): Promise<void> {
  await phone.tap('发送范围')
  for (const name of names) await phone.tap(name)
  await phone.tap('确定')
  await phone.stands('release')
}

/** What the first line of a photo's watermark says. */
function markedProject(photo: string | { imagepath: string }): string {
  const [, text = ''] = /text_([\w-]+)/.exec(typeof photo === 'string' ? photo : photo.imagepath) ?? []
  return Buffer.from(text, 'base64url').toString()
}
