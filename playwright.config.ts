import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// Phones and servers of the app stand on one clock. It is morning there, since deadlines of today pass at midnight.
const hours = ((44 - new Date().getUTCHours()) % 24) - 12
const timezoneId = (process.env.TEST_ZONE ??= `Etc/GMT${hours > 0 ? '-' : '+'}${Math.abs(hours)}`)
process.env.TZ = timezoneId

// Several runs at a time don't clear each other's results away.
process.env.TEST_RUN ??= String(process.pid)

export default defineConfig({
  testDir: 'tests',
  outputDir: `test-results/${process.env.TEST_RUN}`,
  globalSetup: './tests/build.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: '75%',
  // Machines that check are busy ones.
  retries: process.env.CI ? 1 : 0,
  // Each step ends by itself much earlier.
  timeout: 300_000,
  expect: { timeout: 15_000 },
  reporter: [[process.env.CI ? 'dot' : 'list']],
  use: {
    actionTimeout: 30_000,
    // Machines without a graphics card would spend half of their time on imitating one.
    launchOptions: { executablePath: findChromium(), args: ['--disable-gpu', '--disable-software-rasterizer'] },
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId,
    // Pictures of every moment would take a third of the time; traces show the pages anyway.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
})
