// What the start of the app and the personal centre ask for, and the outside pages that the app shows.

import { readFile } from 'node:fs/promises'
import { bootPages, bootPicture, bootPopups } from '../bootContent'
import { sendJson } from '../createServer'
import { open, type Operations, type Route, type Routes } from '../operation'

export default {
  'bootPage/getBootPage': open(({ world }) => ({ data: bootPages(world) })),
  'bootPopup/getBootPopup': ({ person }) => ({ data: bootPopups(person.account) }),

  /** The next login carries the new picture. */
  'sysUser/changePhoto': ({ person, body }) => {
    person.photo = String(body.imgs?.[0] ?? '')
  },
} satisfies Operations

export const routes: Routes = {
  '/sample/boot/': (_request, response, _world, { pathname }) => {
    response.writeHead(200, { 'Content-Type': 'image/svg+xml', 'Access-Control-Allow-Origin': '*' })
    response.end(bootPicture(Number(/(\d+)\.svg$/.exec(pathname)?.[1] ?? 750)))
  },

  /** The activity page, which the app opens with the login token. */
  '/kqhg/': page(() => 'activity.html'),
  /** The help-desk assistant and an announcement. */
  '/pages/': page(path => path.slice('/pages/'.length)),

  /** The update service; the setting `VITE_UPDATE_URL` chooses what it says. */
  '/update/newest': (_request, response) => sendJson(response, { newAppUrl: '' }),
  '/update/newer': (_request, response) => sendJson(response, { newAppUrl: 'https://example.com/kestrin' }),
}

function page(nameOf: (path: string) => string): Route {
  return async (_request, response, _world, { pathname }) => {
    const name = nameOf(pathname)
    const text =
      /^\w+\.html$/.test(name) && (await readFile(new URL(`../pages/${name}`, import.meta.url)).catch(() => ''))
    response.writeHead(text ? 200 : 404, {
      'Content-Type': 'text/html; charset=utf-8',
      'Referrer-Policy': 'no-referrer',
    })
    response.end(text || '<h1>404 Not Found</h1>')
  }
}
