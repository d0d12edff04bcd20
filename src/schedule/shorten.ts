/** A name for a title: one of more characters than that is cut. */
export function shorten(name: string, longest: number, kept = longest): string {
  return name.length > longest ? `${name.slice(0, kept)}...` : name
}
