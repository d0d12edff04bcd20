import { expect, test } from 'vitest'
import { isIdentityNumber, isMobile, isPassword, isPersonName } from './personRules'

test.each<[(text: string) => boolean, string[], string[]]>([
  [
    isPassword,
    ['Site_2022', 'Ab3-*+Ab3-*+Ab3-'],
    [
      'Site 2022',
      'Site@2022',
      'Site（2022',
      'Site2022|',
      'site2022',
      'SITE2022',
      'SiteSite',
      'Site202',
      'Ab3-*+Ab3-*+Ab3-A',
    ],
  ],
  [isPersonName, ['李山', '欧阳山青木林'], ['李', '欧阳山青木林森', '李山 ', '李S', '李·山']],
  [
    isMobile,
    ['13800001001', '013800001001', '11800001001'],
    ['10800001001', '1380000100', '+8613800001001', ' 13800001001'],
  ],
  [
    isIdentityNumber,
    ['A1234567', '110101900000123', '110101199003071234', '11010119900307123x'],
    ['A12345678', '110101901300123', '110101901232123', '010101199003071234', '1101011990030712x4'],
  ],
])('%o', (rule, good, bad) => {
  expect(good.filter(text => !rule(text))).toEqual([])
  expect(bad.filter(rule)).toEqual([])
})
