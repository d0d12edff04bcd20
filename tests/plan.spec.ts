import { processTasksOf } from '../server/processTasks'
import { expect, test } from './phone'

test('the plan tells of a storey that was just accepted, and one tap leads home from any depth', async ({
  phone,
  server: { world },
}) => {
  const gcs = await phone('gcs')
  await gcs.open('projectProgress')
  await gcs.tap('计划进度')
  await gcs.tap('土建')
  await gcs.tap('砌体')
  await gcs.cell('7层').tap()
  const step = gcs.front.locator('.plan-step', { hasText: '砌筑完成' })
  await expect(step).toContainText('逾期未完成')
  await step.tap()
  await gcs.sees('暂无数据！')
  await gcs.back()

  const [sgy, jlgcs] = ['sgy', 'jlgcs'].map(account => world.findPerson(account)!)
  const place = { relPlanNodeId: 'P001-01-N1-4-1', subjectIdList: ['P001-01-F01-L07'] }
  const { manyId } = processTasksOf(world).save(sgy!, { projectId: 'P001', ...place, reception: 'jlgcs' })
  processTasksOf(world).save(jlgcs!, { manyId, totalRate: 100 })
  await gcs.cell('7层').tap()
  await expect(step).toContainText('逾期完成')
  await step.tap()
  await gcs.sees('工序完成度 100%')
  await gcs.tap('关闭')
  await gcs.stands('projectProgress')

  await gcs.tap('计划进度')
  await gcs.tap('土建')
  await gcs.tap('计划形象')
  await gcs.tap('砌体')
  await gcs.tap('1#楼')
  await gcs.stands('procedureSpeed')
  await gcs.tap('关闭')
  await gcs.stands('projectProgress')
})
