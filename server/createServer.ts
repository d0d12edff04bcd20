// A small server with sample data that speaks the real API. It is there to run, show and test the app: everything is
// in memory, and nothing in it is meant for real data. Each test can start one for itself.

import { readdir, readFile } from 'node:fs/promises'
import { createServer as createHttpServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join, normalize } from 'node:path'
import { Faults, type Fault } from './faults'
import { Refusal, type Fields, type Operations, type Routes } from './operation'
import { readSettings } from './settings'
import { World, type ServerSettings } from './world'

/**
 * `world` and `faults` are the very objects that the request handler works with, so a test can
 * change them between two requests and the next answer follows.
 */
export interface SampleServer {
  /** Without a trailing slash. */
  url: string
  world: World
  faults: Faults
  /** Requests that arrived, by group and path, the latest last. */
  arrived: { path: string; body: Fields }[]
  close: () => Promise<void>
}

interface Options {
  /** 0 takes any free port. */
  port?: number
  host?: string
  /** Folder of the built app; without it the server only speaks the API. */
  app?: string
  /**
   * The clock of both the world and the `Date` header, so that a test can move the two together.
   */
  now?: () => number
  settings?: Partial<ServerSettings>
}

export async function createServer(options: Options = {}): Promise<SampleServer> {
  const { port = 0, host = '127.0.0.1', app, now = Date.now, settings } = options
  const world = new World({ ...readSettings(), ...settings }, now)
  const faults = new Faults()
  // Filled before the operation runs, so a request that is refused or answered with an ordered
  // result is listed too. One that a fault leaves silent (without `lost`), cuts or answers with
  // HTML never gets that far.
  const arrived: SampleServer['arrived'] = []
  const { operations, routes, seeds } = await readOperations()
  // Seeds run once all areas are loaded and before the server listens, so the first request
  // already finds the sample objects.
  for (const seed of seeds) seed(world)

  const server = createHttpServer((request, response) => {
    response.setHeader('Date', new Date(now()).toUTCString())
    // `answer` is async, so whatever it throws, such as a body that is no JSON, ends up here. Once
    // headers are out the status can no longer change, and only the body is ended.
    answer(request, response).catch(error => {
      // The phone has gone meanwhile.
      if (response.destroyed) return
      console.error(error)
      if (!response.headersSent) response.writeHead(500, { 'Content-Type': 'text/html; charset=utf-8' })
      response.end('<h1>500 Internal Server Error</h1>')
    })
  })

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', 'http://sample')
    // Handled before `faults.take`, so that ordering or clearing faults is itself never hit by
    // one.
    if (url.pathname === '/sample/faults') return orderFault(request, response)

    // Asked for every other path, the app's files included. The checks below run in order and can
    // combine: a delay comes first and may be followed by silence, a cut or an error page.
    const fault = faults.take(url.pathname)
    if (fault?.delay) await new Promise(resolve => setTimeout(resolve, fault.delay))
    // Returning without ending the response leaves the client waiting until it gives up or `close`
    // drops the connection. Together with `lost` the request goes on, because its operation still
    // has to run.
    if (fault?.silent && !fault.lost) return
    if (fault?.cut) return breakOff(response)
    if (fault?.html) {
      response.writeHead(502, { 'Content-Type': 'text/html; charset=utf-8' })
      return void response.end(`<!doctype html><title>${fault.html}</title><h1>${fault.html}</h1>`)
    }

    // The group holds the path between prefix and extension: "/keldoInterface/a/b.do" gives "a/b",
    // the key under which `operations` is searched.
    const path = /^\/keldoInterface\/(.+)\.do$/.exec(url.pathname)?.[1]
    if (path) {
      const body = JSON.parse((await readBody(request)).toString() || '{}') as Fields
      arrived.push({ path, body })
      const reply = await answerOperation(path, body, fault)
      // The operation has been carried out by now and its changes stand; only the reply goes
      // missing. This lets a test see what the app does when it repeats a request that had already
      // succeeded.
      if (fault?.lost) return fault.silent ? undefined : breakOff(response)
      return sendJson(response, reply)
    }
    // The longest matching start wins, so a more specific route takes precedence over a general
    // one, in whatever order the areas were loaded.
    const route = Object.keys(routes)
      .filter(start => url.pathname.startsWith(start))
      .sort((one, other) => other.length - one.length)[0]
    if (route) return routes[route]!(request, response, world, url)
    return sendAppFile(response, url.pathname, app)
  }

  // Gives the record to send and leaves the HTTP status alone: an expired token, a refusal or an
  // unknown path shows only in `result`. Ordered faults are looked at first, so they need neither
  // an existing operation nor a valid token.
  async function answerOperation(path: string, body: Fields, fault?: Partial<Fault>): Promise<object> {
    if (fault?.expired === 'desc') return { result: '500', desc: 'token 已失效' }
    if (fault?.expired) return { result: '403', desc: '' }
    // A fault with only `desc` gets the result 500. With only `result`, `desc` is undefined and
    // drops out of the JSON.
    if (fault?.result || fault?.desc) return { result: fault.result ?? '500', desc: fault.desc }
    const operation = operations[path]
    if (!operation) return { result: '404', desc: `示例服务器没有此接口：${path}` }
    const person = world.personOf(body.token)
    try {
      // An operation given as an object with `open` runs without a known person; a plain function
      // is reached only with one. The spread comes last, so a `result` returned by the operation
      // itself replaces the 200.
      if (typeof operation !== 'function') return { result: '200', ...(await operation.open({ world, person, body })) }
      if (!person) return { result: '403', desc: 'token 已失效' }
      return { result: '200', ...(await operation({ world, person, body })) }
    } catch (error) {
      // A `Refusal` is an ordinary answer of the API. Any other error goes up to the handler and
      // becomes a 500 page.
      if (error instanceof Refusal) return { result: error.result, desc: error.message }
      throw error
    }
  }

  async function orderFault(request: IncomingMessage, response: ServerResponse) {
    if (request.method === 'DELETE') faults.clear()
    else faults.order(JSON.parse((await readBody(request)).toString()) as Fault)
    sendJson(response, { ok: true })
  }

  // Waits until the port is bound, since `address()` below knows the port only then. A port
  // already in use rejects the promise.
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, host, resolve))
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    faults,
    arrived,
    close: () =>
      new Promise(resolve => {
        server.close(() => resolve())
        // `close` alone waits for open connections to end, and those left silent by a fault would
        // keep it waiting.
        server.closeAllConnections()
      }),
  }
}

interface Area {
  default: Operations
  routes?: Routes
  /** Makes the area's sample objects, with the to-dos and messages that belong to them. */
  seed?: (world: World) => void
}

async function readOperations() {
  const folder = new URL('./operations/', import.meta.url)
  const operations: Operations = {}
  const routes: Routes = {}
  const seeds: ((world: World) => void)[] = []
  // The pattern allows no second dot, so "orders.test.ts" is passed over. Sorting makes the order
  // of the seeds the same on every system.
  for (const file of (await readdir(folder)).filter(name => /^[\w-]+\.ts$/.test(name)).sort()) {
    const area = (await import(new URL(file, folder).href)) as Area
    // `Object.assign` would silently let the later file win, so a name answered twice stops the
    // start.
    const twice = Object.keys(area.default ?? {}).find(name => name in operations)
    if (twice) throw new Error(`${file} answers ${twice}, which another file answers, too`)
    Object.assign(operations, area.default)
    Object.assign(routes, area.routes)
    if (area.seed) seeds.push(area.seed)
  }
  return { operations, routes, seeds }
}

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  return Buffer.concat(chunks)
}

/** A browser whose connection ends before any answer has begun may send the request again by itself. */
function breakOff(response: ServerResponse): void {
  response.writeHead(200, { 'Content-Type': 'application/json;charset=UTF-8' })
  // The one blank makes the answer begin; destroying waits for the callback so that the blank is
  // handed over first.
  response.write(' ', () => response.destroy())
}

export function sendJson(response: ServerResponse, record: object): void {
  response.writeHead(200, { 'Content-Type': 'application/json;charset=UTF-8' })
  response.end(JSON.stringify(record))
}

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.wasm': 'application/wasm',
  '.zip': 'application/zip',
}

export function contentTypeOf(path: string): string {
  return contentTypes[extname(path)] ?? 'application/octet-stream'
}

/** The built app itself. Files whose name carries a digest never change. */
async function sendAppFile(response: ServerResponse, path: string, app?: string): Promise<void> {
  const file = path === '/' ? 'index.html' : normalize(decodeURIComponent(path)).replace(/^([./\\])+/, '')
  // Without an app folder, or when reading fails, `content` is empty and the answer is a 404.
  const content = app && (await readFile(join(app, file)).catch(() => undefined))
  if (!content) {
    response.writeHead(404, { 'Content-Type': 'text/html; charset=utf-8' })
    return void response.end('<h1>404 Not Found</h1>')
  }
  // A year for the files under assets. The rest, such as index.html, is checked again each time,
  // so a new build is noticed.
  const cache = file.startsWith('assets') ? 'public, max-age=31536000, immutable' : 'no-cache'
  response.writeHead(200, { 'Content-Type': contentTypeOf(file), 'Cache-Control': cache })
  response.end(content)
}
