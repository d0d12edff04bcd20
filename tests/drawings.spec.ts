import { expect, test, type Phone } from './phone'

const room = (name: string, newRoomType: '1' | '2') => ({
  roomId: `P001-01-F01-U1-${name}`,
  roomdesc: `云栖花园>一期>1#楼>一单元>${name}`,
  newRoomType,
})

const openDrawing = (phone: Phone) => phone.open('pointQuestion_bak', { window: 'pointQuestion' })

/** Taps the drawing at a share of its width and height. */
async function mark({ page }: Phone, x: number, y: number) {
  const sheet = page.locator('.sheet')
  await sheet.waitFor()
  const { width, height } = (await sheet.boundingBox())!
  await sheet.tap({ position: { x: x * width, y: y * height } })
}

/** Where a pin points, as shares of the drawing in hundredths. */
async function pointed({ page }: Phone, number: number) {
  await page.locator('.sheet').waitFor()
  const sheet = (await page.locator('.sheet').boundingBox())!
  const pin = (await page.locator(`[data-mark="${number}"] svg`).boundingBox())!
  const x = (pin.x + pin.width / 2 - sheet.x) / sheet.width
  const y = (pin.y + pin.height - sheet.y) / sheet.height
  return [x, y].map(share => Math.round(share * 100))
}

test('marks on a drawing with zones know what they lie on, and come back on a wider phone', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: room('101', '1') })
  await openDrawing(gcs)
  await gcs.tap('下一步')
  await gcs.sees('请先标记新问题点!')

  await mark(gcs, 0.2, 0.4)
  await gcs.tap('地面')
  await mark(gcs, 420 / 1600, 200 / 1200)
  await gcs.sees('玄关隔墙')
  await mark(gcs, 0.9, 0.9)
  await gcs.tap('下一步')
  await gcs.sees(/不会保留：3/)
  await gcs.tap(/^继续$/)
  await gcs.stands('todoList')
  const handedOn = await gcs.stored('thermalRegion')
  expect(JSON.parse(handedOn!)).toMatchObject([
    { precinctsname: '客厅', type: '2', hotname: '地面', index: 1 },
    { precinctsname: '客厅', type: '1', hotname: '玄关隔墙', index: 2 },
  ])

  await gcs.page.setViewportSize({ width: 430, height: 932 })
  await openDrawing(gcs)
  expect([await pointed(gcs, 1), await pointed(gcs, 2)]).toEqual([
    [20, 40],
    [26, 17],
  ])
  await gcs.page.locator('[data-mark="1"]').tap()
  await gcs.tap('删除')
  await mark(gcs, 0.3, 0.8)
  // The name beside a pin stands for it, and the hint for the spot below.
  await gcs.page.locator('[data-mark="2"]').getByText('玄关隔墙').tap()
  await gcs.tap('重置')
  await gcs.page.getByText('请点击其他位置!').tap({ position: { x: 20, y: 20 }, force: true })
  await expect.poll(() => pointed(gcs, 2)).not.toEqual([26, 17])
  await expect(gcs.page.locator('[data-mark]')).toHaveText([/2/, /3/])
  await gcs.back()
  await gcs.tap('确定')
  await gcs.stands('todoList')
  expect(await gcs.stored('thermalRegion')).toBe(handedOn)
})

test('a mark on a plain drawing follows the finger, and is found again without a network', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: room('102', '2') })
  await openDrawing(gcs)
  await mark(gcs, 0.5, 0.3)
  await carry(gcs, 1, 60, 90)
  const place = await pointed(gcs, 1)
  expect(place).not.toEqual([50, 30])
  await gcs.tap('下一步')
  await gcs.stands('todoList')

  await gcs.goOffline()
  await openDrawing(gcs)
  expect(await pointed(gcs, 1)).toEqual(place)
  const picture = gcs.page.locator('.sheet img')
  expect(await picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(1200)
})

test('without a network, marks can be set on a drawing whose picture was never there', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: room('101', '1') })
  await gcs.goOffline()
  await openDrawing(gcs)
  await gcs.sees('加载失败')
  await mark(gcs, 0.2, 0.4)
  await gcs.tap('下一步')
  await gcs.sees(/打点定位图保存失败/)
  await gcs.tap(/^确定$/)
  await gcs.stands('todoList')
  expect(JSON.parse((await gcs.stored('thermalRegion'))!)).toMatchObject([{ precinctsname: '客厅' }])
})

test('a plain drawing whose picture can’t be had takes no marks, and the problem goes on without any', async ({
  phone,
}) => {
  const gcs = await phone('gcs', { stored: room('102', '2') })
  await gcs.goOffline()
  await openDrawing(gcs)
  await gcs.sees('加载失败')
  await mark(gcs, 0.2, 0.4)
  await gcs.tap('下一步')
  await gcs.stands('todoList')
  expect(await gcs.stored('locationpoint')).toBeNull()
})

test('a network that delivers nothing keeps nobody from marking on zones, or from going on without a plan', async ({
  phone,
  server,
}) => {
  server.faults.order({ address: '/sample/drawings/', silent: true })
  const gcs = await phone('gcs', { stored: room('101', '1') })
  await openDrawing(gcs)
  await gcs.sees('加载失败')
  await mark(gcs, 0.2, 0.4)
  await gcs.sees('天花')

  await gcs.store(room('102', '2'))
  await openDrawing(gcs)
  await gcs.sees('加载失败')
  await gcs.tap('下一步')
  await gcs.stands('todoList')
})

test('a drawing with zones that the phone doesn’t have leaves no problem behind', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: room('unknown', '1') })
  await gcs.page.evaluate(() => (location.hash = '#/pointQuestion_bak?window=pointQuestion'))
  await gcs.sees('当前位置暂无图片!')
  await gcs.stands('todoList')
  expect(await gcs.stored('question_id')).toBeNull()
})

test('the marks of a recorded problem are only shown, on the drawing of their own kind of place', async ({ phone }) => {
  const stored = {
    roomId: 'P001-01-D1',
    newRoomType: '2',
    fromDetail: '1',
    locationpoint: '[[90,60,360,240]]',
  } as const
  const gcs = await phone('gcs', { stored })
  await openDrawing(gcs)
  await gcs.sees('问题详情')
  await mark(gcs, 0.7, 0.7)
  await carry(gcs, 1, 60, 60)
  await expect(gcs.page.locator('[data-mark]')).toHaveCount(1)
  expect(await pointed(gcs, 1)).toEqual([25, 25])
  expect([await gcs.stored('roomId'), await gcs.stored('locationpoint')]).toEqual([null, null])
})

test('the older window finds a drawing by its own id, and without it still shows the marks', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: { localPoint: '[[90,60,360,240],[270,120,360,240]]' } })
  for (const [checkApartmentId, zonesWithMarks] of Object.entries({ 'P001-01-HX1': 2, unknown: 0 })) {
    await gcs.store({ checkApartmentId })
    await gcs.open('houseType')
    await expect(gcs.front.locator('[data-mark="1"]')).toHaveCount(2)
    await expect(gcs.front.locator('.taken')).toHaveCount(zonesWithMarks)
    await gcs.tap('关闭')
  }
})

async function carry({ page, context }: Phone, number: number, right: number, down: number) {
  const pin = (await page.locator(`[data-mark="${number}"]`).boundingBox())!
  const session = await context.newCDPSession(page)
  await session.send('Input.synthesizeScrollGesture', {
    x: pin.x + pin.width / 2,
    y: pin.y + pin.height / 2,
    xDistance: right,
    yDistance: down,
    gestureSourceType: 'touch',
  })
}
