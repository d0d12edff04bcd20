// A finger scrolls through 600 to-dos, which come page by page.

import { todosOf } from '../../server/todos'
import { longestFrame, type Line, type Site } from '../measure.ts'

export default async ({ phone, server }: Site): Promise<Line[]> => {
  const todos = todosOf(server.world)
  const waiting = todos.of({ account: 'gcs' })
  for (let index = waiting.length; index < 600; index++)
    todos.add({ ...waiting[index % waiting.length]!, servid: `more-${index}` })

  const gcs = await phone('gcs')
  await gcs.stands('todoList')
  const idle = await longestFrame(gcs.page, () => gcs.page.waitForTimeout(5000))
  const session = await gcs.context.newCDPSession(gcs.page)
  const scrolling = await longestFrame(gcs.page, async () => {
    while ((await gcs.page.locator('.todo-card').count()) < 600)
      await session.send('Input.synthesizeScrollGesture', { x: 200, y: 600, yDistance: -6000, speed: 4000 })
  })
  return [
    {
      what: 'Scrolling 600 to-dos, the longest frame',
      value: scrolling,
      unit: 'ms',
      goal: 50,
      beside: ['an idle page', idle],
    },
  ]
}
