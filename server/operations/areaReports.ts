// Reports of the group, its regions and their companies. Every figure is summed up when it is asked for, on all levels from
// the same companies.

import { changesOf } from '../changes'
import {
  companies,
  companiesIn,
  projectsBy,
  quartersOf,
  regionOf,
  regions,
  sum,
  type Company,
  type Flag,
} from '../companies'
import { progressOf } from '../disciplines'
import { mapTile } from '../mapTiles'
import type { Call, Fields, Operations, Routes } from '../operation'
import { projectsFor } from '../projectPeople'
import { isRectified, reportedProblems } from '../reportedProblems'
import type { World } from '../world'

/**
 * Gives the figures of building areas, changes and problems for the group, a region or single
 * companies, along with tables of companies and projects and the tiles of a map. Most handlers
 * first settle on a list of companies and pass it to the helpers below, which compute from
 * whatever list they get and don't know the level. `prefixed` then gives the figures the field
 * names of that level. No results are kept here between requests.
 */
export default {
  'blocreport/bloc': ({ world }) => prefixed('bloc', indicatorsOf(world, companies)),
  'blocreport/areaSquare': ({ body }) => ({
    areaList: regions.map(region => ({ ...region, areaSquare: squareOf(companiesIn(region.areaId), body.flag) })),
  }),
  'blocreport/quartSquare': ({ body }) =>
    prefixed('bloc', quarterFigures(body.areaId ? companiesIn(body.areaId) : companies, body.flag)),
  'blocreport/blocChangeTotal': ({ world }) => ({
    areaList: regions.map(region => ({ ...region, blocChange: changesBy(world, companiesIn(region.areaId)) })),
  }),
  'blocreport/blocBugData': ({ world }) => ({
    areaList: regions.map(region => ({
      ...region,
      ...prefixed('bloc', problemsBy(world, companiesIn(region.areaId))),
    })),
  }),

  /** Tells by any text that the region has companies. */
  'area/judgeCompany': ({ body }) => ({ desc: companiesIn(body.areaId).length > 0 ? '有数据' : '' }),

  'areareport/area': call => prefixed('area', indicatorsOf(call.world, asked(call))),
  'areareport/areaSquare': call => ({
    cityList: asked(call).map(company => ({ ...nameOf(company), areaSquare: squareOf([company], call.body.flag) })),
  }),
  'areareport/quartSquare': call => {
    // Without a `companyId` all companies of the region are taken. The same selection feeds the
    // quarters and the last delivery, so both speak of the same companies.
    const { companyId, flag } = call.body
    const some = asked(call).filter(company => !companyId || company.companyId === companyId)
    return { ...prefixed('area', quarterFigures(some, flag)), recentDeliveryDate: lastDelivery(call.world, some) }
  },
  'areareport/areaChangeTotal': call => ({
    cityList: asked(call).map(company => ({ ...nameOf(company), areaChange: changesBy(call.world, [company]) })),
  }),
  'areareport/areaBugData': call => ({
    cityList: asked(call).map(company => ({
      ...nameOf(company),
      ...prefixed('area', problemsBy(call.world, [company])),
    })),
  }),

  /** The last row is the total. */
  'rate/company': call => ({
    list: [
      ...asked(call).map(({ companyId, companyName, place: [coordinatesX, coordinatesY] }) => {
        return { id: companyId, companyname: companyName, coordinatesX, coordinatesY }
      }),
      { id: '', companyname: '汇总' },
    ],
  }),
  'rate/project': ({ body }) => {
    const some = companies.filter(({ companyId }) => companyId === body.linecompanyid)
    // Flag 2 is the area that `indicatorsOf` reports as `BuildingSquare`, here in units of ten
    // thousand: 250,000 becomes 25.00, and a project with a share of 0.6 gets 15.00. Rows are
    // rounded one by one, so their sum can differ slightly from the total row.
    const total = squareOf(some, 2) / 10_000
    const list = projectsBy(some).map(({ projectId, projectName }) => {
      // `share` is taken out so that it isn't sent along with the other site fields. A project
      // that `sites` doesn't know gets an area of 0.00 and no further fields.
      const { share = 0, ...site } = sites[projectId] ?? {}
      return { id: projectId, projectname: projectName, projectarea: (total * share).toFixed(2), ...site }
    })
    return { list: [...list, { id: '', projectname: '汇总', projectarea: total.toFixed(2) }] }
  },

  'report/processlist': ({ world, person, body }) => ({
    reportProcessList: projectsFor(world, person, body.companyid, body.status).map(({ projectId, projectName }) => ({
      projectId,
      projectName,
      nodeRate: progressOf(world, projectId),
      mainRate: progressOf(world, projectId, '主体'),
      redecRate: progressOf(world, projectId, '装修'),
      gardRate: progressOf(world, projectId, '园建'),
      machRate: progressOf(world, projectId, '机电'),
      wallRate: progressOf(world, projectId, '外立面'),
      basisRate: progressOf(world, projectId, '基础'),
    })),
  }),
} satisfies Operations

export const routes: Routes = {
  '/sample/tiles/': (_request, response, _world, { pathname }) => {
    // The path begins with a slash, so splitting "/sample/tiles/5/3/2" gives an empty part,
    // "sample" and "tiles" before the numbers. Dropping these three leaves zoom 5, x 3 and y 2;
    // parts that are absent count as 0.
    const [zoom = 0, x = 0, y = 0] = pathname.split('/').slice(3).map(Number)
    response.writeHead(200, { 'Content-Type': 'image/svg+xml' }).end(mapTile(zoom, x, y))
  },
}

/** Of what its company has under construction a project is a share. */
const sites: Record<string, { share: number } & Fields> = {
  P002: { share: 0.25, salesNode: '—', recentDelivery: '2027-06-30', remarks: '自持', ...at(121.514, 31.199) },
  P001: { share: 0.6, salesNode: '二期开盘', recentDelivery: '2027-03-31', remarks: '', ...at(121.478, 31.224) },
  // Nobody has entered yet where it lies.
  P004: { share: 0.15, salesNode: '未开盘', recentDelivery: '', remarks: '新开', ...at('', '') },
  P003: { share: 1, salesNode: '已售罄', recentDelivery: '2027-02-28', remarks: '', ...at(114.172, 22.301) },
  P005: { share: 1, salesNode: '一期开盘', recentDelivery: '2027-09-30', remarks: '', ...at(113.322, 23.118) },
  P006: { share: 1, salesNode: '招商中', recentDelivery: '2027-12-31', remarks: '写字楼', ...at(113.951, 22.536) },
}

/**
 * Takes texts too, so that a project whose place is unknown still has both fields, just empty.
 */
function at(coordinatesX: number | string, coordinatesY: number | string) {
  return { coordinatesX, coordinatesY }
}

/** The companies of the region that a request names, or else of the one where its sender works. */
const asked = ({ person, body }: Call) => companiesIn(regionOf(body.areaId ?? person.companyId))

const nameOf = ({ companyId, companyName }: Company) => ({ companyId, companyName })

/** Each level has names of its own for the same figures: "blocChange", "areaChange". */
function prefixed(level: 'bloc' | 'area', figures: object): object {
  // The level is simply put in front, so the figures need names that start with a capital: "bloc"
  // and "OpenSquare" make "blocOpenSquare".
  return Object.fromEntries(Object.entries(figures).map(([name, figure]) => [level + name, figure]))
}

/**
 * The flags 1, 2 and 3 choose the opened, the current and the completed area. Of the problem
 * figures only the percentage is passed on; the total is sent by the separate problem reports.
 */
function indicatorsOf(world: World, some: Company[]) {
  return {
    OpenSquare: squareOf(some, 1),
    BuildingSquare: squareOf(some, 2),
    BuildedSquare: squareOf(some, 3),
    ProblemHandledPercent: problemsBy(world, some).ProblemHandledPercent,
    Change: changesBy(world, some),
  }
}

const squareOf = (some: Company[], flag: Flag) => sum(quartersOf(some, flag))

function quarterFigures(some: Company[], flag: Flag): Fields {
  const squares = quartersOf(some, flag)
  // Areas are turned into suites at 118 per suite, so 11,800 makes 100.
  const suites = quartersOf(some, flag, square => Math.round(square / 118))
  const row = (name: string, square: number, suite: number) => ({
    [`${name}Quarte`]: square,
    [`${name}Quartsuite`]: suite,
  })
  // Merges five rows into one flat object, with keys such as `TotalQuarte` and `FirstQuartsuite`.
  // The names must stand in the order of the quarters, since each picks its figure by index. The
  // total of suites adds up the quarterly figures already shown, so it agrees with them.
  return Object.assign(
    row('Total', sum(squares), sum(suites)),
    ...['First', 'Second', 'Third', 'Fourth'].map((name, index) => row(name, squares[index]!, suites[index]!)),
  ) as Fields
}

function lastDelivery(world: World, some: Company[]): string | undefined {
  // Looks for the last quarter in which anything was completed (flag 3). If there is none the
  // index is -1 and no date is given.
  const quarter = quartersOf(some, 3).findLastIndex(square => square > 0)
  // Counts back 90 for each quarter: index 3, the last of four, gives -90 and index 0 gives -360.
  return quarter < 0 ? undefined : world.date((quarter - 4) * 90, 'yyyy-MM-dd')
}

function changesBy(world: World, some: Company[]): number {
  const projects = projectsBy(some).map(({ projectId }) => projectId)
  // Counts the orders only; the instructions that `changesOf` holds as well are not added.
  return changesOf(world).orders.filter(({ projectId }) => projects.includes(projectId)).length
}

function problemsBy(world: World, some: Company[]) {
  const problems = reportedProblems(
    world,
    projectsBy(some).map(({ projectId }) => projectId),
  )
  const closed = problems.filter(isRectified).length
  // The divisor is at least 1, so companies without problems get 0 instead of NaN. With 2 of 3
  // problems closed the result is 67.
  return {
    ProblemHandledTotal: problems.length,
    ProblemHandledPercent: Math.round((closed * 100) / Math.max(1, problems.length)),
  }
}
