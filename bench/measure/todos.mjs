// A finger scrolls through 600 to-dos, which come page by page.

import { todosOf } from '../../server/todos'

export default async ({ phone, server }) => {
  const todos = todosOf(server.world)
  const waiting = todos.of({ account: 'gcs' })
  for (let index = waiting.length; index < 600; index++)
    todos.add({ ...waiting[index % waiting.length], servid: `more-${index}` })

  const gcs = await phone('gcs')
  await gcs.stands('todoList')
  const counting = gcs.page.evaluate(countFrames)
  const session = await gcs.context.newCDPSession(gcs.page)
  while ((await gcs.page.locator('.todo-card').count()) < 600)
    await session.send('Input.synthesizeScrollGesture', { x: 200, y: 600, yDistance: -6000, speed: 5000 })
  await gcs.page.evaluate(() => (window.arrived = true))
  const { longest, frames } = await counting
  return [
    { what: 'Scrolling through 600 to-dos, longest frame', value: longest, unit: 'ms', goal: 50 },
    { what: '  frames', value: frames, unit: '' },
  ]
}

async function countFrames() {
  let longest = 0
  let frames = 0
  let last = await new Promise(requestAnimationFrame)
  while (!window.arrived) {
    const now = await new Promise(requestAnimationFrame)
    longest = Math.max(longest, now - last)
    last = now
    frames++
  }
  return { longest, frames }
}
