import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { join, relative, sep } from 'node:path'
import type { Plugin, ResolvedConfig } from 'vite'
import { filesIn } from './files.mjs'

/**
 * Tells the service worker all files that make up this build, and the page which build it belongs to. The modules in
 * `fetchedLater`, and the files that they bring along, stay on the server until somebody needs them.
 */
export function heldVersion({ fetchedLater }: { fetchedLater: string[] }): Plugin {
  let config: ResolvedConfig
  return {
    name: 'held-version',
    apply: 'build',
    configResolved: resolved => void (config = resolved),
    async writeBundle({ dir = config.build.outDir }, bundle) {
      const later = Object.values(bundle).flatMap(part =>
        part.type === 'chunk' && fetchedLater.some(module => part.facadeModuleId?.endsWith(module))
          ? [part.fileName, ...(part.viteMetadata?.importedAssets ?? [])]
          : [],
      )
      const built = Object.keys(bundle).filter(name => !['index.html', ...later].includes(name))
      const copied = existsSync(config.publicDir) ? filesIn(config.publicDir) : []
      const files = [...built, ...copied.map(path => relative(config.publicDir, path).split(sep).join('/'))].sort()
      const page = await readFile(join(dir, 'index.html'), 'utf8')
      const worker = await readFile(join(config.root, 'src/platform/serviceWorker.js'), 'utf8')

      const digest = createHash('sha256').update(page).update(files.join()).update(worker)
      for (const path of copied) digest.update(readFileSync(path))
      const build = digest.digest('hex').slice(0, 16)

      const mark = `  <meta name="build" content="${build}" />\n  </head>`
      await writeFile(join(dir, 'index.html'), page.replace('</head>', mark))
      const values = { __BUILD__: build, __FILES__: files }
      const complete = worker.replace(/__(BUILD|FILES)__/g, name => JSON.stringify(values[name as keyof typeof values]))
      await writeFile(join(dir, 'serviceWorker.js'), complete)
    },
  }
}
