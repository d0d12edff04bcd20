// What the file server answers, and what its watermark is made of.

/** Where a stored picture lies; with its size, when that was asked for. Processing parameters may follow the address. */
export type StoredPhoto = string | { url: string }

export interface UploadReply {
  /** "1" when all pictures are stored. */
  success: string | number
  /** One for each photo, in their order. */
  data: StoredPhoto[]
  /** Why the pictures were refused: in one or the other. */
  message?: string
  desc?: string
}

declare module './store' {
  interface StoredTexts {
    /** The projects that were chosen for a post, in short, as the watermark of its photos names them. */
    rangeListChosedTmp: string
  }
}
