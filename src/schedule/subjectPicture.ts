// Which picture shows how far a step is at a building of a logistics project.

export type SubjectPicture = 'WL10' | 'WL20' | 'WL30' | 'plain'

/** The codes of steps that the building of each kind has a picture for: TU001 to TU002, and so on. */
const pictured: Record<string, readonly (readonly [from: number, to: number])[]> = {
  WL10: [
    [1, 2],
    [17, 20],
    [33, 42],
  ],
  WL20: [
    [3, 16],
    [19, 22],
    [25, 32],
  ],
  WL30: [
    [19, 20],
    [23, 24],
    [43, 44],
  ],
}

/** @param works kind of the works: only two have pictures */
export function pictureOf(works: string | null | undefined, subject: string, step: string): SubjectPicture | undefined {
  const codes = pictured[subject]
  if (!codes || (works !== 'CKLX' && works !== 'PTLX')) return undefined
  const code = Number(/^TU(\d{3})$/.exec(step)?.[1])
  return codes.some(([from, to]) => code >= from && code <= to) ? (subject as SubjectPicture) : 'plain'
}
