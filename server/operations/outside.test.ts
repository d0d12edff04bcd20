// @vitest-environment node
import { createServer as createHttpServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, test } from 'vitest'
import { createServer } from '../createServer'

// Plays the outside host with a second HTTP server and calls it through the app's own, whose
// settings list that one host with its port. A picture must come back with its status, type and
// body, and a redirect as 502. Unlisted or differently spelled hosts must get 403.
test('only the hosts of the setting are reached, and only as they are named', async () => {
  const asked: string[] = []
  const elsewhere = createHttpServer((request, response) => {
    asked.push(request.url!)
    if (request.url === '/moved') response.writeHead(302, { Location: '/a.png' }).end()
    else response.writeHead(200, { 'Content-Type': 'image/png' }).end('picture')
  })
  // Port 0 lets the system choose a free one, so `host` can be built only after listening has
  // begun.
  await new Promise<void>(resolve => elsewhere.listen(0, '127.0.0.1', resolve))
  const host = `127.0.0.1:${(elsewhere.address() as AddressInfo).port}`
  const server = await createServer({ settings: { outsideHosts: [host] } })
  const ask = (path: string) => fetch(`${server.url}/outside/${path}`)

  const picture = await ask(`${host}/a.png?w=90`)
  expect([picture.status, picture.headers.get('Content-Type'), await picture.text()]).toEqual([
    200,
    'image/png',
    'picture',
  ])
  expect((await ask(`${host}/moved`)).status).toBe(502)
  const before = asked.length
  for (const other of [`localhost:${host.split(':')[1]}/a.png`, `x@${host}/a.png`, `${host}%2Fa.png`, 'example.com/'])
    expect((await ask(other)).status, other).toBe(403)
  // An unchanged count shows that the refused requests never reached the other server.
  expect(asked.length).toBe(before)

  await server.close()
  elsewhere.close()
})
