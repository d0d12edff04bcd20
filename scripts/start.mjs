// `npm start`: installs and builds what is missing, then serves the app with the sample server on one port.

import { installPackages } from './packages.mjs'

installPackages()
const { buildApp } = await import('./build.mjs')
const { status, output } = await buildApp()
if (output) console.log(output)
if (status !== 0) process.exit(status)

const { register } = await import('tsx/esm/api')
register()
await import('../server/main.ts')
