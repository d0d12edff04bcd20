import type { QueuedProblem } from '@/contract/queues'

type Numbered = Pick<QueuedProblem, 'id' | 'roomId' | 'sortNum'>

/**
 * The number of the next problem at a place, which also ends its id: one more than problems are waiting there, or the next
 * that is free. Problems leave in any order, and the id of another place may end in a figure.
 */
export function nextNumber(waiting: readonly Numbered[], place: string): string {
  const here = waiting.filter(({ roomId }) => roomId === place)
  const isTaken = (number: number) =>
    here.some(({ sortNum }) => sortNum === String(number)) || waiting.some(({ id }) => id === `${place}${number}`)
  let number = here.length + 1
  while (isTaken(number)) number++
  return String(number)
}
