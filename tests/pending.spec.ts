import { picturesOf } from '../server/operations/files'
import { problemsOf } from '../server/problems'
import { lastProblem } from './lastProblem'
import { expect, launchBrowser, startPhone, test, type Phone } from './phone'

test('problems recorded without a network outlive the browser, and reach the server once with all their photos', async ({
  server,
}, testInfo) => {
  const storage = testInfo.outputPath('phone')
  const problems = problemsOf(server.world).all
  const known = problems.length
  let gcs = await startPhone(await launchBrowser(storage), { server })
  await gcs.logIn('gcs')
  await gcs.goOffline()
  await gcs.page.getByLabel('新增').tap()
  await gcs.tap('新增问题')
  await gcs.tap('问题位置')
  for (const name of ['1#楼', '一单元', '103']) await gcs.tap(name)
  await gcs.tap('问题类别')
  for (const name of ['装饰工程', '墙面工程', '抹灰', '空鼓']) await gcs.tap(name)
  await gcs.tap('整改人')
  await gcs.tap('石大勇')
  await record(gcs, '第一处', 1)
  await gcs.tap(/^继续$/)
  await record(gcs, '第二处', 3)
  await gcs.tap(/^继续$/)
  await record(gcs, '第三处', 2)
  await gcs.context.close()

  gcs = await startPhone(await launchBrowser(storage, { offline: true }), { server, stored: { guideShowFlag: 'true' } })
  await gcs.tap('工作')
  await gcs.tap('待提交列表')
  await expect(gcs.front.locator('.waiting')).toHaveText([/第三处/, /第二处/, /第一处/])
  expect(problems).toHaveLength(known)

  await gcs.goOnline()
  await gcs.tap('提交全部')
  await gcs.tap(/^确认$/)
  await gcs.sees('您还没有待提交的问题哦')
  expect(problems.slice(known).map(({ bugdesc, imagelist }) => [bugdesc, imagelist.length])).toEqual([
    ['第三处', 2],
    ['第二处', 3],
    ['第一处', 1],
  ])
  expect(picturesOf(server.world).size).toBe(6)
  await gcs.context.close()
})

/** Fills in what doesn't carry over, and submits. */
async function record(phone: Phone, description: string, photos: number): Promise<void> {
  await phone.tap('整改限期')
  await phone.tap('确定')
  await phone.front.locator('textarea').fill(description)
  await phone.addPhoto({ count: photos })
  await phone.tap(/^提交$/)
  await phone.sees('已保存草稿，是否继续添加问题?')
}

test('a run goes on after a reply that never comes, and what is left goes with the next one', async ({
  phone,
  server,
}) => {
  const problems = problemsOf(server.world).all
  const known = problems.length
  const gcs = await phone('gcs', { stored: { ...lastProblem, guideShowFlag: 'true' } })
  await gcs.open('createIssueIndex')
  for (const description of ['第一处', '第二处']) {
    await gcs.tap('整改限期')
    await gcs.tap('确定')
    await gcs.front.locator('textarea').fill(description)
    await gcs.tap('保存草稿')
    await gcs.tap(description === '第一处' ? /^继续$/ : '不了')
  }
  await gcs.open('waitList', { window: 'waitingQuestion' })
  server.faults.order({ address: 'bugCreate', silent: true, times: 1 })
  await gcs.page.clock.install()
  const hanging = gcs.page.waitForRequest(/bugCreate/)
  await gcs.tap('提交全部')
  await gcs.tap(/^确认$/)
  await hanging
  await gcs.sees('正在提交50%')
  await gcs.page.clock.fastForward('01:00')
  await gcs.sees('1条未能提交')
  await expect(gcs.front.locator('.waiting')).toHaveCount(1)

  await gcs.tap('提交全部')
  await gcs.tap(/^确认$/)
  await gcs.sees('您还没有待提交的问题哦')
  expect(problems.slice(known).map(({ bugdesc }) => bugdesc)).toEqual(['第一处', '第二处'])
})

test('a new problem whose answer gets lost is on the server once, and leaves the pending list', async ({
  phone,
  server,
}) => {
  const problems = problemsOf(server.world).all
  const known = problems.length
  const gcs = await phone('gcs', { stored: { ...lastProblem, guideShowFlag: 'true' } })
  await gcs.open('createIssueIndex')
  server.faults.order({ address: 'bugCreate', lost: true, times: 1 })
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap('点击上传')
  await gcs.givePhotos(gcs.page.getByText('相册'))
  await expect(gcs.front.locator('.photo-field .full')).toHaveCount(1)
  await gcs.tap(/^提交$/)
  await gcs.sees('网络不佳，上传失败，已将问题保存至【待提交列表】')
  await gcs.tap(/^确定$/)
  await gcs.tap('不了')

  await gcs.open('waitList', { window: 'waitingQuestion' })
  await gcs.tap('提交全部')
  await gcs.tap(/^确认$/)
  await gcs.sees('您还没有待提交的问题哦')
  expect(problems).toHaveLength(known + 1)
})

test('a problem that is still on its way leaves the next one without marks, and can’t be opened again', async ({
  phone,
  server,
}) => {
  const locationpoint = '[[120,200,390,500,"1"]]'
  const gcs = await phone('gcs', { stored: { ...lastProblem, locationpoint, dataTag: '1', guideShowFlag: 'true' } })
  await gcs.open('createIssueIndex')
  await gcs.sees('1处/无划区图')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  server.faults.order({ address: 'bugCreate', silent: true })
  const hanging = gcs.page.waitForRequest(/bugCreate/)
  await gcs.tap(/^提交$/)
  await hanging
  await gcs.back()
  await gcs.page.getByLabel('新增').tap()
  await gcs.tap('新增问题')
  await gcs.sees('0处/无划区图')
  await gcs.back()
  await gcs.tap('工作')
  await gcs.tap('待提交列表')
  await gcs.front.locator('.waiting').tap()
  await gcs.sees('正在提交中')
})

test('a draft goes on with its own place and marks, whatever was chosen since', async ({ phone, server }) => {
  const gcs = await phone('gcs', { stored: { ...lastProblem, dataTag: '2', guideShowFlag: 'true' } })
  await gcs.open('createIssueIndex')
  await choosePlace(gcs, '102')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap('保存草稿')
  await gcs.tap(/^继续$/)
  await choosePlace(gcs, '202')
  await gcs.back()
  await gcs.store({ dataTag: '1' })

  await gcs.open('waitList', { window: 'waitingQuestion' })
  await gcs.front.locator('.waiting').tap()
  await gcs.stands('createIssue')
  await gcs.tap('打点定位')
  await gcs.sees('云栖花园>一期>1#楼>一单元>102')
  await expect(gcs.front.locator('.drawing-pin')).toHaveCount(1)
  await gcs.back()
  await gcs.front.locator('textarea').fill('空鼓')
  await gcs.end()
  await gcs.page.goto(server.url)
  await gcs.stands('createIssue')
  await gcs.tap(/^提交$/)
  await gcs.tap(/^继续$/)
  await gcs.stands('createIssueIndex')
  const description = gcs.front.locator('textarea')
  await description.fill('下一处')
  await gcs.reload()
  await expect(description).toHaveValue('下一处')
  // It stays in the family of the draft.
  expect(await gcs.stored('dataTag')).toBe('2')
  await gcs.open('waitList', { window: 'waitingQuestion' })
  await gcs.sees('您还没有待提交的问题哦')
  const problem = problemsOf(server.world).all.at(-1)!
  expect(problem.roomid).toMatch(/-102$/)
  expect(JSON.parse(problem.locationpoint)).toHaveLength(1)
  const request = server.arrived.find(({ path }) => path === 'newBugs/bugCreate')
  expect(request!.body.pointphoto).toMatch(/^data:image/)
})

test('a waiting problem of another project opens there, also after the app was ended, and the user’s own stays', async ({
  phone,
  server,
}) => {
  const stored = { ...lastProblem, guideShowFlag: 'true' }
  const gcs = await phone('gcs', { stored, projects: ['云栖花园', '临港物流园'] })
  await gcs.open('createIssueIndex')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap('保存草稿')
  await gcs.tap('不了')
  await gcs.open('myProjectList')
  await gcs.front.locator('.project', { hasText: '临港物流园' }).locator('.name').tap()
  await gcs.page.waitForFunction(() => localStorage.getItem('currentProId') === 'P002')

  await gcs.open('waitList')
  await gcs.front.locator('.waiting').tap()
  await gcs.stands('createIssue')
  await gcs.front.locator('textarea').fill('空鼓')
  // An installed app starts at its start address.
  await gcs.end()
  await gcs.page.goto(server.url)
  await expect(gcs.front.locator('textarea')).toHaveValue('空鼓')
  await gcs.tap(/^提交$/)
  await gcs.tap('不了')
  await expect(gcs.window('createIssue')).toHaveCount(0)
  expect(await gcs.stored('currentProId')).toBe('P002')
  const { body } = server.arrived.find(({ path }) => path === 'newBugs/bugCreate')!
  expect(body).toMatchObject({ bugdesc: '空鼓', projectid: 'P001', R_projectid: 'P001' })
})

test('a problem that the phone has ended the app over comes back with its marked drawing, without an address too', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', { stored: { ...lastProblem, dataTag: '1' } })
  await gcs.page.getByLabel('新增').tap()
  await gcs.tap('新增问题')
  await choosePlace(gcs, '102')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.end()
  await gcs.page.goto(server.url)
  await gcs.stands('createIssueIndex')
  await gcs.tap(/^提交$/)
  await gcs.sees('该问题已提交，是否继续添加问题？')
  const request = server.arrived.find(({ path }) => path === 'newBugs/bugCreate')
  expect(request!.body.pointphoto).toMatch(/^data:image/)
})

test('marks that the phone has ended the app over are there again for their problem, not for the next one', async ({
  phone,
}) => {
  const gcs = await phone('gcs', { stored: { ...lastProblem, dataTag: '1' } })
  const pins = gcs.front.locator('.drawing-pin')
  await gcs.page.getByLabel('新增').tap()
  await gcs.tap('新增问题')
  await openDrawing(gcs, '102')
  await gcs.front.locator('.sheet').tap()
  await expect(pins).toHaveText(['1'])
  await gcs.page.reload()
  await gcs.stands('createIssueIndex')
  await openDrawing(gcs, '102')
  await expect(pins).toHaveCount(1)

  await gcs.page.reload()
  await gcs.stands('createIssueIndex')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap('保存草稿')
  await gcs.tap(/^继续$/)
  await openDrawing(gcs, '102')
  await expect(pins).toHaveCount(0)
})

async function choosePlace(phone: Phone, room: string): Promise<void> {
  await openDrawing(phone, room)
  await phone.front.locator('.sheet').tap()
  await phone.tap('下一步')
}

async function openDrawing(phone: Phone, room: string): Promise<void> {
  await phone.tap('问题位置')
  for (const name of ['1#楼', '一单元', room]) await phone.tap(name)
  await phone.front.locator('.sheet', { has: phone.page.locator('img') }).waitFor()
}

test('an action that was refused waits, and is done once, from the list or from its form', async ({
  phone,
  server,
}) => {
  // The server may write the levels of a category with entities.
  for (const problem of problemsOf(server.world).all) problem.bugtypedesc = problem.bugtypedesc.replaceAll('>', '&gt;')
  const sgy = await phone('sgy')
  const finishRefused = async () => {
    server.faults.order({ address: 'fixfinish', result: '500', desc: '系统正在结算', times: 1 })
    await sgy.tap('问题待整改')
    await sgy.tap('完成整改')
    await sgy.front.locator('textarea').fill('已修补')
    await sgy.addPhoto()
    await sgy.tap(/^提交$/)
    await sgy.stands('waitList')
  }

  await finishRefused()
  await expect(sgy.front.locator('.waiting .state-tag')).toHaveText(/^[^>&]+$/)
  await sgy.tap('提交全部')
  await sgy.tap(/^确认$/)
  await sgy.sees('您还没有待提交的问题哦')
  await expect(sgy.page.getByRole('alertdialog')).toHaveCount(0)
  await sgy.back()
  await sgy.stands('issueDetail')
  await sgy.sees('整改结果')
  await sgy.back()

  await finishRefused()
  await sgy.front.locator('.waiting').tap()
  await sgy.stands('issueRectification')
  await expect(sgy.front.locator('textarea')).toHaveValue('已修补')
  await sgy.tap(/^提交$/)
  await sgy.sees('您还没有待提交的问题哦')

  const done = problemsOf(server.world).all.filter(({ rejectDesc }) => rejectDesc === '已修补')
  expect(done.map(({ steps }) => steps.at(-1)!.imagelist!.length)).toEqual([1, 1])
})
