/** Phones of the other kind run iOS. */
export const isAndroid = /Android/.test(navigator.userAgent)
