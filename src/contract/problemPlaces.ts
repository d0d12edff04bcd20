// The places that problem lists can be narrowed to: a tree of those in which a project has problems of one family, as
// `/bugs/location.do` sends it.

export interface ProblemStage {
  id: string
  itemname: string
  pifloorlist?: ProblemBuilding[]
  pipilelist?: ProblemSpot[]
  pibaseinfolist?: ProblemSpot[]
  piseaarealist?: ProblemSpot[]
  piphotolist?: ProblemSpot[]
  otherslist?: ProblemSpot[]
}

interface ProblemBuilding {
  id: string
  floorname: string
  piunitlist?: { id: string; unitname: string; roomslist?: ProblemRoom[] }[]
}

interface ProblemRoom {
  id: string
  roomnumber: string
  /** "1" where it stands back behind the others. */
  flag?: string
}

/** A place around the buildings; each kind has its name in a field of its own. */
export interface ProblemSpot {
  id: string
  pilename?: string
  /** Of basements and landscape areas. */
  areaname?: string
  /** Of site plans. */
  photoName?: string
  /** Of other places, which are known by the problem that lies there. */
  bugdesc?: string
}

/** A room has a number in place of a name. */
export type NamedPlace = ProblemSpot & Partial<ProblemRoom>

/** What a problem list sends as `climate` to be narrowed to one place. */
export interface Climate {
  /** "10" rooms, "20" piles, "30" basements, "40" landscape areas, "50" site plans, "60" other places. */
  type: string
  /** The stage. */
  projectitemid: string
  /** The building; "-1" around the buildings. */
  projectitemfloor: string
  projectitemunit: string
  /** JSON of a list of places. In the message of the place search the id alone. */
  rooms: string
}

declare module './store' {
  interface StoredRecords {
    /** What the place search looks through: all stages, or in the older lists the places of one kind. */
    roomsInfo: ProblemStage[] | NamedPlace[]
  }
}

declare module './channels' {
  interface Channels {
    /** JSON of the place that was found for the problem list. */
    refreshClimate: string
  }
}
