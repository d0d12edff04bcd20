import { samplePassword } from '../server/people'
import { expect, test, type Phone } from './phone'

test('two quick taps open one thing and leave it open, or close one', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.open('createIssueIndex')
  await tapTwice(gcs, '点击上传')
  await gcs.sees('相册')
  await gcs.back()
  await gcs.tap('整改人')
  await tapTwice(gcs, '石大勇')
  await gcs.stands('createIssueIndex')
  await gcs.sees('石大勇')
})

test('what has come under the finger takes no tap before it can have been read', async ({ phone, server }) => {
  const sgy = await phone('sgy')
  /** Taps where something else comes, and again as soon as it is there. */
  const tapOnWhatComes = async (place: Place, text: string, counts: () => Promise<boolean> | boolean) => {
    await tapAt(sgy, place)
    const seen = await sgy.page.waitForFunction(text => {
      return document.querySelector('[data-window]:not([inert])')?.textContent.includes(text) && Date.now()
    }, text)
    await tapAt(sgy, place, Number(await seen.jsonValue()) + 100)
    await sgy.page.waitForTimeout(400)
    expect(await counts()).toBe(false)
    await tapAt(sgy, place)
    await expect.poll(counts).toBe(true)
  }

  await sgy.open('quoteAcceptance')
  for (const text of ['分期', /^一期$/, '工序', '混凝土浇筑', '验收部位']) await sgy.tap(text)
  await sgy.sees('1#楼')
  await sgy.page.waitForTimeout(400)
  // The next list uses the same buttons.
  await tapOnWhatComes(await placeOf(sgy, '1#楼'), '9层', async () => {
    return (await sgy.front.locator('.cell-grid [aria-pressed=true]').count()) > 0
  })

  // The button that confirms the receipt comes late, to where the row was.
  await sgy.open('armourWoodConfirmList')
  await sgy.front.locator('.list-card').first().waitFor()
  await tapOnWhatComes({ x: 200, y: 812 }, '确认收货', () => {
    return server.arrived.some(({ path }) => path === 'afw/receive')
  })
})

test('a second tap on “保存” of a report doesn’t send all that waits in the list that opens', async ({
  phone,
  server,
}) => {
  const jly = await phone('jly')
  await jly.front.locator('.todo', { hasText: '待验收' }).first().tap()
  await jly.stands('supervisorAcceptance')
  await jly.tap('全部合格')
  const place = await placeOf(jly, '保存')
  await tapAt(jly, place)
  const seen = await jly.page.waitForFunction(() => document.querySelector('[data-sight]') && Date.now())
  await jly.page.waitForTimeout(600)
  await tapAt(jly, place, Number(await seen.jsonValue()) + 600)
  await jly.page.waitForTimeout(600)
  const sent = () => server.arrived.filter(({ path }) => path === 'newPlanTaskManySave/newPlanTaskManySave').length
  expect(sent()).toBe(0)
  await tapAt(jly, place)
  await expect.poll(sent).toBe(1)
})

test('an answer that comes late opens nothing over what was tapped since', async ({ phone, server }) => {
  const gcs = await phone()
  /** Does one thing, and taps another before the server has answered. */
  const goOn = async (address: string, first: () => Promise<void>, then: () => Promise<void>) => {
    server.faults.order({ address, delay: 2000, times: 1 })
    const answer = gcs.page.waitForResponse(new RegExp(address))
    await first()
    await then()
    await answer
    await gcs.page.waitForTimeout(400)
  }
  await goOn(
    'login/check',
    () => gcs.fillIn('gcs', samplePassword),
    () => gcs.tap('注册'),
  )
  await gcs.stands('register')
  await goOn(
    'projectInfo',
    () => gcs.back(),
    () => gcs.front.locator('.notice-button').tap(),
  )
  await gcs.stands('noticeList')
  await goOn(
    'nodemain/listinfo',
    () => gcs.tap('工序已验收'),
    () => gcs.tap('系统通知'),
  )
  await gcs.stands('noticeList')
  // Which projects to download is still to be chosen.
  await gcs.back()
  await gcs.stands('myProjectList')
})

interface Place {
  x: number
  y: number
}

async function placeOf({ front }: Phone, text: string): Promise<Place> {
  const target = front.getByText(text)
  // Its window may still be sliding in.
  await target.tap({ trial: true })
  const { x, y } = (await target.boundingBox())!
  return { x: x + 5, y: y + 5 }
}

/** As people do who aren't sure that the first tap has counted. */
async function tapTwice(phone: Phone, text: string): Promise<void> {
  const place = await placeOf(phone, text)
  const start = Date.now()
  for (const time of [start, start + 150]) await tapAt(phone, place, time)
  // Whatever the second tap has opened or closed shows by now.
  await phone.page.waitForTimeout(400)
}

/** @param time is given, for a busy machine takes longer */
async function tapAt({ page, context }: Phone, place: Place, time = Date.now()): Promise<void> {
  const browser = await context.newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: Place[], time: number) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: time / 1000 })
  await touch('touchStart', [place], time)
  await touch('touchEnd', [], time + 50)
}
