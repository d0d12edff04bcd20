/** A place or a category as people read it: "1#楼>>7层" and "1#楼>" have levels without a name. */
export function withoutEmptyLevels(path?: string | number | null): string {
  const text = String(path ?? '')
  // Here a name has brackets: "1#楼<东>".
  if (text.includes('<')) return text
  return text.replace(/^\s*(>\s*)+|(\s*>)+\s*$/g, '').replace(/>(\s*>)+/g, '>')
}
