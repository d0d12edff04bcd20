import { expect, test } from 'vitest'
import { scaleFor } from './renderPicture'

test.each([
  { what: 'a photo', size: [4000, 3000], made: [2560, 1920] },
  { what: 'a photo as wide as the screen', size: [1800, 4000], made: [1152, 2560] },
  { what: 'a small one', size: [1080, 2400], made: [1080, 2400] },
  { what: 'the screenshot of a long page', size: [1080, 15600], made: [583, 8426] },
])('$what of $size pixels has $made when it is kept', ({ size: [width = 0, height = 0], made }) => {
  const scale = scaleFor(width, height, { longest: 2560 })
  expect([width, height].map(side => Math.round(side * scale))).toEqual(made)
})
