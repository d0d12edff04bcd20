import { processTasksOf } from '../server/processTasks'
import { expect, test, type Phone } from './phone'

test('what is left of the chosen rooms stays chosen, and each room shows how far it is', async ({ phone, server }) => {
  // A waiting list was opened again, and left as it was.
  const sgy = await phone('sgy', { stored: { userType: '0', fromPage: 'waitingNodeLst' } })
  await sgy.open('nodeSelfCheck')
  await sgy.tap('装修')
  await sgy.tap('卫生间闭水试验')
  await sgy.tap('下一步')
  await sgy.stands('searchRoom')
  await sgy.tap('3#楼')
  for (const room of ['101', '102', '103']) await sgy.cell(room).tap()
  await sgy.tap('下一步')

  await sgy.stands('entering')
  expect(await sgy.stored('fromPage'), 'rooms that wait would go into a second list').toBeNull()
  for (const room of ['101', '102']) await sgy.front.getByRole('checkbox', { name: room }).tap()
  await sgy.tap('请选择')
  await sgy.tap('白露')
  await sgy.tap('完成')
  await sgy.tap('提交已选项')
  await sgy.tap(/^确认$/)
  await sgy.stands('waitingNodeList')
  // A look at them chooses none anew.
  await sgy.front.locator('.waiting').tap()
  await sgy.stands('entering')
  await sgy.back()
  await sgy.tap('确认提交')
  await sgy.sees('暂无待提交节点')
  await sgy.back()
  await sgy.stands('searchRoom')
  await expect(sgy.front.locator('.cell-grid [aria-pressed=true]')).toHaveText('103')
  await sgy.tap('下一步')
  await sgy.stands('entering')
  await expect(sgy.front.getByRole('checkbox')).toHaveText(/^103/)

  const tasks = processTasksOf(server.world)
  const reported = tasks.reports.filter(({ state, position }) => state === 1 && position.id.startsWith('P001-01-F03-'))
  expect(reported.map(({ position, reception }) => [position.name, reception])).toEqual([
    ['101', 'jly'],
    ['102', 'jly'],
  ])
  const jly = server.world.findPerson('jly')!
  for (const [index, { manyId }] of reported.entries()) tasks.save(jly, { manyId, totalRate: [60, 100][index] })

  await sgy.open('nodeInspection/searchRoom', { window: 'searchRoom' })
  await sgy.tap('3#楼')
  await expect(sgy.cell('101')).toHaveCSS('--band', '60%')
  await sgy.cell('102').tap()
  await sgy.cell('101').tap()
  await expect(sgy.front.locator('.cell-grid [aria-pressed=true]')).toHaveText('101')
})

test('piles that were searched join those of the list, for the step that the picker was opened for', async ({
  phone,
}) => {
  const step = { nodeTypeId: 'N1-1-1', nodeTypeName: '桩身完整性检测', node_scopetype: '5' }
  const sgy = await phone('sgy', { stored: step })
  await sgy.open('nodeInspection/searchRoom', { window: 'searchRoom' })
  await sgy.cell('Z5').tap()
  await sgy.tap('搜索')
  await sgy.stands('searchPile')
  // It has been begun: the search doesn't offer it, and leaves it chosen.
  await sgy.front.locator('input').fill('z5')
  for (const pile of ['Z5', 'Z5']) await sgy.cell(pile).tap()
  await sgy.front.locator('input').fill('z1_')
  for (const pile of ['Z10', 'Z12', 'Z11', 'Z12']) await sgy.cell(pile).tap()
  await sgy.back()
  await sgy.stands('searchRoom')
  await expect(sgy.front.locator('.cell-grid [aria-pressed=true]')).toHaveText(['Z5', 'Z10', 'Z11'])

  // As a list of another step leaves them that was opened again.
  await sgy.store({ nodeTypeId: 'N3-2-1', nodeTypeName: '卫生间闭水试验', roomIds: '["R9"]', roomNames: '["901"]' })
  await sgy.tap('下一步')
  await sgy.sees('报验节点：桩身完整性检测')
  await expect(sgy.front.getByRole('checkbox')).toHaveText([/^Z5.*50%/, /^Z10.*0%/, /^Z11.*0%/])
})

test('a storey of the main structure can’t be skipped, and follows one that waits or was reported', async ({
  phone,
}) => {
  const sgy = await phone('sgy', { stored: { nodeTypeId: 'N1-3-1', node_parentBlockName: '主体工程' } })
  await sgy.open('nodeInspection/searchStorey', { window: 'searchStorey' })
  await sgy.tap('2#楼')
  for (const storey of ['地下一层', '2层']) await sgy.cell(storey).tap()
  await sgy.tap('下一步')
  await sgy.sees('主体工程不能跃层验收')
  await sgy.tap('确定')
  const written = [await sgy.stored('roomNames'), await sgy.stored('builddesc'), await sgy.stored('stagesId')]
  expect(written).toEqual(['["地下一层","2层"]', '云栖花园&gt;一期&gt;2#楼&gt;', 'P001-01'])
  await sgy.cell('1层').tap()
  await sgy.tap('下一步')
  await sgy.stands('entering')
  await reportStorey(sgy, '地下一层')
  await sgy.tap('确认提交')
  await sgy.sees('暂无待提交节点')
  await sgy.back()
  // What was left stays chosen.
  await sgy.tap('下一步')
  await reportStorey(sgy, /^1层/)

  await sgy.open('nodeInspection/searchStorey', { window: 'searchStorey' })
  await sgy.tap('2#楼')
  await sgy.cell('3层').tap()
  await sgy.tap('下一步')
  await sgy.sees('主体工程不能跃层验收')
  await sgy.tap('确定')
  await sgy.cell('3层').tap()
  await sgy.cell('2层').tap()
  await sgy.tap('下一步')
  await sgy.stands('entering')
})

async function reportStorey(phone: Phone, name: string | RegExp): Promise<void> {
  await phone.front.getByRole('checkbox', { name }).tap()
  await phone.tap('监理')
  await phone.tap('白露')
  await phone.tap('完成')
  await phone.tap('提交已选项')
  await phone.tap(/^确认$/)
  await phone.stands('waitingNodeList')
}
