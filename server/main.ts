// `npm start`: the built app and the sample server on one port.

import { fileURLToPath } from 'node:url'
import { createServer } from './createServer'
import { samplePassword } from './people'

/**
 * Starts the server and prints how to log in. An empty PORT counts as unset and gives 8080.
 */
const port = Number(process.env.PORT || 8080)
const app = fileURLToPath(new URL('../dist', import.meta.url))

/**
 * Only a taken port ends with a hint and exit code 1; other errors are thrown on.
 */
const { url } = await createServer({ port, host: process.env.HOST ?? '0.0.0.0', app }).catch(error => {
  if (error.code !== 'EADDRINUSE') throw error
  console.error(`Port ${port} is taken. Choose another one: PORT=${port + 1} npm start`)
  process.exit(1)
})
// ADDRESS replaces only the printed address; it isn't handed to `createServer`.
console.log(`
  Kestrin runs at ${process.env.ADDRESS ?? url}

  Log in as gcs (owner engineer), sgy (contractor), jly (supervisor) or jt (headquarters).
  The password is ${samplePassword}.
`)
