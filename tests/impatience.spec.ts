import { samplePassword } from '../server/people'
import { test, type Phone } from './phone'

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

/** As people do who aren't sure that the first tap has counted; the times are given, for a busy machine takes longer. */
async function tapTwice({ front, page, context }: Phone, text: string): Promise<void> {
  const { x, y } = (await front.getByText(text).boundingBox())!
  const browser = await context.newCDPSession(page)
  const start = Date.now() / 1000
  for (const timestamp of [start, start + 0.15]) {
    const touchPoints = [{ x: x + 5, y: y + 5 }]
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp })
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: timestamp + 0.05 })
  }
  // Whatever the second tap has opened or closed shows by now.
  await page.waitForTimeout(400)
}
