// Holds one whole version of the app on the phone, so that it starts and every page opens without a network. It is plain
// JavaScript because the types of a worker and of a page exclude each other.
//
// A version counts as installed when all its files are here. A newer one is fetched beside the one that runs and waits
// until the app starts again: so the running app never meets files of another version. Only the app's own files are
// answered from here; requests, uploads and whatever comes from elsewhere go their usual way.

// The build puts these two in.
const build = __BUILD__
const files = new Set(__FILES__.map(addressOf))

const version = `kestrin-${build}`
const page = addressOf('./')
const atOnce = 6

addEventListener('install', event => event.waitUntil(fetchVersion()))

addEventListener('activate', event => event.waitUntil(Promise.all([removeOtherVersions(), self.clients.claim()])))

addEventListener('fetch', event => {
  const { request } = event
  if (request.method !== 'GET') return
  const address = request.url.replace(/[?#].*/, '')
  const isPage = request.mode === 'navigate' && [page, addressOf('index.html')].includes(address)
  if (isPage || files.has(address)) event.respondWith(answer(isPage ? page : address, request))
})

async function answer(address, request) {
  const cache = await caches.open(version)
  return (await cache.match(address)) ?? fetch(request)
}

/** What an interrupted try or another version has brought already isn't fetched again. */
async function fetchVersion() {
  const cache = await caches.open(version)
  await store(cache, page, await fetchPage())
  const missing = [...files]
  const fetchNext = async () => {
    for (let address = missing.pop(); address; address = missing.pop())
      if (!(await cache.match(address)))
        await store(cache, address, (await findUnchanged(address)) ?? (await fetchFile(address)))
  }
  await Promise.all(Array.from({ length: atOnce }, fetchNext))
}

/** The page names its version: a server that is just being renewed may give another one. */
async function fetchPage() {
  const response = await fetch(page, { cache: 'no-cache' })
  if (!response.ok || !(await response.clone().text()).includes(build)) throw new Error('Another version is there')
  return response
}

async function fetchFile(address) {
  const response = await fetch(address, { cache: hasDigest(address) ? 'default' : 'no-cache', priority: 'low' })
  const isErrorPage = response.headers.get('Content-Type')?.startsWith('text/html')
  if (!response.ok || isErrorPage) throw new Error(`${address} is missing`)
  return response
}

function findUnchanged(address) {
  return hasDigest(address) ? caches.match(address) : undefined
}

/** A page can't be started from a response that was redirected. */
function store(cache, address, response) {
  return cache.put(address, response.redirected ? new Response(response.body, response) : response)
}

async function removeOtherVersions() {
  const names = await caches.keys()
  await Promise.all(
    names.filter(name => name.startsWith('kestrin-') && name !== version).map(name => caches.delete(name)),
  )
}

/** Files in `assets` carry a digest of their content in the name. */
function hasDigest(address) {
  return address.startsWith(addressOf('assets/'))
}

function addressOf(file) {
  return new URL(file, self.location.href).href
}
