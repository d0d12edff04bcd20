// A way down through lists, each of which depends on what was chosen above: stage, kind of place, building, unit, room.
//
//   const walk = useWalk<Place>(path => (path.length < 4 ? readPlaces({ ... }) : undefined))
//   await win.whileOpen(walk.to([0]))    // chooses the first entry: the list below it comes
//   walk.levels[1]                       // { nodes, chosen: -1 }

import { computed, reactive, shallowRef } from 'vue'

export interface WalkLevel<Node> {
  nodes: readonly Node[]
  /** Position of the chosen entry, -1 for none. */
  chosen: number
}

export interface Walk<Node> {
  readonly levels: readonly WalkLevel<Node>[]
  /** What is chosen, from the top down. */
  readonly path: readonly Node[]
  /**
   * Chooses by position, level after level, as far as there are entries at these positions.
   * @returns whether the path has come to its end
   */
  to: (positions: readonly number[]) => Promise<boolean>
  /** Drops all lists, which may no longer hold: the next way down reads them anew. */
  restart: () => void
}

/** @param below gives the list that follows a path, or nothing at its end */
export function useWalk<Node>(below: (path: readonly Node[]) => Promise<readonly Node[]> | undefined): Walk<Node> {
  const levels = shallowRef<readonly WalkLevel<Node>[]>([])
  let latest = 0

  async function to(positions: readonly number[]) {
    const mine = ++latest
    levels.value = choose(levels.value, positions)
    while (levels.value.at(-1)?.chosen !== -1) {
      const list = below(pathOf(levels.value))
      if (!list) return true
      const nodes = await list
      // Something else was chosen meanwhile.
      if (mine !== latest) return false
      levels.value = choose([...levels.value, { nodes, chosen: -1 }], positions)
    }
    return false
  }

  function restart() {
    latest++
    levels.value = []
  }

  return reactive({ levels, path: computed(() => pathOf(levels.value)), to, restart }) as Walk<Node>
}

/** The levels down to the first on which the choice is another one; the lists below that no longer hold. */
function choose<Node>(levels: readonly WalkLevel<Node>[], positions: readonly number[]): readonly WalkLevel<Node>[] {
  const changed = levels.findIndex(({ chosen }, level) => chosen !== (positions[level] ?? -1))
  const level = levels[changed]
  if (!level) return levels
  const position = positions[changed] ?? -1
  return [...levels.slice(0, changed), { ...level, chosen: level.nodes[position] ? position : -1 }]
}

function pathOf<Node>(levels: readonly WalkLevel<Node>[]): Node[] {
  return levels.flatMap(({ nodes, chosen }) => (chosen < 0 ? [] : nodes[chosen]!))
}
