import { existsSync, statSync, utimesSync } from 'node:fs'
import { join } from 'node:path'
import { root, run } from './run.mjs'

/** Installs a folder's packages when they are missing or older than the lock file. */
export function installPackages(folder = root) {
  const installed = join(folder, 'node_modules/.package-lock.json')
  const wanted = join(folder, 'package-lock.json')
  if (!existsSync(wanted)) return
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(wanted).mtimeMs) return
  console.log('Installing packages ...')
  run('npm', [existsSync(installed) ? 'install' : 'ci', '--no-progress', '--loglevel=error'], { cwd: folder })
  utimesSync(installed, new Date(), new Date())
}
