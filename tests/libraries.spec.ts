import { expect, test } from './phone'

test('a document is found by a word and read; one that is still loading never opens elsewhere', async ({
  phone,
  server,
}) => {
  const sgy = await phone('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.open('workbench')
  await sgy.tap('资料库')
  await sgy.tap('工艺做法')
  await sgy.front.locator('.document').first().waitFor()
  await sgy.front.getByPlaceholder('搜索').fill('防水')
  // What stands in the field counts, though nobody has left it yet.
  await sgy.pullDown(300)
  await expect(sgy.front.locator('.document')).toHaveCount(2)
  const searches = server.arrived.filter(
    ({ path, body }) => path === 'documentdatabase/querylist' && Number(body.pageNum) === 1,
  )
  expect(searches.map(({ body }) => body.queryParam)).toEqual(['', '防水'])
  await sgy.tap('屋面防水工艺做法.pdf')
  await expect(sgy.front.locator('.pdf-pages canvas')).not.toHaveCount(0)
  await sgy.back()

  server.faults.order({ address: '/sample/documents', delay: 800, times: 1 })
  await sgy.tap('地下室底板防水工艺做法.pdf')
  await sgy.sees('加载进度')
  await sgy.back()
  await sgy.page.waitForTimeout(1000)
  await sgy.stands('information')
})

test('a sample is entered, returned with a reason, entered again and approved', async ({ phone, server }) => {
  const sgy = await phone('sgy')
  const gcs = await phone('gcs')

  await sgy.open('samples')
  await sgy.tap('保温材料')
  await sgy.tap('岩棉板')
  const enter = async (model: string) => {
    await sgy.front.getByLabel('新增').tap()
    await sgy.tap('请选择')
    await sgy.tap('一期')
    const texts = {
      供应商: '石桥建材',
      样板型号: model,
      单价: '86',
      使用部位: '外墙',
      联系人: '林松',
      联系方式: '13800001012',
    }
    for (const [name, text] of Object.entries(texts)) await sgy.front.getByLabel(name).fill(text)
    await sgy.tap('乙供')
    for (let photo = 0; photo < 3; photo++) await sgy.addPhoto()
    await sgy.front.locator('textarea').fill('密度 120 kg/m³')
  }
  const send = async () => {
    await sgy.tap('确认提交')
    await sgy.tap('关闭')
    await sgy.stands('sampleList')
  }
  const openForReview = async (model: string) => {
    await gcs.open('samples')
    await gcs.tap('样板审核')
    await gcs.tap(model)
    await gcs.sees('86')
  }

  await enter('Y-120')
  server.faults.order({ address: 'templet/create', html: 'Bad Gateway', times: 1 })
  await sgy.tap('确认提交')
  await sgy.sees('提交不成功，建议网络畅通下再提交！')
  await sgy.tap('确定')
  await expect(sgy.front.locator('.photo-field .full')).toHaveCount(3)
  await send()
  await sgy.tap('Y-120')
  await sgy.sees('石桥建材')
  await expect(sgy.front.getByText('单价')).toHaveCount(0)

  await openForReview('Y-120')
  await gcs.tap('审核退回')
  await gcs.front.locator('textarea').fill('缺少燃烧性能报告')
  await gcs.tap('确认退回')
  await gcs.tap('确定')
  await gcs.stands('confirmList')
  await expect(gcs.front.getByText('Y-120')).toHaveCount(0)

  await sgy.open('samples')
  await sgy.tap('审核退回')
  await sgy.sees('缺少燃烧性能报告')
  await sgy.back()
  await sgy.tap('保温材料')
  await sgy.tap('岩棉板')
  await enter('Y-121')
  await send()

  await openForReview('Y-121')
  await gcs.tap('审核通过')
  await gcs.tap('关闭')
  await gcs.stands('confirmList')
  await expect(gcs.front.locator('.product-card', { hasText: 'Y-121' })).toContainText('已确认')
})
