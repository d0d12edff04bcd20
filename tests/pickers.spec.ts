import { expect, test } from './phone'

test('a place is walked to, and handed over once its marks are set', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.goOffline()
  await gcs.open('selectLocation')
  for (const name of ['二期', '一期', '2#楼', '一单元', '201']) await gcs.tap(name)
  await gcs.stands('pointQuestion')
  await gcs.back()
  await gcs.stands('selectLocation')
  expect([await gcs.stored('roomId'), await gcs.stored('stagesInfo_itemId')]).toEqual([null, null])

  await gcs.goOnline()
  await gcs.tap('202')
  await gcs.sees('云栖花园>一期>2#楼>一单元>202')
  await gcs.front.locator('.sheet', { has: gcs.page.locator('img') }).tap()
  await gcs.tap('下一步')
  await gcs.stands('todoList')
  expect(await gcs.stored('roomdesc')).toBe('云栖花园>一期>2#楼>一单元>202')
  expect(JSON.parse((await gcs.stored('locationpoint'))!)).toHaveLength(1)

  await gcs.open('selectLocation')
  await expect(gcs.front.locator('[aria-current=true], [aria-pressed=true]')).toHaveText(['2#楼', '一单元', '202'])
})

test('a place that nobody lists is described in words', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.open('selectLocation')
  await gcs.tap('其他')
  await gcs.tap('保存')
  await gcs.sees('位置描述不能为空')
  await gcs.front.locator('textarea').fill('北门外 30 米')
  await gcs.tap('保存')
  await gcs.stands('todoList')
  expect(await gcs.stored('roomdesc')).toBe('云栖花园>一期>总图>其他>北门外 30 米')
  expect(await gcs.stored('roomId')).toMatch(/^[0-9a-f]{15}$/)
})

test('a category takes four taps, and the next time one', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: { dataTag: '1' } })
  await gcs.open('issueType')
  for (const name of ['装饰工程', '门窗工程', '入户门', '划伤']) await gcs.tap(name)
  await gcs.stands('todoList')
  expect(await gcs.stored('bugtypedesc')).toBe('装饰工程>门窗工程>入户门>划伤')

  await gcs.open('issueType')
  await gcs.tap('常用')
  await gcs.tap('入户门>划伤')
  await gcs.stands('todoList')
  expect(JSON.parse((await gcs.stored('commonIssueList_1'))!)).toMatchObject([{ name: '划伤', count: 2 }])
})

test('a category is found by a part of any name on its path', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.open('questionList')
  await gcs.front.getByLabel('搜索').tap()
  await gcs.front.locator('input').fill('铝合金窗')
  await gcs.tap(/窗框渗水/)
  await gcs.stands('todoList')
  expect(await gcs.stored('bugtypedesc')).toBe('装饰工程>门窗工程>铝合金窗☆☆窗框渗水')

  await gcs.open('questionShow')
  await gcs.sees('铝合金窗')
})

test('a catalogue that changes while it is open takes the place of the old one, and leaves the user on their way', async ({
  phone,
}) => {
  const gcs = await phone('gcs', { stored: { dataTag: '1' } })
  let answer = () => {}
  const mayAnswer = new Promise<void>(resolve => (answer = resolve))
  await gcs.page.route(/sys\/bugtype/, async route => {
    const reply = await (await route.fetch()).text()
    await mayAnswer
    await route.fulfill({ body: reply.replaceAll('"划伤"', '"漆面划伤"') })
  })
  await gcs.open('issueType')
  for (const name of ['装饰工程', '门窗工程', '入户门']) await gcs.tap(name)
  await gcs.sees(/^划伤$/)
  answer()
  await gcs.tap('漆面划伤')
  await gcs.stands('todoList')
  expect(await gcs.stored('bugtypedesc')).toBe('装饰工程>门窗工程>入户门>漆面划伤')
})

test('a search during the first download finds its category when it is there', async ({ phone, server }) => {
  server.faults.order({ address: 'sys/bugtype', silent: true, times: 1 })
  const gcs = await phone('gcs', { projects: [] })
  server.faults.order({ address: 'sys/bugtype', delay: 3000 })
  await gcs.open('questionList')
  await gcs.front.getByLabel('搜索').tap()
  await gcs.front.locator('input').fill('铝合金窗')
  await expect(gcs.front.locator('.found button')).toHaveCount(0)
  await gcs.sees(/窗框渗水/)
})

test('copy recipients count once they are saved', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: { projectPerson: 'ccperson' } })
  const openPicker = () => gcs.open('selectPerson', { window: 'projectPersonel' })
  await openPicker()
  await gcs.tap('石大勇')
  await gcs.back()
  await gcs.stands('todoList')
  expect(await gcs.stored('selectPersonInfo')).toBeNull()

  await openPicker()
  for (const name of ['石大勇', '白露', '班组', '木工班', '保存']) await gcs.tap(name)
  await gcs.stands('todoList')
  expect(await gcs.stored('ccSelectUserName')).toBe('石大勇,白露,木工班')
  expect(await gcs.stored('ccSelectPersonId')).toBe('["sgy","jly","T02"]')

  await openPicker()
  await expect(gcs.front.locator('[aria-checked=true]')).toHaveText([/石大勇/, /白露/])
  for (const name of ['石大勇', '白露', '班组']) await gcs.tap(name)
  // The bar below names the team, too, before the list is there.
  await gcs.front.getByRole('checkbox', { name: '木工班' }).tap()
  await gcs.tap('保存')
  await gcs.stands('todoList')
  expect(await gcs.stored('selectPersonInfo')).toBe('[]')
})

test('a rectifier is found by company, also without a network', async ({ phone, server }) => {
  const gcs = await phone('gcs', {
    projects: [],
    stored: { projectPerson: 'fixperson', 'searchRoom2.desFlag': 'true', floorId: 'F9' },
  })
  server.faults.order({ address: 'users/queryList', html: '502 Bad Gateway', times: 1 })
  await gcs.open('selectPerson')
  await gcs.tap('重试')
  await gcs.sees('石大勇')
  // What other screens left in the store is about another problem.
  expect(server.arrived.findLast(({ path }) => path === 'users/queryList')?.body).toMatchObject({ floorId: '' })
  await gcs.goOffline()
  await gcs.open('selectPerson')
  await gcs.sees('顾以宁')
  await gcs.front.locator('[type=search]').fill('禾川')
  await expect(gcs.front.getByText('顾以宁')).toHaveCount(0)
  await gcs.tap('石大勇')
  await gcs.stands('todoList')
  const keys = ['newSelectPersonId', 'newSelectUserName', 'fixProcompanyId', 'fixProCompanyName']
  expect(await Promise.all(keys.map(key => gcs.stored(key)))).toEqual(['sgy', '石大勇', 'SG01', '禾川建筑工程有限公司'])
})

test('the older windows know from every tap where a problem lies', async ({ phone }) => {
  const gcs = await phone('gcs')
  const place = async (...more: string[]) => {
    const keys = ['searchFlag', 'searchRoom2.desFlag', 'floorId', ...more]
    return Promise.all(keys.map(key => gcs.stored(key)))
  }
  await gcs.open('searchRoom')
  await gcs.sees('Z1')
  expect(await place()).toEqual(['2', 'false', 'P001-01-F01'])
  await gcs.tap('2#楼')
  await gcs.tap('二单元')
  await gcs.sees('1101')
  expect(await place('searchUnitId')).toEqual(['0', 'true', 'P001-01-F02', 'P001-01-F02-U2'])

  await gcs.tap('搜索')
  await gcs.front.getByPlaceholder('请输入房间号').fill('1_2')
  await expect(gcs.front.locator('.cell-grid button')).toHaveText(['102', '1102'])
  await gcs.cell('102').tap()
  await gcs.stands('pointQuestion')
  await gcs.sees('云栖花园>一期>2#楼>二单元>102')
  expect(await place()).toEqual(['0', 'true', 'P001-01-F02'])
  await gcs.back()
  await gcs.stands('searchRoom')

  // Another stage begins around its buildings, and so does the place that is chosen there.
  await gcs.tap('二期')
  await gcs.cell('Z3').tap()
  await gcs.stands('pointQuestion')
  await gcs.sees('云栖花园>二期>总图>桩基>Z3')
  expect(await place()).toEqual(['2', 'false', ''])
  await gcs.back()
  await gcs.tap('其他')
  await gcs.tap(/^确定$/)
  await gcs.sees('位置描述不能为空!')
  await gcs.front.locator('textarea').fill('北门外 30 米')
  await gcs.tap(/^确定$/)
  await gcs.stands('addQuestionView')
  await gcs.sees('云栖花园>二期>总图>其他>北门外 30 米')
  expect(await gcs.stored('searchFlag')).toBe('4')
})

test('in a logistics project the older windows look for areas of one kind', async ({ phone }) => {
  const gcs = await phone('gcs', {
    projects: ['临港物流园'],
    stored: { currentProId: 'P002', currentProName: '临港物流园' },
  })
  await gcs.open('searchRoom')
  await gcs.tap('门卫室')
  await expect(gcs.front.locator('.found .cell-grid button')).toHaveText(['北门卫室', '南门卫室'])
  await gcs.tap('搜索')
  await gcs.front.locator('input').fill('门')
  await expect(gcs.front.locator('.cell-grid button')).toHaveText(['北门卫室', '南门卫室'])
  await gcs.tap('南门卫室')
  await gcs.stands('pointQuestion')
  await gcs.sees('临港物流园>一期>总图>门卫室>南门卫室')
})

test('who handles the building is offered also without a network, and stays a recipient', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: { floorId: 'P001-01-F03' } })
  await gcs.goOffline()
  await gcs.open('proManage')
  await gcs.sees('秦越')
  await expect(gcs.front.getByText('石大勇')).toHaveCount(0)
  await gcs.tap('秦越')
  await gcs.tap(/^关闭$/)
  await gcs.stands('todoList')

  await gcs.open('projectPersonel')
  await gcs.front.locator('[type=search]').fill('监理')
  await expect(gcs.front.getByText('顾以宁')).toHaveCount(0)
  await gcs.tap('严守正')
  await gcs.tap('完成')
  await gcs.open('projectPersonel')
  await gcs.sees('人员（1）')
  await expect(gcs.front.locator('[aria-checked=true]')).toHaveText(/严守正/)
  expect(await gcs.stored('CCPersonSelectArr')).toBe('["zj"]')
})
