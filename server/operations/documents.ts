// The sample's documents.

import { findDocument } from '../documents'
import type { Operations, Routes } from '../operation'

export default {} satisfies Operations

export const routes: Routes = {
  '/sample/documents/': (_request, response, _world, { pathname }) => {
    const file = findDocument(pathname.replace('/sample/documents/', ''))
    const headers = { 'Access-Control-Allow-Origin': '*', 'Content-Type': file?.type ?? 'text/plain' }
    response.writeHead(file ? 200 : 404, { ...headers, 'Content-Length': file?.content.length ?? 0 })
    response.end(file?.content)
  },
}
