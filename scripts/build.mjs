// Builds the app into `dist` when a source is newer than the last build.

import { existsSync, rmSync, statSync, utimesSync } from 'node:fs'
import { join } from 'node:path'
import { filesIn } from './files.mjs'
import { root, runTool } from './run.mjs'

const sources = [
  'src',
  'public',
  'index.html',
  'vite.config.ts',
  'scripts/heldVersion.ts',
  'scripts/joinedFiles.ts',
  'scripts/preloadApp.ts',
  'package-lock.json',
  '.env',
  '.env.local',
]
const page = join(root, 'dist/index.html')
const hour = 3600_000

export async function buildApp() {
  const started = Date.now()
  if (existsSync(page) && newest(sources) <= statSync(page).mtimeMs) return { status: 0, output: '' }
  console.log('Building the app ...')
  // Files of the last build stay for a while: pages that are open still ask for them.
  const result = await runTool('vite', ['build', '--emptyOutDir', 'false', '--logLevel', 'warn'])
  if (result.output.includes('another Vite build')) {
    await new Promise(resolve => setTimeout(resolve, 1000))
    return buildApp()
  }
  if (result.status !== 0) return result
  removeOlder(join(root, 'dist/assets'), started - hour)
  // What was saved while the build ran counts as newer.
  utimesSync(page, new Date(started), new Date(started))
  return result
}

function newest(paths) {
  return Math.max(
    ...paths
      .map(path => join(root, path))
      .filter(path => existsSync(path))
      .flatMap(path => (statSync(path).isDirectory() ? filesIn(path) : [path]))
      .map(path => statSync(path).mtimeMs),
  )
}

function removeOlder(folder, time) {
  for (const path of filesIn(folder)) if (statSync(path).mtimeMs < time) rmSync(path)
}
