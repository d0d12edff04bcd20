// Runs the tools of this project, wherever the command was called from.

import { spawn, spawnSync } from 'node:child_process'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Runs a command in front of the user; a failure ends the whole command with its exit code. */
export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...shell, ...options })
  if (error) console.error(`${command}: ${error.message}`)
  if (status !== 0) process.exit(status ?? 1)
}

/** Runs a tool of node_modules; gives its exit code and what it said, and passes that on at once where `live` is set. */
export function runTool(tool, args, { live = false } = {}) {
  return new Promise(resolve => {
    const started = spawn(join(root, 'node_modules/.bin', tool), args, { cwd: root, ...shell })
    const stop = () => started.kill()
    process.on('exit', stop)
    let output = ''
    for (const stream of [started.stdout, started.stderr])
      stream.setEncoding('utf8').on('data', text => {
        output += text
        if (live) process.stdout.write(text)
      })
    started.on('error', error => resolve({ status: 1, output: error.message }))
    started.on('close', status => {
      process.off('exit', stop)
      resolve({ status: status ?? 1, output })
    })
  })
}

/** On Windows the tools are scripts, which only a shell can start. */
const shell = { shell: process.platform === 'win32' }
