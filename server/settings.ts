import { existsSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import type { ServerSettings } from './world'

/** The settings that the app's build shares with its server, from the same files. */
export function readSettings(): ServerSettings {
  for (const name of ['.env.local', '.env']) {
    const file = fileURLToPath(new URL(`../${name}`, import.meta.url))
    if (existsSync(file)) process.loadEnvFile(file)
  }
  const settings = process.env
  const test = settings.VITE_SERVER_ENVIRONMENT === '1'
  return {
    passwordKey: settings.VITE_PASSWORD_KEY ?? '',
    signingKey: (test ? settings.VITE_TEST_SIGNING_KEY : settings.VITE_SIGNING_KEY) ?? '',
    outsideHosts: (settings.VITE_OUTSIDE_HOSTS ?? '').split(/[\s,]+/).filter(Boolean),
    hongKongCompany: settings.VITE_HONG_KONG_COMPANY ?? '',
  }
}
