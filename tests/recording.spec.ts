import { problemsOf } from '../server/problems'
import { todosOf } from '../server/todos'
import { expect, test, type Phone } from './phone'

const stored = { guideShowFlag: 'true' }
const place = {
  roomId: 'P001-01-F01-U1-102',
  roomdesc: '云栖花园>一期>1#楼>一单元>102',
  stagesInfo_itemId: 'P001-01',
}
const zonedPlace = { ...place, roomId: 'P001-01-F01-U1-101', newRoomType: '1' }
const inBuilding = { floorId: 'P001-01-F01', 'searchRoom2.desFlag': 'true', searchFlag: '0', dataTag: '1' }

/** Taps the drawing in front at a share of its width and height; another tap soon after it would be a double tap. */
async function mark({ front }: Phone, x: number, y: number) {
  const sheet = front.locator('.sheet')
  await sheet.waitFor()
  const { width, height } = (await sheet.boundingBox())!
  const pins = front.locator('[data-mark][data-id]')
  const before = await pins.count()
  await sheet.tap({ position: { x: x * width, y: y * height } })
  await expect(pins).toHaveCount(before + 1)
}

/** Fills in what the form in front still needs; who records a problem checks it. */
async function fillIn(phone: Phone, category: string) {
  await phone.stands('addQuestionView')
  await phone.tap('问题类别')
  await phone.tap(category)
  await phone.tap('要求日期')
  await phone.tap(/^确定$/)
  await phone.tap('整改人')
  await phone.tap('石大勇')
  await phone.tap(/^完成$/)
  await phone.stands('addQuestionView')
}

test('problems that are recorded window by window in the basement wait there, and go out together', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', { stored })
  await gcs.goOffline()
  await gcs.open('simuAcceptance')
  await gcs.front.locator('.add-button').tap()
  await gcs.tap('1#楼')
  await gcs.cell('101').tap()

  // Two marks in one zone, of which each has its own slab; the third is deleted on the drawing later.
  await mark(gcs, 0.15, 0.3)
  await mark(gcs, 0.2, 0.5)
  await mark(gcs, 0.7, 0.2)
  await gcs.tap('下一步')
  await gcs.front.getByRole('button', { name: '地面' }).nth(1).tap()
  await fillIn(gcs, '蜂窝麻面')
  await gcs.tap('抄送人')
  await gcs.tap('严守正')
  await gcs.tap('完成')
  await gcs.addPhoto()
  await gcs.tap(/^继续$/)
  await mark(gcs, 0.2, 0.8)
  await gcs.tap('下一步')
  await fillIn(gcs, '露筋')
  await gcs.tap(/^继续$/)
  const pins = gcs.front.locator('[data-mark]')
  await expect(pins).toHaveText(['1', '1', '1', '2'])
  await pins.nth(2).tap()
  await gcs.tap('删除')
  await pins.first().tap()
  await gcs.tap('编辑')
  await gcs.stands('addQuestionView')
  await expect(gcs.front.locator('[aria-pressed=true]')).toHaveText(['天花', '地面'])
  await gcs.back()
  await gcs.back()

  await gcs.stands('searchRoom')
  await gcs.tap('总图')
  await gcs.cell('Z24').tap()
  await gcs.sees('当前位置暂无图片!')
  await fillIn(gcs, '露筋')
  await gcs.tap(/^提交$/)
  const waitingRows = gcs.front.locator('.waiting')
  await expect(waitingRows).toHaveCount(3)
  await gcs.reload()
  await expect(waitingRows).toHaveCount(3)

  await gcs.goOnline()
  await gcs.tap('确认提交')
  await gcs.sees('暂无待提交问题')
  const sent = server.arrived.filter(({ path }) => path.includes('bugCreate')).map(({ body }) => body)
  const apartmentId = 'P001-01-HX1'
  const region = (room: number, hotSpot: number) => {
    return { precinctsId: `${apartmentId}-${room}`, thermalId: `${apartmentId}-${room}-${hotSpot}` }
  }
  expect(sent).toMatchObject([
    { roomid: 'P001-01-F01-U1-101', apartmentId, thermalRegion: [region(1, 6), region(1, 7)], imgs: [/pictures/] },
    { roomid: 'P001-01-F01-U1-101', apartmentId, thermalRegion: [region(5, 5)] },
    { roomid: 'P001-01-Z24', tableflag: '2', roomdesc: '云栖花园>一期>总图>桩基>Z24' },
  ])
  expect(sent.map(({ locationpoint }) => JSON.parse(locationpoint || '[]').length)).toEqual([2, 1, 0])
  // They stay ticked until the user leaves the form.
  expect(sent.map(({ ccpersonid }) => ccpersonid)).toEqual(['zj', 'zj', ''])
  const recorded = problemsOf(server.world).all.slice(-3)
  expect(recorded.map(({ isClimate, createpersonid }) => isClimate + createpersonid)).toEqual(Array(3).fill('2gcs'))
  const waiting = todosOf(server.world)
    .of({ account: 'sgy' })
    .map(({ servid }) => servid)
  expect(waiting).toEqual(expect.arrayContaining(recorded.map(({ bugid }) => bugid)))
})

test('whoever goes back to the drawing for another mark finds the form as it was', async ({ phone, server }) => {
  const gcs = await phone('gcs', { stored: { ...stored, ...zonedPlace, ...inBuilding } })
  await gcs.open('pointQuestion')
  await mark(gcs, 0.15, 0.3)
  await gcs.tap('下一步')
  await fillIn(gcs, '露筋')
  await gcs.front.locator('textarea').fill('梁底露筋')
  await gcs.front.getByRole('button', { name: '地面' }).tap()
  const letPicturesOn = await gcs.holdPictures()
  await gcs.tap('点击上传')
  await gcs.givePhotos(gcs.page.getByText('相册'))
  await gcs.back()
  await letPicturesOn()
  await gcs.stands('pointQuestion')
  await mark(gcs, 0.2, 0.5)
  await gcs.reload()
  await gcs.tap('下一步')
  await gcs.stands('addQuestionView')
  await expect(gcs.front.locator('[aria-pressed=true]')).toHaveText(['地面', '天花'])
  await expect(gcs.front.locator('textarea')).toHaveValue('梁底露筋')
  await gcs.tap(/^提交$/)
  await gcs.stands('waitingQuestion')
  await gcs.tap('确认提交')
  await gcs.sees('暂无待提交问题')
  const { body } = server.arrived.find(({ path }) => path.includes('bugCreate'))!
  expect(body).toMatchObject({ bugdesc: '梁底露筋', fixpersonid: 'sgy', imgs: [/pictures/] })
  expect(JSON.parse(body.locationpoint)).toHaveLength(2)
})

test('only the problem whose form was left goes with its drawing, and one that is saved anew joins the family', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', { stored: { ...stored, ...place, ...inBuilding } })
  await gcs.open('pointQuestion')
  await mark(gcs, 0.4, 0.3)
  await gcs.tap('下一步')
  await fillIn(gcs, '露筋')
  await gcs.tap(/^继续$/)
  await gcs.stands('pointQuestion')

  await gcs.store({ dataTag: '2' })
  await mark(gcs, 0.7, 0.3)
  const pins = gcs.front.locator('[data-mark]')
  await pins.first().tap()
  await gcs.tap('编辑')
  await gcs.stands('addQuestionView')
  await gcs.tap(/^继续$/)
  await expect(pins).toHaveText(['1', '2'])

  await gcs.tap('下一步')
  await gcs.stands('addQuestionView')
  await gcs.back()
  await gcs.stands('pointQuestion')
  await gcs.back()
  await gcs.sees('当前问题点未保存！')
  await gcs.tap(/^确定$/)
  await gcs.open('pointQuestion')
  await expect(pins).toHaveText(['1'])

  await gcs.open('waitingQuestion')
  await gcs.tap('确认提交')
  await gcs.sees('暂无待提交问题')
  const sent = server.arrived.filter(({ path }) => path.includes('bugCreate'))
  expect(sent.map(({ body }) => body.isClimate)).toEqual(['2'])
})

test('a waiting problem that is opened again in another project stays what it was, but for its checker', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', {
    projects: ['云栖花园', '临港物流园'],
    stored: { ...stored, ...place, ...inBuilding },
  })
  await gcs.open('pointQuestion')
  await mark(gcs, 0.4, 0.3)
  await gcs.tap('下一步')
  await fillIn(gcs, '露筋')
  await gcs.tap('是否加急')
  await gcs.front.locator('textarea').fill('梁底露筋 "两处"')
  await gcs.tap('抄送人')
  await gcs.tap('严守正')
  await gcs.tap('完成')
  await gcs.tap(/^提交$/)
  await gcs.stands('waitingQuestion')

  await gcs.store({ currentProId: 'P002', currentProName: '临港物流园', stagesInfo_itemId: 'P002-01', dataTag: '2' })
  await gcs.tap('露筋')
  await gcs.tap('验证人')
  await gcs.tap('白露')
  await gcs.tap(/^完成$/)
  await gcs.tap(/^提交$/)
  await gcs.tap('确认提交')
  await gcs.sees('暂无待提交问题')
  const sent = server.arrived.filter(({ path }) => path.includes('bugCreate'))
  expect(sent.map(({ body }) => body)).toMatchObject([
    {
      ...{ projectid: 'P001', projectitemid: 'P001-01', R_projectid: 'P001', lineCompanyId: 'KD01', isClimate: '1' },
      ...{ roomid: place.roomId, roomdesc: place.roomdesc, bugdesc: '梁底露筋 "两处"', ifhurry: '1' },
      ...{ fixpersonid: 'sgy', coopCompanyId: 'SG01', coopCompanyName: '禾川建筑工程有限公司', ccpersonid: 'zj' },
      checkpersonid: 'jly',
    },
  ])
})

test('a problem that was only begun window by window leaves nothing in the form of the next one', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: { ...stored, dataTag: '1' } })
  await gcs.open('searchRoom')
  await gcs.tap('1#楼')
  await gcs.cell('101').tap()
  await mark(gcs, 0.2, 0.4)
  await gcs.tap('下一步')
  await gcs.stands('addQuestionView')
  await gcs.back()
  await gcs.back()
  await gcs.tap(/^确定$/)
  await gcs.stands('searchRoom')
  await gcs.back()
  await gcs.stands('todoList')
  await gcs.front.locator('.add').tap()
  await gcs.tap('新增问题')
  await gcs.stands('createIssueIndex')
  await gcs.sees('0处/无划区图')
  await expect(gcs.front.getByText('云栖花园')).toHaveCount(0)
})

test('a phone that ends the app behind a picker of places leaves the next problem where it was', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: { ...stored, ...place, dataTag: '1' } })
  await gcs.open('createIssueIndex')
  await gcs.tap('问题位置')
  await gcs.tap(/^1#楼$/)
  await gcs.tap('一单元')
  await gcs.cell('101').tap()
  await gcs.stands('pointQuestion')
  await gcs.page.reload()
  await gcs.stands('createIssueIndex')
  await gcs.sees(place.roomdesc)

  await gcs.open('simuAcceptance')
  await gcs.tap('问题位置')
  await gcs.tap(/^1#楼$/)
  await gcs.cell('101').tap()
  await gcs.page.reload()
  await gcs.stands('simuAcceptance')
  expect([await gcs.stored('roomId'), await gcs.stored('roomdesc')]).toEqual([place.roomId, place.roomdesc])
})
