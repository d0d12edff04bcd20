// Starts a browser with the page of `parts/` and storage that outlives it, like the one on a phone.

import type { Page } from '@playwright/test'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { build } from 'vite'
import { launchBrowser } from './phone'

const root = fileURLToPath(new URL('..', import.meta.url))

/** @returns the folder of the built page, for the sample server */
export async function buildParts(): Promise<string> {
  const folder = temporaryFolder('parts')
  await build({
    configFile: false,
    root: join(root, 'tests/parts'),
    envDir: root,
    logLevel: 'error',
    resolve: { alias: { '@': join(root, 'src') } },
    build: { outDir: folder, emptyOutDir: true, assetsInlineLimit: 0, target: 'es2022' },
    worker: { format: 'es' },
  })
  return folder
}

/** A folder that goes with this process. */
export function temporaryFolder(name: string): string {
  const folder = mkdtempSync(join(tmpdir(), `kestrin-${name}-`))
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  return folder
}

/** @param storage a folder that keeps what the browser stores */
export async function startParts(url: string, storage: string): Promise<Page> {
  const context = await launchBrowser(storage)
  const page = context.pages()[0] ?? (await context.newPage())
  await page.goto(url)
  await hasStarted(page)
  return page
}

/** As after the phone has ended the page. */
export async function restartParts(page: Page): Promise<void> {
  await page.reload()
  await hasStarted(page)
}

function hasStarted(page: Page): Promise<unknown> {
  return page.waitForFunction(() => Boolean(window.parts))
}
