// `npm run dev`: the app as it is in the sources, shown anew at every save, with a sample server behind it.

import { spawn } from 'node:child_process'
import { createServer as createProbe } from 'node:net'
import { installPackages } from './packages.mjs'
import { root } from './run.mjs'

installPackages()
const port = Number(process.env.PORT || 8080)
const samplePort = await findFreePort()

process.env.SAMPLE_SERVER = `http://127.0.0.1:${samplePort}`
const { createServer } = await import('vite')
const vite = await createServer({ root, server: { port, host: process.env.HOST ?? true }, clearScreen: false })
await vite.listen()

const address = vite.resolvedUrls?.local[0]
const sampleServer = spawn('npx', ['--no-install', 'tsx', 'watch', '--clear-screen=false', 'server/main.ts'], {
  cwd: root,
  stdio: ['ignore', 'inherit', 'inherit'],
  shell: process.platform === 'win32',
  env: { ...process.env, PORT: String(samplePort), HOST: '127.0.0.1', ADDRESS: address },
})
process.on('exit', () => sampleServer.kill())
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit())

function findFreePort() {
  return new Promise(resolve => {
    const probe = createProbe().listen(0, '127.0.0.1', () => {
      const { port } = probe.address()
      probe.close(() => resolve(port))
    })
  })
}
