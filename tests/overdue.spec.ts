import { problemsOf } from '../server/problems'
import { expect, test } from './phone'

const options = { stored: { guideShowFlag: 'true' } }

test('overdue problems are narrowed to who and where, and handed on to somebody who works there', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', options)
  await gcs.tap('工作')
  const counter = gcs.front.locator('.counters b').last()
  await expect(counter).toHaveText(/\d/)
  const count = Number(await counter.textContent())
  await gcs.tap('逾期问题')
  const cards = gcs.front.locator('.problem-card')
  await expect(async () => {
    await gcs.front.locator('.paged-list').evaluate(element => element.scrollBy(0, 3000))
    expect(await cards.count()).toBe(count)
  }).toPass()
  expect(count).toBeGreaterThan(40)

  await gcs.tap('施工单位')
  await gcs.tap('禾川建筑工程有限公司')
  await gcs.tap('全部项目')
  await gcs.tap('临港物流园')
  await gcs.back()
  await expect(cards.filter({ hasNotText: '临港物流园' })).toHaveCount(0)
  const narrowed = await cards.count()
  expect(narrowed).toBeGreaterThan(0)
  await expect(gcs.front.locator('.unread')).toHaveCount(narrowed)

  await cards.first().tap()
  await gcs.stands('issueDetail')
  await gcs.sees('石大勇')
  await gcs.back()
  await expect(gcs.front.locator('.unread')).toHaveCount(narrowed - 1)
  await expect(cards).toHaveCount(narrowed)

  const sgy = await phone('sgy', options)
  await sgy.tap('工作')
  await expect(sgy.front.locator('.project')).toHaveText('云栖花园')
  await sgy.tap('逾期问题')
  await expect(sgy.front.getByText('施工单位')).toHaveCount(0)
  // The project is new to the phone, which asks for the list of projects first.
  const known = JSON.parse((await sgy.stored('projectList'))!) as { projectId: string }[]
  await sgy.store({ projectList: JSON.stringify(known.filter(({ projectId }) => projectId !== 'P002')) })
  server.faults.order({ address: 'projectInfo', desc: '系统正在结算', times: 1 })
  const problem = sgy.front.locator('.problem-card', { hasText: '临港物流园' }).filter({ hasText: '待整改' }).first()
  await problem.tap()
  await sgy.sees('系统正在结算')
  await sgy.stands('overdueList')
  await problem.tap()
  await sgy.tap('转交')
  await sgy.front.locator('textarea').fill('由兄弟班组施工')
  // As a phone does behind the camera.
  await sgy.reload()
  await expect(sgy.front.locator('textarea')).toHaveValue('由兄弟班组施工')
  await sgy.tap('转交至')
  await sgy.sees('马行远')
  // He only works in the project that was current before.
  await expect(sgy.front.getByText('田小满')).toHaveCount(0)
  await sgy.tap('马行远')
  await sgy.tap(/^提交$/)
  await sgy.stands('todoList')
  expect(await sgy.stored('currentProId')).toBe('P001')
  expect(problemsOf(server.world).all.filter(({ rejectDesc }) => rejectDesc === '由兄弟班组施工')).toHaveLength(1)

  await gcs.goOffline()
  await gcs.tap('问题类别')
  await gcs.tap('安全问题')
  await gcs.sees('重试')
  await expect(cards.first()).toBeVisible()
})
