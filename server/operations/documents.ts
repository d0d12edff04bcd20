// The sample's documents: the files, and the library that lists them.

import type { DocumentedProject } from '../../src/contract/libraries'
import { findDocument } from '../documents'
import { libraryDocumentsOf } from '../libraryDocuments'
import { pageOf, type Operations, type Routes } from '../operation'
import { projectsOf } from '../projectPeople'

/** What each number of the library counts. */
const counted = { num1: ['1'], num2: ['3'], num3: ['2'], num4: ['4', '5'], num5: ['6'], num6: ['7'] }

export default {
  'documentdatabase/querycount': ({ world, person }) => {
    const own = projectsOf(world, person).map(({ projectId }) => projectId)
    const documents = libraryDocumentsOf(world).filter(({ projectId }) => !projectId || own.includes(projectId))
    const count = (categories: string[]) => documents.filter(({ category }) => categories.includes(category)).length
    return Object.fromEntries(Object.entries(counted).map(([name, categories]) => [name, count(categories)]))
  },

  'documentdatabase/querylist': ({ world, person, body }) => {
    const { status, projectId, pageNum, queryParam = '' } = body
    const isOpen = !projectId || projectsOf(world, person).some(project => project.projectId === projectId)
    const found = libraryDocumentsOf(world).filter(
      document =>
        isOpen &&
        document.category === String(status) &&
        document.projectId === projectId &&
        [document.fileName, document.summary].some(text => text?.includes(queryParam)),
    )
    return { queryList: pageOf(found, { pagenum: pageNum }) }
  },

  'documentdatabase/queryprojectlist': ({ world, person }) => ({
    projectList: projectsOf(world, person).map(({ projectId, projectName, companyname }): DocumentedProject => {
      const [latest] = libraryDocumentsOf(world).filter(document => document.projectId === projectId)
      return {
        ...{ id: projectId, projectId, projectName, resourceName: companyname },
        time: latest?.publishTime?.slice(0, 10),
      }
    }),
  }),

  'data/getBackData': ({ world, body }) => ({
    list: libraryDocumentsOf(world)
      .filter(({ projectId, fileName }) => !projectId && fileName.includes(body.key))
      .map(({ fileName, summary, publishTime, filePath }) => {
        return { title: fileName, type: summary, createDate: publishTime, filepath: filePath }
      }),
  }),
} satisfies Operations

export const routes: Routes = {
  '/sample/documents/': (_request, response, _world, { pathname }) => {
    const file = findDocument(pathname.replace('/sample/documents/', ''))
    const headers = { 'Access-Control-Allow-Origin': '*', 'Content-Type': file?.type ?? 'text/plain' }
    response.writeHead(file ? 200 : 404, { ...headers, 'Content-Length': file?.content.length ?? 0 })
    response.end(file?.content)
  },
}
