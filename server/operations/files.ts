// The file server: takes signed uploads and gives the pictures out again, whatever the image service is asked to do with
// them.

import { randomUUID } from 'node:crypto'
import { signKey } from '../../src/core/server/uploadSignature'
import { contentTypeOf, readBody, sendJson } from '../createServer'
import { foreign, type Operations, type Route, type Routes } from '../operation'
import { part } from '../world'

/** The stored pictures by name. */
export const picturesOf = part(() => new Map<string, Buffer>())

const upload: Route = async (request, response, world) => {
  const type = request.headers['content-type'] ?? ''
  const form = await new Response(new Uint8Array(await readBody(request)), {
    headers: { 'Content-Type': type },
  }).formData()
  const fields: Record<string, string> = {}
  const files: [field: string, file: File][] = []
  for (const [name, value] of form) {
    if (typeof value === 'string') fields[name] = value
    else files.push([name, value])
  }
  if (signKey('POST', '/fileInterface/imgUpload', fields, world.settings.signingKey) !== fields.sg?.toLowerCase())
    return sendJson(response, { success: '0', message: '签名错误' })

  const origin = request.headers.origin ?? `http://${request.headers.host}`
  const data = []
  for (const [field, file] of files) {
    const wanted = storedName(fields[`${field}Name`])
    // Phones draw these names, and two may draw the same.
    const name = wanted && !picturesOf(world).has(wanted) ? wanted : `${randomUUID()}.jpg`
    picturesOf(world).set(name, Buffer.from(await file.arrayBuffer()))
    const url = `${origin}/fileInterface/pictures/${name}`
    data.push(fields.withSize === 'true' ? { url, size: file.size } : url)
  }
  sendJson(response, { success: '1', data })
}

const picture: Route = (_request, response, world, url) => {
  const name = decodeURIComponent(url.pathname.split('/').at(-1)!)
  const content = picturesOf(world).get(name)
  // Drawings are read into a canvas, which asks for leave from another origin.
  const headers = { ...foreign, 'Access-Control-Allow-Origin': '*', 'Cache-Control': 'public, max-age=86400' }
  response.writeHead(content ? 200 : 404, { ...headers, 'Content-Type': contentTypeOf(name) })
  response.end(content)
}

function storedName(name?: string): string | undefined {
  return name && /^[\w-]+\.\w+$/.test(name) ? name : undefined
}

export const routes: Routes = { '/fileInterface/imgUpload': upload, '/fileInterface/pictures/': picture }

export default {
  /** Photos that belong together. */
  'bugs/createimage': () => ({ filegourpid: randomUUID() }),
} satisfies Operations
