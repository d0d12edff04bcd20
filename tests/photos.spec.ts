import { lastProblem } from './lastProblem'
import { expect, test, type Phone } from './phone'

test('what is drawn on a photo stays once it is finished, and a photo that can’t be read keeps the form from going out', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', { stored: { ...lastProblem, dataTag: '1' } })
  await gcs.open('createIssueIndex')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap('点击上传')
  await gcs.givePhotos(gcs.page.getByText('拍照'))
  await gcs.stands('annotatePhoto')
  await gcs.page.getByLabel('黄色').tap()
  await drawLine(gcs)
  let letPicturesOn = await gcs.holdPictures()
  await gcs.tap('完成')
  await gcs.back()
  await gcs.stands('createIssueIndex')
  await letPicturesOn()

  await gcs.tap('点击上传')
  letPicturesOn = await gcs.holdPictures()
  const chooser = gcs.page.waitForEvent('filechooser')
  await gcs.page.getByText('相册').tap()
  await (await chooser).setFiles({ name: 'photo.heic', mimeType: 'image/heic', buffer: Buffer.from('damaged') })
  await gcs.tap(/^提交$/)
  await letPicturesOn()
  await gcs.sees('无法读取该图片，请选择其他图片')
  const sent = () => server.arrived.filter(({ path }) => path === 'newBugs/bugCreate')
  expect(sent()).toEqual([])
  await gcs.tap(/^提交$/)
  await gcs.sees('该问题已提交，是否继续添加问题？')
  const [photo, ...others] = sent()[0]!.body.imgs
  expect(others).toEqual([])
  expect(await countYellow(gcs, photo.split('?')[0])).toBeGreaterThan(500)
})

test('photos are kept and sent where the browser moves no files, as on many Androids', async ({ phone, server }) => {
  const gcs = await phone('gcs', { stored: { ...lastProblem, dataTag: '1' } })
  await gcs.open('createIssueIndex')
  await gcs.addPhoto()
  for (const worker of gcs.page.workers()) await worker.evaluate(refuseMoves)
  await gcs.addPhoto()
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap(/^提交$/)
  await gcs.sees('该问题已提交，是否继续添加问题？')
  expect(server.arrived.find(({ path }) => path === 'newBugs/bugCreate')?.body.imgs).toHaveLength(2)
})

const refuseMoves = `FileSystemFileHandle.prototype.move = async () => { throw new DOMException('', 'NotAllowedError') }`

async function drawLine({ front, page }: Phone): Promise<void> {
  const { x, y, width, height } = (await front.locator('.table > svg').boundingBox())!
  await page.mouse.move(x + width / 3, y + height / 3)
  await page.mouse.down()
  await page.mouse.move(x + width / 2, y + height / 2, { steps: 5 })
  await page.mouse.up()
}

function countYellow({ page }: Phone, address: string): Promise<number> {
  return page.evaluate(async address => {
    const picture = await createImageBitmap(await (await fetch(address)).blob())
    const paint = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
    paint.drawImage(picture, 0, 0)
    const { data } = paint.getImageData(0, 0, picture.width, picture.height)
    return data.reduce((count, red, at) => {
      const isYellow = at % 4 === 0 && red > 220 && data[at + 1]! > 180 && data[at + 2]! < 80
      return isYellow ? count + 1 : count
    }, 0)
  }, address)
}
