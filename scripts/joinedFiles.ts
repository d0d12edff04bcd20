// Which modules share a file. A phone fetches the whole app, and each file costs it a request: so the pages of an area come
// in one, what several areas need in another, and what the login needs in a third. What is imported at a moment of its own,
// as the map or the reader of documents, stays by itself.
//
// Two files that need each other would run in the wrong order. These can't: whatever a module imports lies in the same file
// or in one that more pages need.

import { fileURLToPath } from 'node:url'
import type { ChunkingContext, CodeSplittingGroup } from 'rolldown'
import { normalizePath } from 'vite'

const sources = normalizePath(fileURLToPath(new URL('../src/', import.meta.url)))
/** Runs before the app may be loaded. */
const before = ['beforeMain.ts']
const first = ['main.ts', 'startup/login.vue']
/** They are imported from a list of all: only the build itself knows who uses which. */
const icons = /@lucide\/vue\/dist\/esm\/icons\//

export function joinedFiles(): CodeSplittingGroup[] {
  let files: Map<string, string> | undefined
  const name = (id: string, modules: ChunkingContext) => (files ??= fileOfEach(modules)).get(id)
  return [
    { name, debugName: 'joined files', includeDependenciesRecursively: false },
    {
      ...{ name: 'icons', test: icons, includeDependenciesRecursively: false },
      ...{ entriesAware: true, entriesAwareMergeThreshold: 3000 },
    },
  ]
}

function fileOfEach(modules: ChunkingContext): Map<string, string> {
  const withImports = (ids: readonly string[]) => {
    const found = new Set(ids)
    for (const id of found)
      for (const next of modules.getModuleInfo(id)?.importedIds ?? []) if (!icons.test(next)) found.add(next)
    return found
  }
  const inSources = (paths: string[]) => withImports(paths.map(path => sources + path))

  const files = new Map<string, string>()
  const needed = inSources(first)
  for (const list of [...needed].filter(id => id.endsWith('/pages.ts'))) {
    const folder = list.slice(sources.length, -'/pages.ts'.length).replaceAll('/', '-')
    for (const id of withImports(modules.getModuleInfo(list)!.dynamicallyImportedIds))
      files.set(id, files.has(id) ? 'shared' : folder)
  }
  for (const id of needed) files.set(id, id.includes('/node_modules/') ? 'libraries' : 'start')
  for (const id of inSources(before)) files.delete(id)
  return files
}
