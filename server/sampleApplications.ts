// What one approver has decided over the months, and what waits for the decision: registrations and other authorities.

import { authoritiesOf, type Authority } from './authorities'
import { authorityChangesOf, type AuthorityChange } from './authorityChanges'
import type { Fields } from './operation'
import { placesOf } from './places'
import { posts } from './posts'
import { registrationsOf } from './registrations'
import { todosOf } from './todos'
import type { World } from './world'

/**
 * Fills the world with applications to a single approver, filed through the same calls that real
 * ones take. Of 24 registrations and 20 changes of authority, all but the four newest
 * registrations are settled at once; four more changes are then filed and left waiting. Settling
 * only writes the outcome and closes the to-do, so the approved samples neither create accounts
 * nor alter what anybody holds.
 */
const approveUser = 'zj'
const names = ['李山青', '陶望春', '崔九', '凌霄', '沙鸣', '段天涯', '白石', '宁远', '欧阳清秋', '郝晴']
/**
 * Taken by position: the list of posts has to begin with these three, in this order.
 */
const [chief, engineer, clerk] = posts

export function addSampleApplications(world: World): void {
  // Oldest first, so that ids rise with time: 24 is filed 72 days back, 1 three days back.
  for (let index = 24; index > 0; index--) {
    register(world, index)
    if (index > 4) change(world, index)
  }
  applyForAll(world)
}

function register(world: World, index: number): void {
  // The same remainder picks place and post: index 4 leaves 1, hence P006 and the engineer.
  const [projectId, stage] = [
    ['P001', 0],
    ['P006', 0],
    ['P001', 1],
  ][index % 3] as [string, number]
  const { group, roleId, managementId } = [clerk!, engineer!, chief!][index % 3]!
  // submit throws unless the approver belongs to the company given here and the post and stage
  // exist, so these have to fit together.
  const registration = registrationsOf(world).submit(
    {
      ...{ name: names[index % names.length], mobileNum: `1370000${4000 + index}`, pwd: 'Site2022', approveUser },
      ...{ idCard: `31010119920${100 + index}${1000 + index}`, coopCompanyId: 'JL01' },
      ...{ projectId, itemId: placesOf(projectId).stages[stage]!.itemId, stationRole: group, roleId, managementId },
    },
    world.date(-index * 3),
  )
  if (index > 4) settle(world, registration, index)
}

/** Decided long ago: what holds has changed since. */
function change(world: World, index: number): void {
  const account = ['jl3', 'jlgcs'][index % 2]!
  const held = authoritiesOf(world).of(account)
  // Index 5 gives kind 2, index 6 kind 3. As the account alternates too, jl3 gets kinds 1 and 3,
  // jlgcs 2 and 4.
  const kind = ((index % 4) + 1) as 1 | 2 | 3 | 4
  const wanted = { ...held[0]!, ...rangeIn('P006', 0, 1) }
  const stages = kind === 1 ? [] : held.map(({ projectItemId }) => projectItemId)
  const application = { kind, approveUser, stages, wanted: kind < 3 ? wishOf(wanted) : undefined }
  settle(world, authorityChangesOf(world).apply(world.findPerson(account)!, application, world.date(-index * 4)), index)
}

function settle(world: World, application: { id: string; status: string; reason: string }, index: number): void {
  // Every third is refused: 6, 9, up to 24.
  const isGood = index % 3 > 0
  Object.assign(application, { status: isGood ? '1' : '2', reason: isGood ? '' : '个人信息填报有误' })
  todosOf(world).close(application.id)
}

/** One of each kind waits. */
function applyForAll(world: World): void {
  const changes = authorityChangesOf(world)
  const apply = (account: string, kind: AuthorityChange['kind'], days: number, wanted?: Authority) => {
    // Kind 1 names no stage, 2 and 3 the first one held, and 4 all, because slice up to undefined
    // takes the whole list.
    const held =
      kind === 1
        ? []
        : authoritiesOf(world)
            .of(account)
            .slice(0, kind === 4 ? undefined : 1)
    const stages = held.map(({ projectItemId }) => projectItemId)
    const application = { kind, approveUser, stages, wanted: wanted && wishOf(wanted) }
    changes.apply(world.findPerson(account)!, application, world.date(-days))
  }
  const [held] = authoritiesOf(world).of('jl4')
  apply('jl4', 1, 3, { ...held!, ...rangeIn('P001', 1, 2) })
  apply('jl4', 2, 2, { ...held!, ...rangeIn('P002', 0, 3) })
  apply('jlgcs', 3, 1)
  apply('jl5', 4, 0.5)
}

function rangeIn(projectId: string, stage: number, buildings: number) {
  const { itemId, floorData } = placesOf(projectId).stages[stage]!
  return { projectId, projectItemId: itemId, workingRange: floorData.slice(0, buildings).map(({ floorId }) => floorId) }
}

/** As a phone sends it. */
function wishOf(authority: Authority): Fields {
  // The buildings go as one text with commas, not as a list.
  return { ...authority, workingRange: authority.workingRange.join(',') }
}
