// Marks on the drawings of places, and how windows hand them to each other.
//
// The drawing window takes the place from the keys `roomId`, `roomdesc`, `md5Str` and `newRoomType`, and the earlier
// marks from `thermalRegion` or `locationpoint`; its query names the `work` that marks belong to. It answers true when the
// user has gone on with new marks; before that it changes nothing that a form relies on:
//
//   const marked = await win.ask('pointQuestion_bak', { window: 'pointQuestion' })

/**
 * A marked spot: x and y in the picture, then the picture's width and height on the screen where it was marked. On any
 * other screen it lies at the same share of width and height. New marks also carry their number.
 */
export type PointRecord = [x: number, y: number, width: number, height: number, number?: string]

/** The wall or zone of a zoned drawing in which a mark lies. */
export interface MarkedRegion {
  /** The zone; of a wall, the zone that it belongs to. */
  precinctsid: string
  precinctsname: string
  /** "1" the mark is on a wall, "2" in a zone. */
  type: '1' | '2'
  /** The wall, or the ceiling or floor slab that the user chose for the mark; empty for none. */
  hotid: string
  hotname: string
  location: PointRecord
  /** The older windows know a mark only by its place in the list. */
  pointid?: string
  index?: number
}

/** The same of a recorded problem, as the server keeps it. */
export interface RecordedRegion {
  precinctsid: string
  thermalId: string
  thermalName: string
  location: PointRecord
}

declare module './pages' {
  interface PageKeys {
    /** The drawing of a place; a place that was chosen just now stands in the store already. */
    pointQuestion_bak: [
      'roomId'?,
      'roomdesc'?,
      'md5Str'?,
      'newRoomType'?,
      'thermalRegion'?,
      'locationpoint'?,
      'fromDetail'?,
      'currentProId'?,
    ]
  }

  interface PageAnswers {
    /** True when the user has gone on with new marks. */
    pointQuestion_bak: boolean
  }
}

declare module './store' {
  interface StoredTexts {
    /** The zoned drawing that `thermalRegion` belongs to. */
    curApartmentId: string
    /** "1" opens the drawing window to look only. */
    fromDetail: '1' | ''
    /** The row of the older queue that holds the problem in hand. */
    question_id: string
    /** Kind of place: "0" room, "1" basement, "2" pile, "3" landscape area, "4" other, "5" site plan. */
    searchFlag: string
    /** The first category level that the older category picker remembers. */
    'questionList.firstTypeFlag': string
    'questionList.firstTypeName': string
  }

  interface StoredRecords {
    /** The marks of a new problem that lie in zones or on walls. */
    thermalRegion: (MarkedRegion | RecordedRegion)[]
    /** The marks of a new problem on a drawing without zones, or outside all of them. */
    locationpoint: PointRecord[]
  }
}

declare module './channels' {
  interface Channels {
    /** A picture of the drawing with the marks of a new problem, as a data address; empty when there is none. */
    convertToImageHuxingtu: string
    /** The older location pickers build the description of the place anew. */
    initSearchRoom: ''
  }
}
