// node scripts/icons.mjs: draws the app's icons anew, from the mark of the login page and the accent colour.

import { chromium } from '@playwright/test'
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { findChromium } from './chromium.mjs'
import { root } from './run.mjs'

const accent = /--accent: (#\w+)/.exec(read('src/theme.css'))[1]
const mark = /<svg[^]+<\/svg>/
  .exec(read('src/startup/KestrinMark.vue'))[0]
  .replace(/ (width="84" height="84"|role="img"|aria-label="[^"]*")/g, '')
  .replaceAll('var(--accent)', accent)
  .replace('<svg', '<svg xmlns="http://www.w3.org/2000/svg"')

// Phones cut some icons to a shape of their own, so there the colour reaches the edge.
const toTheEdge = mark.replace(' rx="22"', '')

writeFileSync(join(root, 'public/icons/kestrin.svg'), `${mark}\n`)
const browser = await chromium.launch({ executablePath: findChromium() })
await draw('kestrin-180', toTheEdge, 180)
await draw('kestrin-192', mark, 192)
await draw('kestrin-512', mark, 512)
await draw('kestrin-maskable', toTheEdge, 512)
await browser.close()

async function draw(name, drawing, size) {
  const page = await browser.newPage({ viewport: { width: size, height: size } })
  await page.setContent(`<style>body { margin: 0 } svg { display: block; width: 100vw }</style>${drawing}`)
  await page.screenshot({ path: join(root, `public/icons/${name}.png`), omitBackground: true })
  await page.close()
}

function read(path) {
  return readFileSync(join(root, path), 'utf8')
}
