// The pages of the app, and the stored keys that each is handed when it opens. An area lists its pages in its own file of
// this folder:
//
//   declare module './pages' {
//     interface PageKeys {
//       lentTools: []
//       lentTool: ['lentToolId', 'messageid'?]
//     }
//   }
//
// Then a window opens one like this, and can't forget a key, nor misspell one:
//
//   win.open('lentTool', { handOff: { lentToolId: id } })
//
// A key with "?" may be left as it stands in the store. Keys that go together in one of several ways are written
// `['lentToolId'] | ['savedTool']`. The page reads them with `win.handOff` and `win.handOffText`.

import type { StoredRecords, StoredTexts } from './store'

export interface PageKeys {
  // The main windows.
  todoList: []
  workbench: []
  moment: []
  phoneList: []
  personalCenter: []

  // Every form with photos asks them.
  annotatePhoto: []
  cropPhoto: []

  /** A PDF that was fetched to be read. */
  documentReader: []
}

/** What a page answers (`win.answer`) to the window that has asked it (`win.ask`). */
export interface PageAnswers {
  /** The path of the photo with what was drawn on it, or of the part that was chosen. */
  annotatePhoto: string
  cropPhoto: string
}

export type PageName = keyof PageKeys

/** The keys that some page is handed. */
export type HandedKey = NonNullable<PageKeys[PageName][number]>

/** The pages that open also without any key: what a menu leads to. */
export type PlainPageName = { [Name in PageName]: [] extends PageKeys[Name] ? Name : never }[PageName]

/**
 * What is handed to a page, by key. A name that stands for one of several pages needs the keys of all of them: that is
 * what the functions are for, whose parameters the compiler joins.
 */
export type HandOff<Name extends PageName> = {
  [Page in Name]: (values: ValuesOf<PageKeys[Page]>) => void
}[Name] extends (values: infer All) => void
  ? All
  : never

type Stored = StoredTexts & StoredRecords
type ValuesOf<Keys extends unknown[]> = Keys extends unknown[]
  ? Pick<Stored, Needed<Keys>> & Partial<Pick<Stored, Exclude<HandedKey & Keys[number], Needed<Keys>>>>
  : never
type Needed<Keys> = Keys extends [infer Key extends HandedKey, ...infer Others] ? Key | Needed<Others> : never
