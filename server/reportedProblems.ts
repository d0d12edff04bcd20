// What reports count as a problem, and when one is rectified: the same on every level.

import { problemsOf, type Problem } from './problems'
import type { World } from './world'

/** Findings of patrols don't count. */
export function reportedProblems(world: World, projectIds: readonly string[]): Problem[] {
  return problemsOf(world).all.filter(({ isClimate, projectId }) => isClimate !== '3' && projectIds.includes(projectId))
}

/** It no longer waits for whoever rectifies it. */
export const isRectified = ({ bugstatus }: Problem) => bugstatus >= 2
