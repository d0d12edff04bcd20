declare module './store' {
  interface StoredTexts {
    /** "true" once the work bench has pointed out where to evaluate the app. */
    guideShowFlag: 'true'
    /** The day whose meetings the safety management shows; empty for all. */
    managementDate: string
  }
}

export {}
