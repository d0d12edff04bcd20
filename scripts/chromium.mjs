// The browser for the flows: the setting CHROMIUM, else one on the PATH, else the one that Playwright downloaded.

import { chromium } from '@playwright/test'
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
    const quietly = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }
    run('apt-get', ['update', '-qq'], quietly)
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium'], quietly)
  } else run('npx', ['--no-install', 'playwright', 'install', 'chromium'])
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}
