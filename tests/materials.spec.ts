import { expect, test, type Phone } from './phone'

const noData = { projects: [] }

test('three parties confirm what has arrived in turn, and a delivery that is refused is gone for everybody', async ({
  phone,
  server,
}) => {
  const [sgy, jly, gcs] = [await phone('sgy', noData), await phone('jly', noData), await phone('gcs', noData)]
  const openReceipt = async (person: Phone, id: string) => {
    await person.open('armourWoodConfirmList', { window: 'unConfirmList' })
    await person.tap(new RegExp(id))
    await person.stands('armourWoodConfirmConfNew')
  }

  await sgy.tap(/入户门 48 樘/)
  const received = sgy.front.getByLabel('收货 入户门')
  await received.fill('64')
  await sgy.tap('确认收货')
  await sgy.sees('请输入0到48之间的数字')
  await sgy.tap(/^确认$/)
  await expect(received).toHaveValue('48')
  await received.fill('46')
  await sgy.tap('确认收货')
  await sgy.sees('收货已确认')
  await sgy.stands('todoList')
  await expect(sgy.front.getByText('入户门 48 樘')).toHaveCount(0)

  // Tapped before, and answered afterwards.
  await jly.open('armourWoodConfirmList', { window: 'unConfirmList' })
  server.faults.order({ address: 'isfromb2b', delay: 2000, times: 1 })
  await jly.tap(/SH-0421/)
  await jly.tap(/SH-0422/)
  await expect(jly.front.getByRole('row', { name: /入户门/ })).toContainText(/48 樘\s*46/)
  await jly.tap('确认收货')
  await jly.sees('收货已确认')

  const suppliedDoors = async (count: number) => {
    await gcs.tap('收发记录')
    await gcs.sees(`供应商已确认数 ${count}`)
    await gcs.back()
  }
  await openReceipt(gcs, 'SH-0422')
  await suppliedDoors(88)
  await gcs.tap('确认收货')
  await gcs.stands('unConfirmList')

  await openReceipt(gcs, 'SH-0421')
  await suppliedDoors(134)
  await gcs.tap(/^作废$/)
  await gcs.sees('请输入审批意见')
  await gcs.tap(/^确定$/)
  await gcs.front.getByRole('textbox', { name: '作废原因' }).fill('门框变形')
  await gcs.tap(/^作废$/)
  await gcs.tap(/^确定$/)
  await gcs.stands('unConfirmList')
  for (const person of [gcs, jly]) {
    await person.open('armourWoodConfirmList', { window: 'unConfirmList' })
    await person.sees(/SH-0420/)
    await expect(person.front.getByText(/SH-0421/)).toHaveCount(0)
  }
})

test('a requisition is approved from its to-do, and another one goes back with a reason that is kept until it has arrived', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', noData)
  await gcs.tap(/YH-0460/)
  await gcs.tap('审批通过')
  await gcs.sees('要货单已审批通过')
  await gcs.tap(/^确定$/)
  await gcs.stands('todoList')
  await expect(gcs.front.getByText(/YH-0460/)).toHaveCount(0)

  await gcs.open('armourForWoodList')
  await gcs.tap(/YH-0459/)
  await gcs.tap('材料清单')
  const list = gcs.front.locator('.paged-list')
  await expect(async () => {
    await list.evaluate(element => element.scrollBy(0, 3000))
    expect(await list.locator('.list-card').count()).toBe(26)
  }).toPass()
  await gcs.tap('关闭')
  await gcs.tap('退回')
  await gcs.front.getByRole('textbox').fill('数量过多')
  server.faults.order({ address: 'afw/approval.do', html: 'Bad Gateway', times: 1 })
  await gcs.tap('确认退回')
  await gcs.sees(/服务器繁忙/)
  await expect(gcs.front.getByRole('textbox')).toHaveValue('数量过多')
  await gcs.tap('确认退回')
  await gcs.sees('要货单已退回')
  await gcs.tap(/^确定$/)
  await gcs.stands('armourForWoodList')
  await expect(gcs.front.getByRole('button', { name: /YH-0459/ })).toContainText('已退回')
  await expect(gcs.front.getByRole('button', { name: /YH-0460/ })).toContainText('已审批')
  await gcs.tap(/YH-0459/)
  await gcs.sees('数量过多')
})

test('nobody confirms a receipt that can’t be shown, and one without contacts shows like any other', async ({
  phone,
}) => {
  const sgy = await phone('sgy', noData)
  let contacts: unknown = [1, null]
  await sgy.page.route('**/receive/details.do', async route => {
    const response = await route.fetch()
    const reply = await response.json()
    await route.fulfill({ response, json: { ...reply, details: { ...reply.details, contacts } } })
  })
  await sgy.tap(/入户门 48 樘/)
  await sgy.sees('页面出错了')
  await expect(sgy.front.getByText('确认收货')).toHaveCount(0)

  expect(sgy.failures.splice(0)).toHaveLength(1)
  contacts = null
  await sgy.tap('重试')
  await sgy.sees('SH-0422')
  await sgy.sees('确认收货')
})
