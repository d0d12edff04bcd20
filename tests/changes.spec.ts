import { todosOf } from '../server/todos'
import { expect, test, type Phone } from './phone'

const order = 'ZL-2026-045'
const change = 'BG-2026-160'

test('finished work goes from hand to hand until somebody returns it, and a refused opinion is not lost', async ({
  phone,
  server,
}) => {
  const jly = await phone('jly')
  await openTodo(jly, order, 'instructionSheetDetail')
  await jly.front.locator('.list-row', { hasText: '工程附件' }).first().tap()
  await jly.tap(/平面图\.jpg/)
  await jly.stands('imageBrowser')
  await jly.back()
  await jly.tap(/说明\.pdf/)
  await expect(jly.front.locator('.pdf-pages canvas').first()).toBeVisible()
  await jly.back()
  await jly.back()

  await jly.tap('审批通过')
  await jly.front.locator('textarea').fill('盖板已固定，坡度符合要求')
  await jly.addPhoto({ count: 2 })
  server.faults.order({ address: 'rechange/surecheck', result: '500', desc: '系统繁忙', times: 1 })
  await jly.tap(/^完成$/)
  await jly.sees('系统繁忙')
  await expect(jly.front.locator('textarea')).toHaveValue('盖板已固定，坡度符合要求')
  await expect(jly.front.locator('.photo-field .full')).toHaveCount(2)
  await jly.tap(/^完成$/)
  await jly.stands('todoList')
  await expect(jly.front.locator('.todo-card', { hasText: order })).toHaveCount(0)
  // The approval has pictures of its own beside the group that the server has made, and another try sends none again.
  const photosOf = (path: string) =>
    server.arrived
      .filter(request => request.path === path)
      .map(({ body }) => (body.imgs as string[]).map(address => address.split('?')[0]))
  const [refused, accepted] = photosOf('rechange/surecheck')
  expect(accepted).toEqual(refused)
  expect(photosOf('bugs/createimage')[0]).not.toEqual(refused)

  const gcs = await phone('gcs')
  await openTodo(gcs, order, 'instructionSheetDetail')
  await expect(gcs.front.locator('.step-strip .current')).toHaveText('监理审批')
  await gcs.tap('历史记录')
  const approval = gcs.front.locator('.timeline-step', { hasText: '盖板已固定' })
  await expect(approval.locator('.photo-tiles img')).toHaveCount(2)
  await gcs.back()
  await gcs.tap('审批通过')
  await decide(gcs, '同意')

  const xmb = await phone('xmb')
  await xmb.stands('bombBox')
  await xmb.open('todoList')
  await openTodo(xmb, order, 'instructionSheetDetail')
  await xmb.tap('退回')
  await decide(xmb, '请补充闭水试验记录')
  expect(todosOf(server.world).notificationsOf({ account: 'sgy' })[0]!.messagetitle).toBe('完工确认已退回')

  await xmb.open('instructionManagement')
  const card = xmb.front.locator('.order-card', { hasText: order })
  await expect(card).toContainText('已退回')
  await card.tap()
  await expect(xmb.front.locator('.step-strip .failed')).toHaveText('甲方项目经理审批')
  await expect(xmb.front.getByText('审批通过')).toHaveCount(0)
})

test('a change is agreed to from the list and from the to-do, and issued to its contractor', async ({
  phone,
  server,
}) => {
  const jly = await phone('jly')
  await jly.open('changeOrderList')
  const card = jly.front.locator('.order-card', { hasText: change })
  await expect(card).toContainText('待监理审批')
  await card.tap()
  await jly.front.locator('textarea').fill('标高已复核')
  await jly.addPhoto()
  server.faults.order({ address: 'rechange/zcheck', html: 'Bad Gateway', times: 1 })
  for (const answer of ['取消', '确定', '确定']) {
    await jly.tap('审批通过')
    await jly.page.locator('.alert button').getByText(answer).tap()
    if (answer === '确定') await expect(jly.page.locator('.toast')).toContainText(/请稍后重试|审批提交成功/)
  }
  await jly.stands('changeOrderList')
  await expect(card).toContainText('待成本审批')

  const cb = await phone('cb')
  await openTodo(cb, change, 'changeOrderConf')
  await cb.tap('审批流程')
  await cb.sees('审批描述：标高已复核')
  await cb.tap('详情')
  await cb.tap('审批通过')
  await cb.tap(/^确定$/)
  await cb.stands('todoList')
  await expect(cb.front.locator('.todo-card', { hasText: change })).toHaveCount(0)

  const gcs = await phone('gcs')
  await gcs.open('instructionOrderList')
  await gcs.front.locator('.order-card', { hasText: '待顾以宁处理' }).first().tap()
  await gcs.sees(change)
  await gcs.tap(/^要求完工时间$/)
  await gcs.tap('确定')
  server.faults.order({ address: 'rechange/commandsend', result: '500', desc: '系统繁忙', times: 1 })
  for (const told of ['系统繁忙', '下发成功']) {
    await gcs.tap(/^下发$/)
    await gcs.tap(/^确定$/)
    await expect(gcs.page.locator('.toast')).toContainText(told)
  }
  await gcs.stands('instructionOrderList')

  const sgy = await phone('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.open('workbench')
  await sgy.tap('指令管理')
  await sgy.front.locator('.order-card', { hasText: '指令下发，施工方处理中' }).first().tap()
  await sgy.tap('详细信息')
  await sgy.sees(change)
  await expect(sgy.front.locator('.list-row', { hasText: '要求完工时间' })).toContainText(/\d{4}-\d\d-\d\d/)
})

/** Finds it among the to-dos for changes. */
async function openTodo(person: Phone, text: string, window: string) {
  await person.front.locator('.panel-title').tap()
  await person.front.locator('.drop-panel').getByText('变更签证').tap()
  await person.front.locator('.todo-card', { hasText: text }).tap()
  await person.stands(window)
}

async function decide(person: Phone, opinion: string) {
  await person.front.locator('textarea').fill(opinion)
  await person.tap(/^完成$/)
  await person.stands('todoList')
}
