// The pictures of the sample's drawings.

import { drawingFiles } from '../drawings'
import type { Operations, Routes } from '../operation'

export default {} satisfies Operations

export const routes: Routes = {
  '/sample/drawings/': (_request, response, _world, { pathname }) => {
    const svg = drawingFiles.get(pathname.split('/').at(-1)!)
    response.writeHead(svg ? 200 : 404, { 'Content-Type': 'image/svg+xml', 'Access-Control-Allow-Origin': '*' })
    response.end(svg)
  },
}
