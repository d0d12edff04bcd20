// What progress is counted and drawn by. `theme.css` has the colours, `--fill-green` for one; words say what each means.

/** Percent, as the server gives it; nothing is 0. */
export type Rate = number | string | null | undefined

export type Fill =
  | 'blue'
  | 'teal'
  | 'green'
  | 'orange'
  | 'red'
  | 'rust'
  | 'grey'
  | 'light'
  | 'pale'
  | 'peach'
  | 'built'
  | 'unbuilt'
  | 'line'

/** How much of a drawing is filled, in percent: it ends at its ends. */
export function filledBy(rate: Rate): number {
  return Math.min(100, Math.max(0, parseFloat(String(rate)) || 0))
}

/** Whether half of it is done; `HalfLegend` says so. */
export function halfFill(rate: Rate): Fill {
  return filledBy(rate) < 50 ? 'orange' : 'green'
}

/** In percent, as exact as it is: callers round it as their figures are told. Of nothing it is 0. */
export function shareOf(done: Rate, total: Rate): number {
  return Number(total) ? ((Number(done) || 0) * 100) / Number(total) : 0
}
