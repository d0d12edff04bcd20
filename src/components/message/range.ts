// The projects that a message goes to.

export function distinct<T>(values: readonly T[]): T[] {
  return [...new Set(values)]
}

/** As the watermark of the photos names them: "云栖花园,望江台,…" */
export function shortRange(names: readonly string[]): string {
  return names.length > 2 ? `${names.slice(0, 2).join(',')},…` : names.join(',')
}

/** Whether two texts name the same projects, in whatever order. */
export function isSameRange(one: string, other: string): boolean {
  const inOrder = (names: string) => names.split(',').sort().join(',')
  return inOrder(one) === inOrder(other)
}
