import { problemsOf } from '../server/problems'
import { todosOf } from '../server/todos'
import { expect, test } from './phone'

test('what the older windows record in the basement waits there, and goes out once', async ({ phone, server }) => {
  const sgy = await phone('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.open('quesCorrectList')
  const cards = sgy.front.locator('.problem-card')
  await expect(cards).not.toHaveCount(0)
  const theirs = problemsOf(server.world).all.filter(
    ({ fixpersonid, bugstatus, nodestatus, projectId, isClimate }) =>
      fixpersonid === 'sgy' &&
      bugstatus === 1 &&
      ![1, 2].includes(nodestatus) &&
      projectId === 'P001' &&
      isClimate === '1',
  )
  const [mended, handedOn] = theirs.sort((one, other) => other.createtime.localeCompare(one.createtime))

  await sgy.goOffline()
  await cards.first().tap()
  await sgy.tap('完成整改')
  await sgy.front.locator('textarea').fill('已修补')
  await sgy.addPhoto({ count: 2 })
  await sgy.front.locator('.photo-field .full').last().tap()
  await sgy.stands('messagePictureDetail')
  await sgy.tap('删除')
  await sgy.back()
  await expect(sgy.front.locator('.photo-field .full')).toHaveCount(1)
  await sgy.tap('确认提交')
  await sgy.stands('waitingQuestion')
  await sgy.sees('已修补')
  await sgy.back()
  await sgy.stands('quesCorrectList')
  await cards.nth(1).tap()
  await sgy.tap('问题转交')
  await sgy.tap('转交至')
  await sgy.tap('马行远')
  await sgy.tap(/^完成$/)
  await sgy.front.locator('textarea').fill('由兄弟班组施工')
  await sgy.tap('确认转交')
  await sgy.stands('waitingQuestion')

  await sgy.tap('由兄弟班组施工')
  await sgy.sees('马行远')
  await sgy.front.locator('textarea').fill('由兄弟班组接着施工')
  await sgy.tap('确认转交')
  await sgy.stands('waitingQuestion')
  await sgy.sees('由兄弟班组接着施工')

  await sgy.reload()
  await sgy.stands('waitingQuestion')
  await expect(sgy.front.locator('.waiting')).toHaveCount(2)
  await sgy.goOnline()
  await sgy.tap('确认提交')
  await sgy.sees('暂无待提交问题')
  const sent = server.arrived.filter(({ path }) => /fixfinish|fixchangepeople/.test(path)).map(({ body }) => body)
  expect(sent).toHaveLength(2)
  expect(sent).toContainEqual(expect.objectContaining({ bugid: mended!.bugid, imgs: [expect.any(String)] }))
  expect(sent).toContainEqual(expect.objectContaining({ bugid: handedOn!.bugid, coopCompanyId: 'SG02' }))

  expect(todosOf(server.world).of({ account: 'sgy2' })).toContainEqual(
    expect.objectContaining({ servid: handedOn!.bugid, messagetitle: '问题待整改' }),
  )

  const checker = mended!.checkpersonid
  const jly = await phone(checker, { stored: { guideShowFlag: 'true' } })
  await jly.open('quesVerifyList')
  await jly.front.locator('.problem-card', { hasText: mended!.createtime }).tap()
  await jly.tap('展开完整日志问题')
  await jly.sees('问题整改：石大勇')
  await jly.tap(/^验收$/)
  await jly.front.locator('textarea').fill('复查合格')
  await jly.tap('确认验收')
  await jly.tap('确认提交')
  await jly.sees('暂无待提交问题')
  expect(mended!).toMatchObject({ bugstatus: 3, rate: 5 })
})

test('a list is narrowed to places, which are tapped or found by a part of their name', async ({ phone, server }) => {
  const gcs = await phone('gcs', { stored: { guideShowFlag: 'true' } })
  const onlyIn = (place: RegExp) =>
    expect(async () => {
      const places = await gcs.front.locator('.problem-card .place-line').allTextContents()
      expect(places).not.toEqual([])
      expect(places.filter(name => !place.test(name))).toEqual([])
    }).toPass()
  const listed = () => server.arrived.filter(({ path }) => path === 'bugs/lists').map(({ body }) => body)
  await gcs.open('simuAcceptance')

  server.faults.order({ address: 'bugs/location', cut: true, times: 1 })
  await gcs.tap('问题位置')
  await gcs.tap('重试')
  await gcs.sees('云栖花园>一期>总图>桩基')
  await gcs.tap(/^1#楼$/)
  await gcs.tap('确定')
  await gcs.sees('请选择位置')
  await gcs.cell('101').tap()
  await gcs.tap('确定')
  await gcs.stands('simuAcceptance')
  await onlyIn(/一单元.*\D101$/)
  expect(await gcs.stored('roomdesc')).toBeNull()

  // Whoever only looks at the places changes nothing.
  await gcs.tap('问题位置')
  await gcs.sees('云栖花园>一期>总图>桩基')
  await gcs.back()
  await gcs.stands('simuAcceptance')
  await gcs.tap('提交时间')
  await expect.poll(() => listed().at(-1)).toMatchObject({ timeorder: 'asc', climate: listed().at(-2)!.climate })

  await gcs.tap('问题位置')
  await gcs.tap(/^1#楼$/)
  await gcs.tap('搜索')
  await gcs.front.locator('input').fill('^10.+1$')
  await gcs.front.locator('input').press('Enter')
  await gcs.tap('全选')
  await gcs.tap('确定')
  await gcs.stands('simuAcceptance')
  await onlyIn(/一单元.*1001$/)
})
