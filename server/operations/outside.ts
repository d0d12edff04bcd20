// Pictures and packages of the hosts that the setting VITE_OUTSIDE_HOSTS names, through the app's own address. Nothing
// else can be reached through here.

import { Readable } from 'node:stream'
import { pipeline } from 'node:stream/promises'
import type { ReadableStream } from 'node:stream/web'
import { foreign, type Operations, type Routes } from '../operation'

export default {} satisfies Operations

export const routes: Routes = {
  '/outside/': async (request, response, { settings }, url) => {
    const [, host = '', path = ''] = /^\/outside\/([^/]+)(.*)$/.exec(url.pathname) ?? []
    if (request.method !== 'GET' || !settings.outsideHosts.includes(host)) return void response.writeHead(403).end()

    // A host that names a port is one for trying things out, and speaks plain http.
    const address = `${host.includes(':') ? 'http' : 'https'}://${host}${path}${url.search}`
    const answer = await fetch(address, { redirect: 'error' }).catch(() => undefined)
    if (!answer?.body) return void response.writeHead(502).end()
    response.writeHead(answer.status, { ...foreign, ...passedOn(answer.headers) })
    await pipeline(Readable.fromWeb(answer.body as ReadableStream), response).catch(() => response.destroy())
  },
}

function passedOn(headers: Headers): Record<string, string> {
  const names = headers.has('Content-Encoding') ? ['Content-Type'] : ['Content-Type', 'Content-Length']
  return Object.fromEntries(names.filter(name => headers.has(name)).map(name => [name, headers.get(name)!]))
}
