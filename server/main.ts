// `npm start`: the built app and the sample server on one port.

import { fileURLToPath } from 'node:url'
import { createServer } from './createServer'
import { samplePassword } from './people'

const port = Number(process.env.PORT || 8080)
const app = fileURLToPath(new URL('../dist', import.meta.url))

const { url } = await createServer({ port, host: process.env.HOST ?? '0.0.0.0', app })
console.log(`
  Kestrin runs at ${url}

  Log in as gcs (owner engineer), sgy (contractor), jly (supervisor) or jt (headquarters).
  The password is ${samplePassword}.
`)
