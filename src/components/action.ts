/** What an `ActionForm` shows and asks for, from top to bottom, with the texts as they are on screen. */
export interface Action {
  title: string
  /** On the button. */
  submit: string
  rows?: ActionRow[]
  /** Name of the rating. */
  stars?: string
  text?: {
    name: string
    note?: string
    hint: string
    optional?: boolean
    /** The most characters that it takes: 50 unless it says otherwise. */
    limit?: number
  }
  photos?: {
    name: string
    note?: string
    optional?: boolean
    /** 3 unless it says otherwise. */
    max?: number
  }
  /** In their order: the user is told the first that doesn't pass, and nothing is sent. */
  checks: { passes: boolean; otherwise: string }[]
}

/** A row that tells something, or one whose value is chosen elsewhere. */
export interface ActionRow {
  name: string
  value?: string
  /** Stands there while there is no value. */
  hint?: string
  required?: boolean
  choose?: () => void
}
