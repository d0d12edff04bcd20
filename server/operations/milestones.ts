// The milestones of the schedule and their acceptance.

import { acceptanceOf, factsOf, milestonesOf } from '../milestones'
import type { Operations } from '../operation'

/**
 * The rules are kept by `milestonesOf`; these handlers only wrap its answers in `bean`. The list
 * omits `place` and `acceptance` from each milestone, while the two acceptance queries first find
 * the milestone by the whole body and then build its facts or its acceptance.
 */
export default {
  'milestone/milestoneList': ({ world, body }) => ({
    bean: milestonesOf(world)
      .of(body.floorRidgepoleId)
      .map(({ place, acceptance, ...milestone }) => milestone),
  }),

  'milestone/milestoneOverplusDays': ({ world, body }) => ({
    bean: milestonesOf(world).figuresOf(body.floorRidgepoleId),
  }),

  'milestone/milestoneGetAcceptanceData': ({ world, body }) => ({
    bean: factsOf(world, milestonesOf(world).find(body)),
  }),

  'milestone/milestoneAcceptanceSave': ({ world, person, body }) => milestonesOf(world).accept(person, body),

  'milestone/milestoneAcceptanceDetail': ({ world, body }) => ({
    bean: acceptanceOf(world, milestonesOf(world).find(body)),
  }),
} satisfies Operations
