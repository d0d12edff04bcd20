import { readFile } from 'node:fs/promises'
import { documentAddress } from '../server/documents'
import { builtApp, expect, test } from './phone'

const file = (name: string, state?: Parameters<typeof documentAddress>[1]) => ({
  attachmentName: name,
  url: documentAddress(name, state),
})

test('the documents of an order open, however long they are, and a damaged one says so', async ({ phone }) => {
  const item = {
    id: '1',
    ybgcDetail: '外墙保温加厚',
    rechangeRecordFiles: [file('合同.pdf', 'long'), file('图纸.pdf', 'damaged'), file('清单.docx')],
  }
  const gcs = await phone('gcs', { stored: { rechangeRecordItemFiles: JSON.stringify(item) } })
  await gcs.open('engineeringAccessories')
  const pictures = gcs.page.locator('.pdf-pages canvas')

  // A document without fonts of its own can't be read without a map of its characters.
  const characters = gcs.page.waitForResponse(/UniGB-UCS2-H/)
  await gcs.tap('合同.pdf')
  expect((await characters).ok()).toBe(true)
  await expect(pictures).not.toHaveCount(0)
  await gcs.page.locator('.pdf-pages').evaluate(pages => pages.scrollTo(0, pages.scrollHeight))
  await expect(gcs.page.locator('.sheet').last().locator('canvas')).toBeVisible()
  expect(await pictures.count()).toBeLessThan(8)
  await gcs.back()

  await gcs.tap('图纸.pdf')
  await gcs.sees('文件已损坏，无法显示')
  await gcs.back()

  const kept = gcs.page.waitForEvent('download')
  await gcs.tap('清单.docx')
  expect((await kept).suggestedFilename()).toBe('清单.docx')
})

test('a phone holds the whole app for work without a network, but not what draws documents', async () => {
  const held = await readFile(`${builtApp}/serviceWorker.js`, 'utf8')
  expect(held).toContain('components-attachments-')
  expect(held).not.toMatch(/readPdf-|pdfWorker-|\.bcmap/)
})
