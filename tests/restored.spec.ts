// Behind the camera phones end the whole browser, and the session storage with it. A tab comes back with its entries, but the
// older ones load the app anew; an installed app starts at its start address.

import { cutPower, expect, launchBrowser, Phone, startPhone, tapLikePeople, test } from './phone'

interface Entry {
  address: string
  state: unknown
}

/** What the tab's entry in front holds. */
async function entryOf(phone: Phone): Promise<Entry> {
  await phone.rest()
  return phone.page.evaluate(() => ({ address: location.href, state: history.state }))
}

/** A tab with these entries, each of a page of its own. */
async function restoreTab(storage: string, entries: Entry[]): Promise<Phone> {
  const context = await launchBrowser(storage)
  const phone = new Phone(await context.newPage(), context)
  await tapLikePeople(phone.page)
  for (const [index, entry] of entries.entries()) {
    await phone.page.goto(new URL(`/manifest.webmanifest?${index}`, entry.address).href)
    await phone.page.evaluate(({ address, state }) => history.replaceState(state, '', address), entry)
  }
  await phone.page.reload()
  return phone
}

for (const start of ['in its tab', 'from its icon'] as const)
  test(`a rectification goes on after the phone has ended the browser behind the camera, ${start}`, async ({
    server,
  }, testInfo) => {
    const storage = testInfo.outputPath('phone')
    const fromIcon = async () => startPhone(await launchBrowser(storage), { server, fresh: true })
    let sgy = await startPhone(await launchBrowser(storage), { server })
    await sgy.logIn('sgy', { stored: { guideShowFlag: 'true' } })
    const entries = [await entryOf(sgy)]
    await sgy.front.locator('.todo', { hasText: '待整改' }).first().tap()
    await sgy.stands('issueDetail')
    entries.push(await entryOf(sgy))
    await sgy.tap('完成整改')
    await sgy.stands('issueRectification')
    await sgy.front.locator('textarea').fill('已修补')
    entries.push(await entryOf(sgy))
    await cutPower(sgy.page)

    sgy = await (start === 'in its tab' ? restoreTab(storage, entries) : fromIcon())
    await sgy.stands('issueRectification')
    await expect(sgy.front.locator('textarea')).toHaveValue('已修补')
    await sgy.addPhoto({ camera: true })
    await sgy.tap(/^提交$/)
    await sgy.stands('todoList')
    const finished = server.arrived.filter(({ path }) => path === 'bugs/fixfinish')
    expect(finished).toMatchObject([{ body: { desc: '已修补', bugid: expect.stringMatching(/^B/) } }])
    await cutPower(sgy.page)

    // What is done doesn't come back, not even with the entry that it has left.
    sgy = await (start === 'in its tab' ? restoreTab(storage, entries) : fromIcon())
    await sgy.stands('todoList')
    expect(sgy.failures).toEqual([])
    await sgy.context.close()
  })

test('a form into which nothing was entered comes back for an hour', async ({ server }, testInfo) => {
  const storage = testInfo.outputPath('phone')
  let sgy = await startPhone(await launchBrowser(storage), { server })
  await sgy.logIn('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.front.locator('.todo', { hasText: '待整改' }).first().tap()
  await sgy.tap('完成整改')
  await sgy.stands('issueRectification')
  for (const [minutes, front] of [
    [50, 'issueRectification'],
    [120, 'todoList'],
  ] as const) {
    await sgy.rest()
    await cutPower(sgy.page)
    const context = await launchBrowser(storage)
    await context.addInitScript(`{ const now = Date.now; Date.now = () => now() + ${minutes * 60_000} }`)
    sgy = await startPhone(context, { server, fresh: true })
    await sgy.stands(front)
  }
  await sgy.context.close()
})

test('a form doesn’t come back while its work waits, nor after it has gone out from there', async ({
  server,
}, testInfo) => {
  const storage = testInfo.outputPath('phone')
  let sgy = await startPhone(await launchBrowser(storage), { server })
  await sgy.logIn('sgy', { stored: { guideShowFlag: 'true' } })
  for (const goesOut of [false, true]) {
    await sgy.front.locator('.todo', { hasText: '待整改' }).nth(Number(goesOut)).tap()
    await sgy.tap('完成整改')
    await sgy.front.locator('textarea').fill('已修补')
    await sgy.addPhoto()
    server.faults.order({ address: 'fixfinish', cut: true, times: 1 })
    await sgy.tap(/^提交$/)
    await sgy.stands('waitList')
    if (goesOut) {
      await sgy.tap('提交全部')
      await sgy.tap(/^确认$/)
      await sgy.sees('您还没有待提交的问题哦')
    }
    await cutPower(sgy.page)
    sgy = await startPhone(await launchBrowser(storage), { server, fresh: true })
    await sgy.stands('todoList')
  }
  await sgy.context.close()
})

test('back leads from a window that came back to the main one, also when something was opened from there', async ({
  server,
}, testInfo) => {
  const storage = testInfo.outputPath('phone')
  let gcs = await startPhone(await launchBrowser(storage), { server })
  await gcs.logIn('gcs')
  await gcs.tap('我的')
  await gcs.stands('personalCenter')
  const entries = [await entryOf(gcs)]
  for (const [row, window] of [
    ['关于栎工', 'aboutKestrin'],
    ['关于版本', 'aboutVersion'],
  ] as const) {
    await gcs.tap(row)
    await gcs.stands(window)
    entries.push(await entryOf(gcs))
  }
  await cutPower(gcs.page)

  gcs = await restoreTab(storage, entries)
  await gcs.stands('aboutVersion')
  await gcs.page.goBack()
  await gcs.stands('personalCenter')
  await gcs.tap('关于栎工')
  await gcs.stands('aboutKestrin')
  await gcs.page.goBack()
  await gcs.stands('personalCenter')
  await gcs.context.close()
})
