/** A place as `PlaceRows` shows it. */
export interface PlaceRow {
  id: string
  name: string
  state?: string
  /** The state is no reason to act any more. */
  isDone?: boolean
  /** Percent that was accepted before. */
  progress?: string | number
  button?: string
}

/** What the phone holds of a place waits to be sent; the same button opens it again. */
export const waits = { state: '已保存', isDone: true } satisfies Partial<PlaceRow>
