import type { SampleServer } from '../server/createServer'
import { stepsOf } from '../server/processNodes'
import { positionsFor, processTasksOf } from '../server/processTasks'
import { expect, test, type Phone } from './phone'

test('what was accepted a minute ago stands in the ring, the floors and the cells, and one tap leads home', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs')
  await gcs.open('projectProgress')
  await gcs.tap('形象进度')
  await gcs.tap('土建')
  const ring = gcs.front.getByRole('button', { name: '砌体' })
  await expect(ring).toContainText('13%')
  await gcs.back()

  acceptFloors(server, '砌筑完成', ['6层', '7层'])
  await gcs.tap('土建')
  await expect(ring).toContainText('17%')
  server.faults.order({ address: 'levelNodesSkipLevelThreeByMainPart', html: 'Bad Gateway', times: 1 })
  await gcs.tap('砌体')
  await gcs.tap('重试')
  await expect(gcs.front.locator('.building', { hasText: '1#楼' })).toContainText('(8/13)')
  await gcs.tap('1#楼')
  await showsCells(gcs, { '5层': 'green', '7层': 'green', '8层': 'grey' })
  await gcs.tap('关闭')
  await gcs.stands('projectProgress')
})

/** The contractor reports them in the first building, the supervisor accepts them. */
function acceptFloors({ world }: SampleServer, stepName: string, floors: string[]): void {
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === stepName)!
  const [sgy, jlgcs] = ['sgy', 'jlgcs'].map(account => world.findPerson(account)!)
  for (const { id } of positionsFor(step).filter(
    ({ id, name }) => id.startsWith('P001-01-F01') && floors.includes(name),
  )) {
    const report = { projectId: 'P001', relPlanNodeId: step.id, subjectIdList: [id], reception: 'jlgcs' }
    const { manyId } = processTasksOf(world).save(sgy!, report)
    processTasksOf(world).save(jlgcs!, { manyId, totalRate: 100 })
  }
}

async function showsCells({ front, page }: Phone, cells: Record<string, string>): Promise<void> {
  for (const [name, colour] of Object.entries(cells))
    await expect(front.locator('.cell').and(page.getByText(name, { exact: true }))).toHaveClass(new RegExp(colour))
}
