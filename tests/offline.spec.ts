import { cp, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { createServer } from '../server/createServer'
import { builtApp, expect, test } from './phone'

test('the app starts without a network, and opens pages that were never open before', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.goOffline()
  await gcs.reload()
  await gcs.stands('todoList')
  await gcs.open('systemLanguage')
  await gcs.sees('简体中文')
})

test('a new version waits for the next start, and the running one stays whole', async ({ phone }, testInfo) => {
  const app = testInfo.outputPath('app')
  await cp(builtApp, app, { recursive: true })
  const server = await createServer({ app })
  const gcs = await phone('gcs', { server })
  const build = gcs.page.locator('meta[name=build]')
  await gcs.install()
  const running = await build.getAttribute('content')

  await release(app, running!, 'next')
  await gcs.page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready
    await registration.update()
    while (!registration.waiting) await new Promise(resolve => setTimeout(resolve, 20))
  })
  await gcs.reload()
  await gcs.open('systemLanguage')
  await gcs.sees('简体中文')
  await expect(build).toHaveAttribute('content', running!)

  await gcs.page.goto('about:blank')
  await expect(async () => {
    await gcs.page.goto(server.url)
    await expect(build).toHaveAttribute('content', 'next', { timeout: 100 })
  }).toPass()
  await server.close()
})

test('a first start whose scripts or styles break off goes on by itself once the network is better', async ({
  phone,
  server,
}) => {
  for (const address of ['assets/start-', '.css']) {
    server.faults.order({ address, cut: true, times: 3 })
    const { page } = await phone()
    await expect(page.locator('[data-window=login]')).toHaveCSS('position', 'absolute')
  }
})

test('an installation that breaks off goes on while the app is open', async ({ phone, server }) => {
  const gcs = await phone('gcs')
  await gcs.page.clock.install()
  server.faults.order({ address: 'manifest.webmanifest', cut: true })
  await gcs.page.evaluate(async () => {
    const install = Reflect.get(window, 'install')
    Reflect.deleteProperty(window, 'install')
    await install()
    while (await navigator.serviceWorker.getRegistration());
  })
  server.faults.clear()
  await gcs.page.clock.fastForward(30_000)
  await gcs.page.waitForFunction(() => Reflect.has(window, 'install'))
  await gcs.install()
})

/** Puts a version in place of the one on the server, in which a page of it is gone. */
async function release(app: string, running: string, next: string): Promise<void> {
  const gone = (await readdir(join(app, 'assets'))).filter(name => name.startsWith('systemLanguage'))
  for (const name of gone) await rm(join(app, 'assets', name))
  for (const file of ['index.html', 'serviceWorker.js'].map(name => join(app, name))) {
    const text = (await readFile(file, 'utf8')).replaceAll(running, next)
    await writeFile(
      file,
      gone.reduce((rest, name) => rest.replace(`"assets/${name}",`, ''), text),
    )
  }
}
