import { placesOf } from '../server/places'
import { problemsOf } from '../server/problems'
import { stepsOf } from '../server/processNodes'
import { processTasksOf } from '../server/processTasks'
import { expect, test } from './phone'

/** Its neighbours wait on either side. */
const openTab = '.page:not([inert])'

test('headquarters look from the whole group down to a project, and the figures agree on the way', async ({
  phone,
}) => {
  const jt = await phone('jt')
  await jt.stands('reportAreaList')
  await jt.tap('中西部区域')
  await jt.sees('暂无信息!')
  await jt.tap(/^确定$/)

  await jt.tap('新开面积')
  const shanghai = jt.front.getByRole('button', { name: '上海区域' })
  const figure = jt.front.locator('tr', { hasText: '合计' }).locator('td').last()
  const whole = await figure.textContent()
  await shanghai.tap()
  const heading = jt.front.locator('.quarter-table h2')
  await expect(heading).toHaveText('上海区域')
  // The group's figures stay until the others are there.
  await expect(figure).not.toHaveText(whole!)
  const total = await figure.textContent()
  await shanghai.tap()
  await expect(heading).toHaveText('集团')
  await jt.back()

  await jt.tap('上海区域')
  await jt.stands('reportCompanyList')
  await expect(jt.front.locator('.list-row', { hasText: '新开面积' })).toContainText(total!)
  await jt.tap('东江公司')
  await jt.stands('reportFirmList')

  const tab = jt.front.locator(openTab)
  const blocks = tab.locator('.project-block h2')
  await expect(blocks).toHaveText(['云栖花园', '临港物流园', '望江台'])
  await tab.getByText('置顶').last().tap()
  await expect(blocks).toHaveText(['望江台', '云栖花园', '临港物流园'])
  await jt.tap('土建')
  await jt.stands('vividProgress_two')
  await jt.sees('桩基工程')
  await jt.back()

  await jt.front.getByRole('button', { name: '项目地图' }).tap()
  await jt.front.locator('.project-pin', { hasText: '临港物流园' }).getByRole('button').tap()
  await jt.stands('processReport')
  expect(await jt.stored('proId')).toBe('P002')
})

test('while the server fails no old figure stands under a new name', async ({ phone, server }) => {
  const qy = await phone('qy')
  server.faults.order({ address: 'areareport/areaSquare', result: '500', desc: '系统繁忙', times: 1 })
  await qy.tap('交付面积')
  const table = qy.front.locator('.quarter-table')
  // It stands by itself while its chart can't be loaded.
  await expect(table).toContainText('最近交付：20')
  await qy.tap('重试')
  server.faults.order({ address: 'areareport/quartSquare', result: '500', desc: '系统繁忙', times: 1 })
  await qy.tap('云泽公司')
  await expect(table.locator('h2')).toContainText('云泽公司')
  await expect(table.locator('td')).toHaveCount(0)
  await qy.tap('重试')
  await expect(table.locator('tr', { hasText: '合计' })).toContainText('4.80万m²')

  const gcs = await phone('gcs')
  await gcs.open('reportFirmList')
  const block = gcs.front.locator(`${openTab} .project-block`, { hasText: '云栖花园' })
  await expect(block.locator('.progress-ring')).toHaveCount(5)
  server.faults.order({ address: 'listNodeComplateByItem', result: '500', desc: '系统繁忙', times: 1 })
  await block.getByText('一期').tap()
  await block.getByText('二期').tap()
  await expect(block.getByText('重试')).toBeVisible()
  await expect(block.locator('.progress-ring')).toHaveCount(0)
  await block.getByText('重试').tap()
  await expect(block.locator('.progress-ring')).toHaveCount(5)
})

test('one tap leads from a problem back to the group, and what was rectified meanwhile counts', async ({
  phone,
  server,
}) => {
  const jt = await phone('jt')
  const quality = jt.front
    .locator(`${openTab} .project-block`, { hasText: '云栖花园' })
    .getByRole('button', { name: '质量' })
  const openProblems = async () => {
    await jt.tap('上海区域')
    await jt.tap('东江公司')
    await jt.tap('问题')
    await quality.locator('b').first().waitFor()
    return (await quality.locator('b').allTextContents()).map(Number)
  }
  const [open, rectified] = await openProblems()
  await quality.tap()
  await jt.stands('problemList')
  await jt.front.locator('.reported-problem').first().tap()
  await jt.stands('problemDetail')
  await expect(jt.front.locator('.photo-tiles button')).not.toHaveCount(0)

  const problems = problemsOf(server.world)
  const { bugid, fixpersonid } = problems.all.find(
    ({ projectId, bugstatus, nodestatus, bugtypedesc }) =>
      projectId === 'P001' && bugstatus === 1 && nodestatus === 0 && bugtypedesc.startsWith('装饰工程'),
  )!
  problems.act(server.world.findPerson(fixpersonid)!, 'finish', { bugid })
  await jt.front.getByRole('button', { name: '报表中心' }).tap()
  await jt.stands('reportAreaList')
  expect(await openProblems()).toEqual([open! - 1, rectified! + 1])

  await jt.front.locator(openTab).getByText('整改晾晒').first().tap()
  await jt.stands('problemHandleState')
  await jt.tap('一个月')
  await jt.tap('全部')
  await expect(jt.front.locator('.list-card')).not.toHaveCount(0)
  await jt.front.getByRole('button', { name: '待办事项' }).tap()
  await jt.stands('todoList')
})

test('the changes of a project and the problems of a hand-over are read down to the last one', async ({ phone }) => {
  const gcs = await phone('gcs')
  // The project on top has left the report.
  await gcs.store({ stickCompanyKD01: JSON.stringify({ stickCompanyId: 'KD01', stickProjectId: 'P999' }) })
  await gcs.open('reportFirmList')
  await gcs.tap('变更')
  const blocks = gcs.front.locator(`${openTab} .project-block`)
  await expect(blocks.getByText('置顶')).toHaveCount(3)
  const pin = (name: string) => blocks.filter({ hasText: name }).getByText('置顶').tap()
  await pin('望江台')
  await pin('临港物流园')
  await gcs.tap('变更')
  await expect(blocks.locator('h2')).toHaveText(['临港物流园', '云栖花园', '望江台'])

  await blocks.filter({ hasText: '云栖花园' }).getByText('总变更数量').tap()
  await gcs.stands('changeSelect')
  const changes = gcs.front.locator('.list-card')
  for (const [filter, choice] of [
    ['全部变更', '现场签证'],
    ['全部进度', 'TZW处理中'],
  ] as const) {
    await gcs.front.getByRole('button', { name: filter }).tap()
    await gcs.front.locator('.drop-panel').getByRole('button', { name: choice }).tap()
  }
  await expect(changes).toHaveCount(1)
  await expect(changes).toContainText('现场签证')
  await changes.tap()
  await gcs.sees('变更项A')
  await gcs.back()
  await gcs.back()

  await gcs.tap('交付')
  const project = gcs.front.locator('.project-batches', { hasText: '枕溪里' })
  await expect(project.locator('.batch')).toHaveCount(2)
  await project.getByText('展开更多').tap()
  await expect(project.locator('.batch')).toHaveCount(4)
  await project.getByRole('button', { name: '逾期问题' }).first().tap()
  await gcs.front.locator('.list-card').first().tap()
  await gcs.stands('problemDetail')
  await gcs.front.locator('.photo-tiles button').last().tap()
  await gcs.stands('imageBrowser')
})

test('a manager follows chosen steps down to the rooms, and what was accepted meanwhile has its colour', async ({
  phone,
  server,
}) => {
  const zjl = await phone('zjl')
  await zjl.open('reportFirmListMap')
  await zjl.front.getByRole('row', { name: '云栖花园' }).tap()
  await zjl.stands('processReport')
  await zjl.front.getByRole('button', { name: '装修' }).tap()
  await zjl.stands('reportMain')
  await zjl.tap('1栋(3/11)')

  const cells = zjl.front.locator('.cell')
  await expect(cells).toHaveCount(2 * 66)
  await zjl.tap('展示节点选择(2)')
  const mark = (name: string) => zjl.front.getByRole('checkbox', { name }).tap()
  for (const name of ['土建装修移交', '吊顶验收', '木地板完成验收', '关门验收']) await mark(name)
  await zjl.tap('确认')
  await zjl.sees('最多选择三项.')
  await zjl.tap('确定')
  await mark('关门验收')
  await zjl.tap('确认')
  await zjl.sees('展示节点选择(3)')
  await expect(cells).toHaveCount(3 * 66)
  const accepted = zjl.front.locator('.cell.teal')
  const before = await accepted.count()
  await zjl.back()

  const { world } = server
  const [sgy, jlgcs] = ['sgy', 'jlgcs'].map(account => world.findPerson(account)!)
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === '吊顶验收')!
  const room = placesOf('P001').rooms.find(({ unitId }) => unitId.startsWith('P001-01-F01-'))!
  const report = { projectId: 'P001', relPlanNodeId: step.id, subjectIdList: [room.roomId], reception: 'jlgcs' }
  const { manyId } = processTasksOf(world).save(sgy!, report)
  processTasksOf(world).save(jlgcs!, { manyId, totalRate: 100 })

  await zjl.tap('1栋(3/11)')
  await expect(accepted).toHaveCount(before + 1)
  await zjl.back()
  await zjl.tap('外立面')
  await zjl.front.getByRole('button', { name: '报表中心' }).tap()
  await zjl.stands('reportFirmListMap')
})

test('a project whose place is no number leaves the others on the map', async ({ phone }) => {
  const zjl = await phone('zjl')
  await zjl.page.route('**/rate/project.do', async route => {
    const response = await route.fetch()
    const reply = await response.json()
    reply.list[0].coordinatesX = '121°28′'
    await route.fulfill({ response, json: reply })
  })
  await zjl.open('reportFirmListMap')
  await expect(zjl.front.locator('.project-pin')).toHaveText(['临港物流园'])
})
