/** The date that a delay application asks for: its text ends in it, and the reason before may hold brackets, too. */
export function wishedDate(application = ''): string | undefined {
  return [...application.matchAll(/【(\d{4}-\d{2}-\d{2})】/g)].at(-1)?.[1]
}
