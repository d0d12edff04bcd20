/** How Vue names a component that can't be drawn: in the built app, and while it is developed. */
const whileDrawing = /#runtime-(0|1|15)$|^(setup function|render function|component update)$/

/** @param during what `onErrorCaptured` says of an error, which may also be one of a tap */
export function isWhileDrawing(during: string): boolean {
  return whileDrawing.test(during)
}
