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
