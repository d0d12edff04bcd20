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

/** As people do who aren't sure that the first tap has counted. */
async function tapTwice({ front, page }: Phone, text: string): Promise<void> {
  const { x, y } = (await front.getByText(text).boundingBox())!
  for (let tap = 0; tap < 2; tap++) await page.touchscreen.tap(x + 5, y + 5)
  // Whatever the second tap has opened or closed shows by now.
  await page.waitForTimeout(400)
}
