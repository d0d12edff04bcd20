// The browser for the flows: the setting CHROMIUM, else one on the PATH, else the one that Playwright downloaded.

import { chromium } from '@playwright/test'
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { run } from './run.mjs'

const names = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome']

export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  const found = names.flatMap(name => folders.map(folder => join(folder, name))).find(isProgram)
  return found ?? (existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined)
}

/** Installs a browser where there is none: the system's package where we may, else Playwright's own. */
export function installChromium() {
  if (findChromium()) return
  console.log('Installing Chromium ...')
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    apt('update')
    apt('install', '-y', '--no-install-recommends', 'chromium')
  } else run('npx', ['--no-install', 'playwright', 'install', 'chromium'])
}

/** A machine that has just started installs its updates, and locks everybody else out for a minute or more. */
function apt(...args) {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive', LC_ALL: 'C' }
  for (const end = Date.now() + 300_000; ; spawnSync('sleep', ['5'])) {
    const { status, stderr } = spawnSync('apt-get', ['-qq', ...args], { env, encoding: 'utf8' })
    if (status === 0) return
    if (stderr.includes('Could not get lock') && Date.now() < end) continue
    console.error(stderr)
    process.exit(1)
  }
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}
