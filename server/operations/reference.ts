// Reference data: projects, places, people, categories and process nodes for work without a network.

import { authoritiesOf } from '../authorities'
import { categoryTemplates } from '../categories'
import { Refusal, type Operations, type Routes } from '../operation'
import { packageFiles, packagesOf, wholePackageOf } from '../packages'
import { photoFiles } from '../photos'
import { placesOf } from '../places'
import { itemsOf, nodesOf } from '../processNodes'
import { processTasksOf } from '../processTasks'
import { peopleOf, projectsOf } from '../projectPeople'
import { projects, roleIn } from '../projects'

/**
 * Puts together what a device needs from the modules that hold projects, places, people,
 * categories, process nodes and packages. Lists of projects and roles start from `projectsOf`, so
 * they depend on who asks, and the full data of one project is given only if it is in that list.
 * The packages themselves and the photos are sent as files by the two routes, which pick them by
 * the last piece of the path.
 */
export default {
  'syn/projectInfo': ({ world, person }) => ({
    list: projectsOf(world, person).map(project => {
      // The lists of all people and roles stay out of the record; in their place comes what
      // `roleIn` says of this person, and its fields win over fields of the same name.
      const { people, roles, ...record } = project
      return { ...record, ...roleIn(project, person) }
    }),
  }),

  'syn/dataInProject': ({ world, person, body }) => {
    const project = projectsOf(world, person).find(({ projectId }) => projectId === body.projectId)
    // The refusal comes before places and people are gathered, so nothing of the project is in the
    // answer.
    if (!project) throw new Refusal('您没有该项目的权限')
    const places = placesOf(project.projectId)
    const people = peopleOf(world, project)
    // Asked once for each building below: a building with two people in charge gives two rows in
    // `floorManager`, one with nobody gives none.
    const handlersOf = (floorId: string) =>
      people.filter(({ account }) => authoritiesOf(world).coversBuilding(account, floorId))
    const buildings = places.stages.flatMap(({ floorData }) => floorData)
    return {
      projectData: [{ projectId: project.projectId, projectName: project.projectName, itemData: places.stages }],
      room: { picList: places.drawings, roomList: places.rooms },
      apartmentRenderingsList: places.zonedDrawings,
      correctiveUser: [],
      floorManager: buildings.flatMap(({ floorId }) =>
        handlersOf(floorId).map(({ account }) => ({ account, floorId })),
      ),
      projectPersonData: people,
      projectLayer: places.storeys,
      projectFloorDXJX: places.machines,
      projectPile: places.piles,
      projectBaseInfo: places.basements,
      projectSeaArea: places.areas,
      projectFace: places.facades,
      projectPhoto: places.sitePlans,
    }
  },

  'sys/bugtype': ({ body }) => {
    // An unknown project has no company, and without a company the filter below lets the templates
    // of all companies through.
    const company = projects.find(({ projectId }) => projectId === body.projectId)?.companyId
    return { newBugTypes: categoryTemplates.filter(({ lineCompanyId }) => !company || lineCompanyId === company) }
  },

  'newRelPlanNodeType/getNewRelPlanNodeType': ({ world, body }) => ({
    datas: nodesOf(body.projectId, body.projectItemId, step => processTasksOf(world).isDone(step)),
  }),

  'newRelPlanNodeItem/getNewRelNodeItemList': ({ body }) => ({ data: itemsOf(body.projectId) }),

  'newRelPlanNodeItem/getNewRelPlanNodeItem': ({ body }) => {
    // The id of a node type begins with the project's id and a hyphen, so `P001-…` leads to
    // `P001`. A project id must therefore have no hyphen of its own.
    const projectId = String(body.relNodeTypeId).split('-')[0]!
    // A node type that isn't found gives an empty list, not a refusal.
    return { data: itemsOf(projectId).find(({ relNodeTypeId }) => relNodeTypeId === body.relNodeTypeId)?.items ?? [] }
  },

  'users/getRoles': ({ world, person }) => ({
    userList: projectsOf(world, person).map(project => ({
      projectCode: project.projectId,
      projectName: project.projectName,
      ...roleIn(project, person),
    })),
  }),

  'rooms/hxZip': ({ body }) => ({ data: wholePackageOf(String(body.projectId)) }),

  'rooms/hxZip2': ({ body }) => packagesOf(String(body.projectId), String(body.versionSort ?? '')),
} satisfies Operations

export const routes: Routes = {
  '/sample/photos/': (_request, response, _world, { pathname }) => {
    // Only the file name counts, not the folders before it. An unknown name gives status 404 and
    // an empty body.
    const photo = photoFiles.get(pathname.split('/').at(-1)!)
    response.writeHead(photo ? 200 : 404, { 'Content-Type': 'image/svg+xml', 'Access-Control-Allow-Origin': '*' })
    response.end(photo)
  },
  '/sample/packages/': (_request, response, _world, { pathname }) => {
    const zip = packageFiles.get(pathname.split('/').at(-1)!)
    response.writeHead(zip ? 200 : 404, { 'Content-Type': 'application/zip', 'Access-Control-Allow-Origin': '*' })
    response.end(zip)
  },
}
