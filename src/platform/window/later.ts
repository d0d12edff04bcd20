// Runs jobs one by one, in order, each after the code that asked for it has ended (its awaits on settled promises
// included). Closing a window, channel messages and late toasts all go through this one queue, so that they keep
// the order in which a screen asked for them.

const jobs: (() => void)[] = []
const { port1, port2 } = new MessageChannel()
port1.onmessage = () => {
  const job = jobs.shift()
  if (jobs.length > 0) port2.postMessage(0)
  job?.()
}

export function later(job: () => void): void {
  jobs.push(job)
  if (jobs.length === 1) port2.postMessage(0)
}
