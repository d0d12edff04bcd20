// Where companies can be tapped on the map of their region.

import type { CompanyPlace } from '@/contract/reports'
import { numberOf } from './figures'

/** About as large as a finger and a name need, in percent of the map. */
const usual = { width: 26, height: 16 }

/** Each target begins at its point, and ends before its neighbours begin. */
export function targetsOf(companies: readonly CompanyPlace[]) {
  return companies.map(company => {
    const room = { width: 100 - numberOf(company.coordinatesX), height: 100 - numberOf(company.coordinatesY) }
    for (const other of companies) {
      const right = numberOf(other.coordinatesX) - numberOf(company.coordinatesX)
      const down = numberOf(other.coordinatesY) - numberOf(company.coordinatesY)
      // Of two that are close, the one on the left or above gives way.
      if (right > 0 && right >= Math.abs(down) && Math.abs(down) < usual.height)
        room.width = Math.min(room.width, right)
      if (down > Math.abs(right) && Math.abs(right) < usual.width) room.height = Math.min(room.height, down)
    }
    return {
      company,
      place: {
        left: `${numberOf(company.coordinatesX)}%`,
        top: `${numberOf(company.coordinatesY)}%`,
        maxWidth: `${room.width}%`,
        maxHeight: `${room.height}%`,
      },
    }
  })
}
