// What people may enter about themselves, wherever they do.

/**
 * 8 to 16 characters with a digit, a small and a capital letter. The login removes white space, so whoever had some in
 * their password would never get in.
 */
export function isPassword(text: string): boolean {
  return [/^[^\s^.<>%&',;=?$":#@!~[\]{}()（）\\/`|]{8,16}$/, /\d/, /[a-z]/, /[A-Z]/].every(rule => rule.test(text))
}

export function isPersonName(text: string): boolean {
  return /^[\u4e00-\u9fa5]{2,6}$/.test(text)
}

export function isMobile(text: string): boolean {
  return /^0?1[1-9]\d{9}$/.test(text)
}

/** The older forms know fewer numbers. */
export function isOlderMobile(text: string): boolean {
  return /^0?1[34578]\d{9}$/.test(text)
}

/** Documents from elsewhere have 8 characters. */
export function isIdentityNumber(text: string): boolean {
  return text.length === 8 || isIdentityCard(text)
}

/** Of people on the mainland, by their former or their present card. */
export function isIdentityCard(text: string): boolean {
  return (
    /^[1-9]\d{7}(0\d|1[0-2])([0-2]\d|3[01])\d{3}$/.test(text) ||
    /^[1-9]\d{5}[1-9]\d{3}(0\d|1[0-2])([0-2]\d|3[01])\d{3}[\dXx]$/.test(text)
  )
}
