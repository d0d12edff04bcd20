// The server has done its work at once, but its answers take as long as a measurement wants.

let late: Promise<void> | undefined
let letIn = () => {}

const { fetch } = window
window.fetch = async (...request) => {
  const arrival = late
  const answer = await fetch(...request)
  await arrival
  return answer
}

/**
 * Says whether the answers to what is asked from now on are late.
 * @returns lets those in that were late until now
 */
export function delayAnswers(areLate: boolean): () => void {
  const letEarlierIn = letIn
  late = areLate ? new Promise(resolve => (letIn = resolve)) : undefined
  return letEarlierIn
}
