/**
 * Phones take over a megabyte and more at once. Nothing tells how much of that has reached the network, which may need minutes
 * for it.
 */
const patience = 300_000

/** Does what `fetch` does, which can't tell that a part has gone out. */
export async function sendInParts(
  url: string,
  { headers, body, signal }: RequestInit,
  hasGone: (silence: number) => void,
): Promise<Response> {
  const request = new XMLHttpRequest()
  await new Promise((resolve, reject) => {
    request.open('POST', url)
    request.responseType = 'blob'
    for (const [name, value] of new Headers(headers)) request.setRequestHeader(name, value)
    request.upload.onprogress = () => hasGone(patience)
    request.onload = resolve
    request.onerror = request.onabort = () => reject(new TypeError('No answer'))
    signal?.addEventListener('abort', () => request.abort())
    request.send(body as FormData)
  })
  const { status, response } = request
  return new Response(response, { status, headers: { Date: request.getResponseHeader('Date') ?? '' } })
}
