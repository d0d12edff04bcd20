// `npm run bench`: measures the built app on a slow phone. `npm run bench -- windows` runs one measurement.

import { join } from 'node:path'
import { installPackages } from './packages.mjs'
import { root } from './run.mjs'

installPackages()
installPackages(join(root, 'bench'))
const { installChromium } = await import('./chromium.mjs')
installChromium()
const { buildApp } = await import('./build.mjs')
const { status, output } = await buildApp()
if (status !== 0) {
  console.error(output)
  process.exit(status)
}

const { register } = await import('tsx/esm/api')
register()
const { measure } = await import('../bench/measure.ts')
await measure(process.argv.slice(2))
