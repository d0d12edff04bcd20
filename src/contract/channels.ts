// Channels over which windows tell each other news; each carries one text.
// An area adds its own with `declare module './channels' { interface Channels { ... } }`.

export interface Channels {
  /** Texts are applied again; "waterMask" also redraws the watermark. */
  msgId_changeLanguage: '' | 'waterMask'
  /** "login" shows the login window, "bombBox" asks for the boot pop-ups. */
  openNewWinOnRootPage: 'login' | 'bombBox'
  reLogin: string
  refashNums: string
  Notice_message: string
  /** The current project has changed. */
  refashProjectName: string
  /** The older message lists load again. */
  reloadMessages_content: string
  /** Reports, and what they have opened, close: the user goes back to the to-dos, or to the top. */
  doclosepage: string
  close: string
}

export type Channel = keyof Channels
