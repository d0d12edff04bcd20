import { expect, test, type Phone } from './phone'

test('a milestone is accepted with photos, once the server takes them', async ({ phone, server }) => {
  const gcs = await phone('gcs')
  await gcs.open('projectProgress')
  await gcs.tap('里程碑')
  await gcs.sees('3/8')
  await gcs.tap('外脚手架拆除')
  await fillIn(gcs, '脚手架已全部拆除')

  server.faults.order({ address: 'milestoneAcceptanceSave', html: 'Bad Gateway', times: 1 })
  await gcs.tap('提交')
  await gcs.sees(/Bad Gateway/)
  await expect(gcs.front.getByRole('textbox')).toHaveValue('脚手架已全部拆除')
  await expect(gcs.front.locator('.full')).toHaveCount(2)
  server.faults.order({ address: 'milestoneAcceptanceSave', lost: true, times: 1 })
  await gcs.tap('提交')
  await gcs.sees(/当前网络不佳/)
  await gcs.tap('提交')

  await gcs.stands('landmark')
  await gcs.sees('4/8')
  await showsAcceptance(gcs, '外脚手架拆除', '脚手架已全部拆除')
  await gcs.tap('关闭')
  await gcs.stands('projectProgress')

  const jly = await phone('jly')
  await jly.open('projectProgress')
  await jly.tap('里程碑')
  await expect(jly.front.getByText('验收', { exact: true })).toHaveCount(0)
  await showsAcceptance(jly, '外脚手架拆除', '脚手架已全部拆除')

  const sgy = await phone('sgy')
  await sgy.open('projectProgress')
  await sgy.sees('形象进度')
  await expect(sgy.front.getByText(/里程碑|计划进度/).filter({ visible: true })).toHaveCount(0)
})

test('in a logistics project roads and the stage have milestones, too', async ({ phone, server }) => {
  const gcs = await phone('gcs', { projects: ['临港物流园'], stored: { currentProId: 'P002' } })
  // The first acceptance is quicker than what it has to tell of the milestone, and the second has to ask for it again.
  server.faults.order({ address: 'milestoneGetAcceptanceData', delay: 5000, times: 1 })
  server.faults.order({ address: 'milestoneGetAcceptanceData', result: '500', desc: '系统繁忙', times: 1 })
  await gcs.open('projectProgress')
  await gcs.tap('里程碑')
  for (const [type, place, milestone] of [
    ['室外道路', '西区道路', '基层施工完成'],
    ['分期', '', '消防验收'],
  ] as const) {
    await gcs.front.locator('.right button').tap()
    await gcs.tap(type)
    await gcs.stands('milestoneDetails')
    if (place) await gcs.tap(place)
    await gcs.tap(milestone)
    await fillIn(gcs, `${milestone}，符合要求`)
    const request = gcs.page.waitForRequest(/milestoneAcceptanceSave/)
    await gcs.tap('提交')
    expect((await request).postDataJSON().realEndTime).toMatch(/^\d{4}-/)
    await gcs.stands('milestoneDetails')
    await showsAcceptance(gcs, milestone, `${milestone}，符合要求`)
    await gcs.back()
  }
})

async function fillIn(phone: Phone, text: string): Promise<void> {
  await phone.front.getByRole('textbox').fill(text)
  await phone.addPhoto({ count: 2 })
}

async function showsAcceptance(phone: Phone, milestone: string, text: string): Promise<void> {
  const card = phone.front.locator('.milestone-card', { hasText: milestone })
  await expect(card).toContainText('查看详情')
  await card.tap()
  await phone.sees(text)
  await expect(phone.front.locator('.photo-tiles img')).toHaveCount(2)
}
