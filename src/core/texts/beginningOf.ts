/** What shows of a long text before it is opened; nothing of one that isn't long. */
export function beginningOf(content?: string | null): string | undefined {
  return content && content.length > 100 ? `${content.slice(0, 101)}…` : undefined
}
