/**
 * Hands an analytics event to whoever counts them: a native container, or a script of the company's, listens for
 * `kestrin:analytics` on the page's window. Without a listener no event is sent.
 */
export function customEvent(eventId: string, data: string): void {
  dispatchEvent(new CustomEvent('kestrin:analytics', { detail: { eventId, data } }))
}
