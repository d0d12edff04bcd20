// Lint rule: who may import whom. A layer imports only those that stand before it, and areas never import each other:
// what two of them need moves down to components, core or contract.

import { dirname, relative, resolve, sep } from 'node:path'

const layers = ['contract', 'platform', 'core', 'components']
const source = resolve(import.meta.dirname, '../../src')

/** The folder below `src` that a file belongs to; the empty text for the files that put the app together. */
function folderOf(file) {
  const path = relative(source, file).split(sep)
  if (path[0] === '..') return undefined
  return path.length > 1 ? path[0] : ''
}

/** What speaks against an import, if anything. */
export function objection(from, to) {
  if (from === to || from === '' || from === undefined) return undefined
  if (to === undefined) return 'The app imports nothing from outside src.'
  if (from === 'contract') return 'The contract imports nothing but itself.'
  const level = layers.indexOf(from)
  if (level < 0) return layers.includes(to) ? undefined : `Areas don't import each other: move what both need down.`
  return layers.indexOf(to) >= 0 && layers.indexOf(to) < level ? undefined : `${from} doesn't know ${to || 'the app'}.`
}

export default {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = folderOf(context.filename)
    const check = ({ source: target }) => {
      if (typeof target?.value !== 'string') return
      const path = target.value
      const isOwn = path.startsWith('.') || path.startsWith('@/')
      if (!isOwn) {
        if (from === 'contract') context.report({ node: target, message: objection('contract', 'library') })
        return
      }
      const file = path.startsWith('@/') ? resolve(source, path.slice(2)) : resolve(dirname(context.filename), path)
      const message = objection(from, folderOf(file))
      if (message) context.report({ node: target, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      TSImportType: ({ argument }) => check({ source: argument?.literal ?? argument }),
    }
  },
}
