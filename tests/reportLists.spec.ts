import type { LastReport } from '../src/contract/acceptance'
import { stepsOf } from '../server/processNodes'
import { processTasksOf } from '../server/processTasks'
import { expect, test, type Phone } from './phone'

test('reports that wait are narrowed, corrected and sent once, and then stand in the list of all', async ({
  phone,
  server,
}) => {
  const { reports } = processTasksOf(server.world)
  const known = reports.length
  const sgy = await phone('sgy', { stored: { lastDataOfModel_quoteAcceptance: JSON.stringify(lastReport()) } })
  await sgy.open('quoteAcceptance')
  await sgy.tap('验收部位')
  for (const name of ['1#楼', '9层', '10层']) await sgy.cell(name).tap()
  await sgy.front.getByRole('tab').first().tap()
  for (const name of ['2#楼', '1层']) await sgy.cell(name).tap()
  await sgy.tap('确定')
  await sgy.tap('全部合格')
  await sgy.tap(/^保存$/)
  await sgy.stands('pendingList')
  const cards = sgy.front.locator('.list-card')
  await expect(cards).toHaveCount(3)

  // Only what is listed is sent.
  await narrow(sgy, '全部状态', ['隐蔽验收'])
  await sgy.sees('暂无待提交项')
  await narrow(sgy, '隐蔽验收', ['节点验收'])
  await narrow(sgy, '位置', ['一期', '楼栋', '2#楼'])
  await sgy.tap('确定')
  await expect(cards).toHaveText([/一期>2#楼>1层/])
  await sgy.tap('全部提交')
  await sgy.sees('暂无待提交项')
  await narrow(sgy, '2#楼', ['重置', '确定'])
  await expect(cards).toHaveCount(2)

  // What the server refuses stays, says why, and can be corrected.
  server.faults.order({ address: 'newPlanTaskManySave', result: '500', desc: '项目已锁定', times: 1 })
  await sgy.tap('全部提交')
  await expect(cards).toHaveText([/一期>1#楼>9层.*项目已锁定/])
  await cards.tap()
  await sgy.stands('quoteAcceptance')
  await sgy.tap('验收人')
  await sgy.tap('严守正')
  await sgy.tap(/^提交$/)
  await sgy.sees('暂无待提交项')
  expect(
    reports.slice(known).map(({ position, reception, entries }) => [position.address, reception, entries.length]),
  ).toEqual([
    ['云栖花园>一期>2#楼>1层', 'jlgcs', 1],
    ['云栖花园>一期>1#楼>10层', 'jlgcs', 1],
    ['云栖花园>一期>1#楼>9层', 'zj', 1],
  ])

  await sgy.open('nodeManagement')
  await narrow(sgy, '位置', ['一期', '楼栋', '1#楼', '楼层', '9层'])
  await narrow(sgy, '全部类别', ['土建', '钢筋混凝土', '混凝土浇筑'])
  await expect(cards).toHaveText([/待验收.*混凝土浇筑.*云栖花园>一期>1#楼>9层/])
})

/** With its choices the form needs no more than positions; the step has no hidden works, and so needs no photo. */
function lastReport(): LastReport {
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === '混凝土浇筑')!
  return {
    account: 'sgy',
    roleGroupList: 'SGF',
    isTemplate: 'LX002',
    projectId: 'P001',
    projectName: '云栖花园',
    projectItemId: 'P001-01',
    projectItemName: '一期',
    procedureDes: step.procedure,
    nodeTypeId: step.nodeTypeId,
    planId: step.planId,
    relPlanNodeId: step.id,
    acceptanceObject: step.at,
    isHiddenAcceptance: 0,
    reception: 'jlgcs',
    receptionDes: '江照临',
    taskName: '',
  }
}

/** Opens a filter by its name, and taps what its panel shows. */
async function narrow({ front }: Phone, filter: string, names: string[]): Promise<void> {
  await front.locator('.tabs').getByText(filter, { exact: true }).tap()
  for (const name of names) await front.locator('.drop-panel').getByText(name, { exact: true }).last().tap()
}
