// Behind the camera phones end the whole browser, and the session storage with it. A tab comes back with its history; an
// installed app starts at its start address.

import { rmSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { cutPower, expect, launchBrowser, Phone, startPhone, test } from './phone'

/** Chromium notes its tabs this late. */
const noted = 3500

async function endBrowser(page: Page, storage: string): Promise<void> {
  await page.waitForTimeout(noted)
  await cutPower(page)
  rmSync(`${storage}/Default/Session Storage`, { recursive: true, force: true })
}

/** The tab as the browser brings it back. */
async function restoreTab(storage: string, address: string): Promise<Phone> {
  const context = await launchBrowser(storage, {
    args: ['--restore-last-session', '--hide-crash-restore-bubble'],
    ignoreDefaultArgs: ['about:blank'],
  })
  const restored = () => context.pages().find(page => page.url().startsWith(address))
  // A tab is only loaded once somebody looks at it.
  await expect(async () => {
    for (const page of context.pages()) await page.bringToFront()
    expect(restored()).toBeDefined()
  }).toPass()
  return new Phone(restored()!, context)
}

for (const start of ['in its tab', 'from its icon'] as const)
  test(`a rectification goes on after the phone has ended the browser behind the camera, ${start}`, async ({
    server,
  }, testInfo) => {
    const storage = testInfo.outputPath('phone')
    let sgy = await startPhone(await launchBrowser(storage), { server })
    await sgy.logIn('sgy', { stored: { guideShowFlag: 'true' } })
    await sgy.front.locator('.todo', { hasText: '待整改' }).first().tap()
    await sgy.tap('完成整改')
    await sgy.stands('issueRectification')
    await sgy.front.locator('textarea').fill('已修补')
    await endBrowser(sgy.page, storage)

    const open = async () =>
      start === 'in its tab'
        ? restoreTab(storage, server.url)
        : startPhone(await launchBrowser(storage), { server, fresh: true })
    sgy = await open()
    await sgy.stands('issueRectification')
    await expect(sgy.front.locator('textarea')).toHaveValue('已修补')
    await sgy.addPhoto({ camera: true })
    await sgy.tap(/^提交$/)
    await sgy.stands('todoList')
    const finished = server.arrived.filter(({ path }) => path === 'bugs/fixfinish')
    expect(finished).toHaveLength(1)
    expect(finished[0]!.body).toMatchObject({ desc: '已修补', bugid: expect.stringMatching(/^B/) })

    // What is done doesn't come back.
    await endBrowser(sgy.page, storage)
    sgy = await open()
    await sgy.stands('todoList')
    expect(sgy.failures).toEqual([])
    await sgy.context.close()
  })

test('back leads from a form that came back to the main window, and out of the app', async ({ server }, testInfo) => {
  const storage = testInfo.outputPath('phone')
  let gcs = await startPhone(await launchBrowser(storage), { server })
  await gcs.logIn('gcs')
  await gcs.tap('我的')
  await gcs.tap('关于栎工')
  await gcs.tap('关于版本')
  await gcs.stands('aboutVersion')
  await endBrowser(gcs.page, storage)

  gcs = await restoreTab(storage, server.url)
  await gcs.stands('aboutVersion')
  await gcs.page.goBack()
  await gcs.stands('personalCenter')
  await gcs.tap('关于栎工')
  await gcs.stands('aboutKestrin')
  await gcs.page.goBack()
  await gcs.stands('personalCenter')
  await gcs.context.close()
})
