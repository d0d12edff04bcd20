import { cutPower, expect, launchBrowser, startPhone, test, type Phone } from './phone'

/** What carries over to the next problem. */
const lastProblem = {
  roomId: 'P002-01-F01',
  roomdesc: '临港物流园>一期',
  bugtypeid: 'KD01-LX007-1',
  bugtypedesc: '装饰工程>墙面工程>抹灰>空鼓',
  newSelectPersonId: 'sgy2',
  newSelectUserName: '石小勇',
  guideShowFlag: 'true',
}

test('a phone that dies right after a login, a download, a change of project and a saved problem still has them', async ({
  server,
}, testInfo) => {
  const storage = testInfo.outputPath('phone')
  const start = async () => startPhone(await launchBrowser(storage), { server, fresh: true })
  let phone = await startPhone(await launchBrowser(storage), { server })
  await phone.logIn('gcs')
  await phone.context.close()

  phone = await start()
  await phone.open('setUp')
  await phone.tap('退出登录')
  await phone.tap('确定')
  await phone.fillIn('sgy', 'Site2022')
  await phone.stands('myProjectList')
  await phone.page.evaluate(hasWritten)
  await cutPower(phone.page)

  phone = await start()
  await phone.stands('todoList')
  expect(JSON.parse((await phone.stored('userInfo'))!).account).toBe('sgy')
  await phone.open('myProjectList')
  const project = phone.front.locator('.project', { hasText: '临港物流园' })
  await project.locator('.download').tap()
  await expect(project.locator('.done')).toBeVisible()
  await project.locator('.name').tap()
  await expect(phone.window('myProjectList')).toHaveCount(0)
  await cutPower(phone.page)

  phone = await start()
  await phone.open('myProjectList')
  await expect(phone.front.locator('.project.current', { hasText: '临港物流园' }).locator('.download')).toHaveText(
    '更新',
  )
  await phone.store(lastProblem)
  await phone.open('createIssueIndex')
  await describe(phone, '第一处')
  await phone.tap('保存草稿')
  await phone.tap(/^继续$/)
  await describe(phone, '第二处')
  server.faults.order({ address: 'bugCreate', silent: true })
  const sending = phone.page.waitForRequest(/bugCreate/)
  await phone.tap(/^提交$/)
  await sending
  await cutPower(phone.page)

  // The second one waits as well: its form doesn't come back over it, but the user hears of it.
  phone = await start()
  await phone.sees('提交未成功，内容已保存在待提交列表中')
  await phone.stands('todoList')
  await phone.store(lastProblem)
  await phone.open('createIssueIndex')
  await describe(phone, '第三处')
  await phone.tap('保存草稿')
  await phone.tap('不了')
  await phone.open('waitList')
  await expect(phone.front.locator('.waiting')).toHaveCount(3)
  await phone.context.close()
})

test('a phone whose first start ended after the first of its files saves like any other', async ({
  browser,
  server,
}) => {
  const context = await browser.newContext()
  const page = await context.newPage()
  await page.goto(`${server.url}/manifest.webmanifest`)
  await page.evaluate(async () => {
    let folder = await navigator.storage.getDirectory()
    for (const name of ['.kestrin', '.opaque']) folder = await folder.getDirectoryHandle(name, { create: true })
    await folder.getFileHandle('first', { create: true })
  })
  const phone = await startPhone(context, { server })
  await phone.logIn('gcs')
  expect(phone.failures).toEqual([])
  await context.close()
})

for (const [part, start, end] of [
  ['header', 0, 0.01],
  ['middle', 0.3, 0.7],
] as const)
  test(`a problem that waits outlives a database whose ${part} was overwritten`, async ({ phone }) => {
    const gcs = await phone('gcs', { stored: lastProblem })
    await gcs.open('createIssueIndex')
    await describe(gcs, '第一处')
    await gcs.tap('保存草稿')
    await gcs.tap('不了')
    const app = gcs.page.url()
    await gcs.end()
    await gcs.page.evaluate(overwriteDatabase, [start, end] as const)

    await gcs.page.goto(app)
    await gcs.front.waitFor()
    await gcs.open('myProjectList')
    // A download meets whatever is damaged; a header has already brought the message by now.
    await gcs.front.locator('.project', { hasText: '云栖花园' }).locator('.download').tap({ force: true })
    await gcs.sees('手机中的数据已损坏')
    await gcs.tap('确定')
    await gcs.open('waitList')
    await expect(gcs.front.locator('.waiting')).toHaveText(/第一处/)
  })

test('a problem is saved after the phone has closed the files of the app in the background', async ({ phone }) => {
  const gcs = await phone('gcs', { stored: lastProblem })
  await gcs.open('createIssueIndex')
  await describe(gcs, '第一处')
  for (const worker of gcs.page.workers()) await worker.evaluate(closeFiles)
  await gcs.tap('保存草稿')
  await gcs.tap('不了')
  await gcs.open('waitList')
  await expect(gcs.front.locator('.waiting')).toHaveText(/第一处/)
})

/** What was stored this very moment is still on its way to the disk: whoever reads the journal of the store gets it after that. */
function hasWritten(): Promise<void> {
  return new Promise(resolve => {
    indexedDB.open('kestrin-store').onsuccess = event => {
      const { result: journal } = event.target as IDBOpenDBRequest
      journal.transaction('changes').objectStore('changes').count().onsuccess = () => resolve()
    }
  })
}

/** As iPhones do: the files that a worker has open can't be used any more. */
const closeFiles = `{
  const { prototype: files } = FileSystemFileHandle
  const { prototype: open } = FileSystemSyncAccessHandle
  const { createSyncAccessHandle } = files
  const later = new WeakSet()
  files.createSyncAccessHandle = async function () {
    const file = await createSyncAccessHandle.call(this)
    later.add(file)
    return file
  }
  for (const name of ['read', 'write', 'flush', 'getSize', 'truncate']) {
    const work = open[name]
    open[name] = function (...args) {
      if (!later.has(this)) this.close()
      return work.apply(this, args)
    }
  }
}`

/** From one part of its file to another; the largest one is the database's. */
async function overwriteDatabase([start, end]: readonly [number, number]): Promise<void> {
  let folder = await navigator.storage.getDirectory()
  for (const name of ['.kestrin', '.opaque']) folder = await folder.getDirectoryHandle(name)
  const files: { handle: FileSystemFileHandle; size: number }[] = []
  for await (const handle of folder.values() as AsyncIterable<FileSystemFileHandle>)
    files.push({ handle, size: (await handle.getFile()).size })
  const { handle, size } = files.reduce((one, other) => (one.size > other.size ? one : other))
  const writer = await handle.createWritable({ keepExistingData: true })
  const data = new Uint8Array(Math.round((end - start) * size))
  await writer.write({ type: 'write', position: Math.round(start * size), data })
  await writer.close()
}

async function describe(phone: Phone, description: string): Promise<void> {
  await expect(phone.front.locator('textarea')).toHaveValue('')
  await phone.tap('整改限期')
  await phone.tap('确定')
  await phone.front.locator('textarea').fill(description)
}
