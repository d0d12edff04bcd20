import { expect, test } from 'vitest'
import { readUserAgent } from './device'

test.each([
  ['Linux; Android 13; SM-S901E Build/TP1A.220624.014; wv', 'SM-S901E', 'Android 13'],
  ['iPhone; CPU iPhone OS 17_5_1 like Mac OS X', 'iPhone', 'OS 17.5.1'],
  ['iPhone10,2; CPU iPhone OS 16_7 like Mac OS X', 'iPhone10,2(iPhone 8 Plus)', 'OS 16.7'],
  ['X11; Linux x86_64', 'X11', 'Linux x86_64'],
])('a phone that says "%s"', (text, model, system) => {
  expect(readUserAgent(`Mozilla/5.0 (${text}) AppleWebKit/537.36 (KHTML, like Gecko)`)).toEqual({ model, system })
})
