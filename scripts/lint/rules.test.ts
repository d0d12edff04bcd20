// @vitest-environment node
import { ESLint } from 'eslint'
import { expect, test } from 'vitest'

const eslint = new ESLint({
  overrideConfig: { rules: { 'prefer-const': 'off', '@typescript-eslint/no-unused-vars': 'off' } },
})
const setup = (code: string) => `<script setup lang="ts">\n${code}\n</script>\n<template><i /></template>\n`

test.each([
  ['src/contract/a.ts', `import { ref } from 'vue'`, 'kestrin/layers'],
  ['src/platform/a.ts', `import { t } from '@/core/language'`, 'kestrin/layers'],
  ['src/home/pages.ts', `export default { a: () => import('../startup/login.vue') }`, 'kestrin/layers'],
  ['src/home/a.ts', `export * from '../../server/people'`, 'kestrin/layers'],
  ['src/home/a.ts', `export const chosen = ref(0)`, 'kestrin/state-in-components'],
  ['src/home/a.vue', `<script lang="ts">\nlet chosen = 0\n</script>\n${setup('')}`, 'kestrin/state-in-components'],
  ['src/home/a.vue', setup(`setTimeout(() => {}, 100)`), 'no-restricted-globals'],
  ['src/home/a.vue', setup(`import { Popup } from 'vant'`), 'no-restricted-imports'],
  ['src/home/a.vue', setup(`import { showToast } from 'vant/es/toast'`), 'no-restricted-imports'],
  ['src/home/a.vue', `<template><p v-html="text" /></template>`, 'vue/no-restricted-syntax'],
  ['src/core/a.ts', `export const read = (reply: any) => reply`, '@typescript-eslint/no-explicit-any'],

  ['src/problems/form/a.ts', `import { b } from '../issue/b'\nimport { t } from '@/core/language'`, undefined],
  ['src/home/a.vue', setup(`let chosen = 0\nconst rows = ref([])\nfunction choose() {\n  chosen++\n}`), undefined],
  ['src/home/a.vue', setup(`import { Popup } from 'vant/es/popup'`), undefined],
  ['src/home/a.vue', `<template><p v-html="safeHtml(text)" /></template>`, undefined],
  [
    'src/core/a.ts',
    `let renewal: Promise<void> | undefined\nexport const stop = () => (renewal = undefined)`,
    undefined,
  ],
])('%s: %s', async (filePath, code, rule) => {
  const [result] = await eslint.lintText(code, { filePath })
  expect(result!.messages.map(message => message.ruleId)).toEqual(rule ? [rule] : [])
})
