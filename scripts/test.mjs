// `npm test`: installs what is missing, then checks everything. The first step that fails ends it.

import { stripVTControlCharacters } from 'node:util'
import { installPackages } from './packages.mjs'
import { runTool } from './run.mjs'

installPackages()
const { installChromium } = await import('./chromium.mjs')
installChromium()
const { buildApp } = await import('./build.mjs')

const total = { passed: 0, failed: 0 }

await Promise.all([
  step('Build', buildApp()),
  step('Types', runTool('vue-tsc', ['--noEmit', '-p', 'tsconfig.json'])),
  step('Lint', runTool('eslint', ['.', '--max-warnings', '0'])),
  step('Unit tests', runTool('vitest', ['run', '--reporter=dot']), /^ *Tests .*$/m),
])
console.log('Flows in the browser:')
await step('Flows', runTool('playwright', ['test'], { live: true }), /^ +\d+ (failed|flaky|passed)[^]*$/m)
end(0)

/** @param summary where a test tool says how many tests passed and failed */
async function step(name, running, summary) {
  const started = Date.now()
  const { status, output } = await running
  const counts = summary && countTests(summary.exec(stripVTControlCharacters(output))?.[0] ?? '')
  total.passed += counts?.passed ?? 0
  total.failed += counts?.failed ?? 0
  const good = status === 0 && counts?.passed !== 0
  const seconds = Math.round((Date.now() - started) / 1000)
  console.log(`${good ? '✓' : '✗'} ${name}${counts ? `: ${counts.passed} passed` : ''} (${seconds} s)`)
  if (good) return
  if (name !== 'Flows') console.log(output)
  total.failed ||= 1
  end(status || 1)
}

function countTests(text) {
  const number = kind => Number(new RegExp(`(\\d+) ${kind}`).exec(text)?.[1] ?? 0)
  return { passed: number('passed') + number('flaky'), failed: number('failed') }
}

function end(status) {
  console.log(`\n${total.passed} passed, ${total.failed} failed`)
  process.exit(status)
}
