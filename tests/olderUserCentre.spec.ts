import { expect, test } from './phone'

test('a question that could not be sent is asked later with its photo, and the answer is read by everybody', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy')
  await sgy.open('userCenter_content')
  await sgy.tap('我要反馈')
  await sgy.tap('我的反馈')
  await sgy.front.getByRole('button', { name: '我要反馈' }).tap()
  await sgy.front.locator('input').fill('图纸')
  await sgy.front.locator('textarea').fill('怎么下载？')
  await sgy.addPhoto()
  server.faults.order({ address: 'userQuestion/create', result: '500', desc: '系统繁忙', times: 1 })
  await sgy.tap('我要提交')
  await sgy.sees('系统繁忙')
  await sgy.tap('我要提交')
  await sgy.sees('反馈成功!')
  await sgy.stands('feedback')
  await expect(sgy.front.locator('.list-card').first()).toContainText('【图纸】')

  const answered = Date.now() + 60_000
  Object.assign(server.world, { now: () => answered })
  const jly = await phone('jly')
  await jly.open('quesFeedback')
  await jly.tap('【图纸】')
  await jly.sees('您好，问题已收到')
  await expect(jly.front.locator('.photo-tiles img')).toHaveCount(1)
})

test('the older choice of a project takes the role that the server tells now, and touches nothing else', async ({
  phone,
}) => {
  const gcs = await phone('gcs')
  await gcs.open('olderSelectProject')
  await gcs.tap('望江台')
  // A login that was renewed since the window opened stays, and has removed the roles from the store.
  await gcs.page.evaluate(() => {
    const user = JSON.parse(localStorage.userInfo)
    localStorage.userInfo = JSON.stringify({ ...user, token: 'newer' })
    const projects = JSON.parse(localStorage.projectList) as object[]
    localStorage.projectList = JSON.stringify(projects.map(project => ({ ...project, roleCode: 'FORMER' })))
    delete localStorage.projectRoleList
  })
  await gcs.tap(/^完成$/)
  await gcs.stands('todoList')
  const project = JSON.parse((await gcs.stored('projectList'))!).find(({ flag }: { flag: number }) => flag === 1)
  expect(project).toMatchObject({ projectName: '望江台', projectId: await gcs.stored('currentProId') })
  expect(project.roleCode).not.toBe('FORMER')
  const { officeCode, roleCode } = project
  expect(JSON.parse((await gcs.stored('userInfo'))!)).toMatchObject({ officeCode, roleCode, token: 'newer' })
})

test('whoever signs out on the older page leaves no window open, and comes back as before', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.open('userCenter_content')
  await gcs.tap('退出登录')
  await gcs.stands('login')
  await expect(gcs.page.locator('[data-window]')).toHaveCount(1)
  expect([await gcs.stored('lastUserName'), await gcs.stored('userInfo')]).toEqual(['gcs', null])
  await gcs.fillIn('gcs', 'Site2022')
  await gcs.stands('todoList')
})

test('projects chosen after the older login are downloaded, and one that fails is tried again', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy', { projects: [] })
  await sgy.open('databasesync')
  await sgy.tap('临港物流园')
  await sgy.front.getByRole('checkbox', { name: '东江公司' }).tap()
  await sgy.tap('望江台')
  server.faults.order({ address: 'dataInProject', result: '500', desc: '系统繁忙', times: 1 })
  await sgy.tap(/^同步$/)
  await expect(sgy.front.getByRole('checkbox', { checked: true })).toHaveText(['临港物流园'])
  await sgy.tap(/^同步$/)
  await sgy.tap(/^确定$/)
  await sgy.stands('todoList')
  expect(await sgy.stored('projectInfo_P001')).toBeTruthy()
})

test('a new picture from the older page shows in all windows, and carries a watermark', async ({ phone, server }) => {
  const gcs = await phone('gcs')
  await gcs.open('userCenter_content')
  await gcs.tap('顾以宁')
  await gcs.tap('点击更换')
  await gcs.givePhotos(gcs.page.getByText('相册'))
  await gcs.stands('cropPhoto')
  await gcs.tap('完成')
  await gcs.sees('请求成功!')
  const { body } = server.arrived.findLast(({ path }) => path === 'sysUser/changePhoto')!
  expect(body).toMatchObject({ loginName: 'gcs', isKeldo: '1', imgs: [expect.stringContaining('watermark')] })
  await gcs.back()
  await gcs.stands('userCenter_content')
  await expect(gcs.front.locator('.person-avatar img')).toHaveAttribute('src', /^blob:/)
})
