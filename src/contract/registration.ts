// Registration of partners' people: what other windows hand to its pages.

declare module './store' {
  interface StoredTexts {
    /** The application that `registrationDetailPage` shows. */
    registerApproveId_two: string
    /** The application that `changeApproval` shows. */
    registerApproveId: string
  }
}

export {}
