import { picturesOf } from '../server/operations/files'
import { processTasksOf } from '../server/processTasks'
import { expect, launchBrowser, startPhone, test, type Phone } from './phone'

test('rooms that a supervisor accepts without a network outlive the browser, and reach the server once', async ({
  server,
}, testInfo) => {
  const storage = testInfo.outputPath('phone')
  let jly = await startPhone(await launchBrowser(storage), { server })
  await jly.logIn('jly')
  await jly.open('getNodeList')
  await jly.tap('101、102、103')
  await jly.sees('报验节点：卫生间闭水试验')
  await jly.goOffline()
  for (const room of ['101', '102', '103']) {
    await jly.front.locator('li', { hasText: room }).getByText('录入').tap()
    await jly.addPhoto()
    if (room === '102') await jly.front.getByRole('slider').fill('60')
    if (room === '103') await jly.front.getByText('不合格').first().tap()
    else
      await jly.front
        .getByText(/^\s*合格\s*$/)
        .first()
        .tap()
    await jly.tap('确认提验')
    await jly.stands('waitingNodeList')
    await jly.back()
  }
  await jly.context.close()

  jly = await startPhone(await launchBrowser(storage), { server })
  await jly.open('waitingNodeList')
  const waiting = jly.front.locator('.waiting')
  await expect(waiting).toHaveText([/101/, /102/, /103/])
  const sent: string[] = []
  jly.page.on('request', request => {
    if (request.url().includes('createnode.do')) sent.push(request.postDataJSON().roomname)
  })
  const first = { address: 'createnode.do', delay: 0, times: 1 }
  server.faults.order(first)
  server.faults.order({ address: 'createnode.do', result: '500', desc: '系统繁忙', times: 1 })
  await jly.tap('确认提交')
  await jly.sees('第2条详情提交不成功，请再次提交!500:系统繁忙')
  await jly.tap(/^确认$/)
  await expect(waiting).toHaveText([/102/, /103/])
  await jly.tap('确认提交')
  await jly.sees('暂无待提交节点')
  await jly.tap('确认提交')
  await jly.sees('暂无待提交问题')
  expect(sent).toEqual(['101', '102', '102', '103'])

  const rooms = processTasksOf(server.world).reports.filter(
    ({ step, position }) => step.nodeName === '卫生间闭水试验' && position.id.startsWith('P001-01-F02-U2-'),
  )
  const stands = rooms.map(({ position, state, totalRate, entries }) => [
    position.name,
    state,
    totalRate,
    entries.length,
  ])
  expect(stands).toEqual([
    ['101', 2, 100, 2],
    ['102', 2, 60, 2],
    ['103', 7, 0, 2],
  ])
  expect(picturesOf(server.world).size).toBe(3)
  await jly.context.close()
})

test('a refusal stays one where the phone has lost what is checked, and a basement shows which rooms are done', async ({
  phone,
  server,
}) => {
  const jly = await phone('jly')
  const room = (name: string) => jly.front.locator('li', { hasText: name })
  const refused = jly.front.getByRole('button', { name: '不合格' }).first()
  await jly.open('getNodeList')
  await jly.tap('101、102、103')
  await room('101').getByText('录入').tap()
  await jly.tap('确认提验')
  await jly.tap('确认提交')
  await jly.sees('暂无待提交节点')
  await jly.goOffline()
  await jly.back()
  await expect(room('101')).toHaveText(/已验收.*100%.*合格/)
  await room('102').getByText('录入').tap()
  await refused.tap()
  await jly.tap('确认提验')
  await jly.stands('waitingNodeList')
  await jly.back()
  await expect(room('102')).toContainText('已保存')

  await jly.open('userCenter_content')
  await jly.tap('清除缓存')
  await jly.sees('清除完成!')
  await jly.open('waitingNodeList')
  await jly.tap('102')
  await jly.sees('暂无数据！')
  await jly.tap('确认提验')
  await jly.goOnline()
  await jly.front.locator('.waiting').tap()
  await expect(refused).toHaveAttribute('aria-pressed', 'true')
  await jly.back()
  await jly.tap('确认提交')
  await jly.sees('暂无待提交节点')
  const { mainpass, termlist } = server.arrived.findLast(({ path }) => path === 'node/createnode')!.body
  expect([mainpass, termlist.length]).toEqual([0, 5])
})

test('a record whose answer got lost goes out once, also when it is opened from its to-do and changed', async ({
  phone,
  server,
}) => {
  const jly = await phone('jly')
  const record = async (verdict: RegExp) => {
    await jly.front.locator('li', { hasText: '101' }).getByText('录入').tap()
    await jly.front.getByText(verdict).first().tap()
    await jly.tap('确认提验')
    await jly.stands('waitingNodeList')
  }
  await jly.open('getNodeList')
  await jly.tap('101、102、103')
  await record(/^\s*合格\s*$/)
  server.faults.order({ address: 'createnode.do', lost: true, times: 1 })
  await jly.tap('确认提交')
  await jly.sees(/第1条详情提交不成功/)
  await jly.tap(/^确认$/)

  // Without a network the list doesn't know better.
  await jly.goOffline()
  await jly.back()
  await record(/^\s*不合格\s*$/)
  await jly.goOnline()
  await jly.tap('确认提交')
  await jly.sees('此前提交的内容已经送达，之后所做的修改没有提交')
  expect(server.arrived.filter(({ path }) => path.endsWith('createnode'))).toHaveLength(1)
})

test('a self-check opens again as it was saved, and can be read', async ({ phone }) => {
  const step = { nodeTypeId: 'N3-2-1', nodeTypeName: '卫生间闭水试验', jia_proid: '' }
  const place = { houseid: 'P001-01-F02-U1-901', roomname: '901', builddesc: '云栖花园&gt;一期&gt;2#楼&gt;一单元' }
  const chosen = { roomIds: `["${place.houseid}"]`, roomNames: '["901"]', fpresents: '["40"]' }
  const sgy = await phone('sgy', { stored: { ...step, ...place, ...chosen } })
  const refused = sgy.front.getByRole('button', { name: '不合格' }).first()
  const measured = sgy.front.locator('.measured-values').first()
  await sgy.open('entering')
  await sgy.tap('录入')
  await refused.tap()
  for (const value of ['3', '9.5']) {
    await measured.getByRole('button').tap()
    await measured.locator('input').last().fill(value)
  }
  await sgy.tap('完成')
  await sgy.sees('已保存')

  await sgy.tap('修改')
  await expect(refused).toHaveAttribute('aria-pressed', 'true')
  await expect(measured.locator('input')).toHaveCount(2)
  await expect(measured.locator('input').last()).toHaveValue('9.5')
  expect(await keptForms(sgy), 'a look would come back as an entry').toEqual([])

  // The phone ends the app before the user has read what was wrong.
  await measured.locator('input').last().fill('9-5')
  await measured.locator('input').last().blur()
  await sgy.sees('请输入数字！')
  await sgy.reload()
  await expect(measured.locator('input').last()).toHaveValue('9-5')
  await sgy.tap('完成')
  await sgy.sees('请输入数字！')
  await sgy.tap('确定')
  await expect(measured.locator('input').last()).toHaveValue('')
  await sgy.open('nodeInspectionCheckDetail')
  await sgy.sees('合格率：50%')
})

function keptForms({ page }: Phone): Promise<string[]> {
  return page.evaluate(() => Object.keys(localStorage).filter(key => key.startsWith('keptForm_')))
}
