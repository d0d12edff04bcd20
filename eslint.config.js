// What no formatter sees: who may import whom, where state lives, and how a screen reaches the world outside.

import js from '@eslint/js'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import { defineConfig, globalIgnores } from 'eslint/config'
import typescript from 'typescript-eslint'
import layers from './scripts/lint/layers.mjs'
import stateInComponents from './scripts/lint/stateInComponents.mjs'

const tests = ['**/*.test.ts', 'tests/**']
const lowerLayers = ['src/{contract,platform,core}/**']

const viaWindow = (name, instead) => ({ name, message: `Screens reach the outside through their window: ${instead}.` })

export default defineConfig(
  globalIgnores(['**/dist/', '**/node_modules/', 'test-results/', 'playwright-report/']),
  js.configs.recommended,
  typescript.configs.recommended,
  vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: typescript.parser }, globals: globals.browser },
  },
  { files: ['**/*.{js,mjs}'], languageOptions: { globals: globals.node } },
  {
    files: ['src/platform/serviceWorker.js'],
    languageOptions: { globals: { ...globals.serviceworker, __BUILD__: 'readonly', __FILES__: 'readonly' } },
  },
  {
    plugins: { kestrin: { rules: { layers, 'state-in-components': stateInComponents } } },
    rules: {
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-console': ['error', { allow: ['debug', 'warn', 'error'] }],
      'prefer-const': ['error', { destructuring: 'all' }],
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', ignoreRestSiblings: true, caughtErrors: 'none' },
      ],
      // Pages are called what the system calls them, `login` for one.
      'vue/multi-word-component-names': 'off',
      'vue/block-lang': ['error', { script: { lang: 'ts' } }],
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
      'vue/component-api-style': ['error', ['script-setup']],
      // A list or a search that a page hands to its parts is theirs to use.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      'vue/no-unused-refs': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector: `CallExpression[callee.name='useRecord'] > ArrowFunctionExpression[params.length=0] Identifier[name='post_default']`,
          message: 'Hand the options of `useRecord` on to the request: they say why there is nothing to show.',
        },
      ],
      'vue/no-restricted-syntax': [
        'error',
        {
          selector: `VAttribute[directive=true][key.name.name='html']:not([value.expression.callee.name='safeHtml'])`,
          message:
            'Formatted text goes into the page through `safeHtml` of core/texts/safeHtml.ts, everything else as text.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: tests,
    rules: {
      'no-undef': 'off',
      'kestrin/layers': 'error',
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['src/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: '^vant$',
              message: 'Import a control by itself, with its style: vant/es/popup, vant/es/popup/style.',
            },
            {
              group: ['vant/**'],
              importNamePattern: '^(show|close)[A-Z]',
              message: 'It draws outside all windows: use win.alert, win.choose, win.openDate or win.toast.',
            },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: [...tests, ...lowerLayers, 'src/*'],
    rules: {
      'kestrin/state-in-components': 'error',
      'no-restricted-globals': [
        'error',
        viaWindow('alert', 'win.alert'),
        viaWindow('confirm', 'win.alert'),
        viaWindow('prompt', 'win.alert'),
        viaWindow('fetch', 'win.post_default'),
        viaWindow('localStorage', 'platform/store'),
        viaWindow('setTimeout', 'win.after or win.wait'),
        viaWindow('setInterval', 'win.every'),
      ],
    },
  },
  { files: ['scripts/**', 'server/**', 'bench/**'], rules: { 'no-console': 'off' } },
)
