/**
 * The parameters in the query of a window, not decoded. The last of several equal names counts, and a value ends at a
 * further "=".
 */
export function readQuery(query: string): Record<string, string | undefined> {
  const parts = query.replace(/^\?/, '').split('&').filter(Boolean)
  return Object.fromEntries(parts.map(part => part.split('=') as [string, string?]))
}
