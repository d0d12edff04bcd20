// Some roles of the owner may leave a process report to the others.

import type { Message } from '@/contract/messages'
import { node_re_dealNode_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'

export const rolesThatIgnore = ['JFGCS', 'JFCBGCS', 'JFCBBJL', 'JFSJS', 'XMBJL', 'ZJS']

/** @param done is told of a to-do that no longer waits for the user */
export function useIgnoring(done: (todo: Message) => void) {
  const win = useWindow()
  const ignoring = new Set<string>()

  return async function ignore(todo: Message): Promise<void> {
    const { messageid, nodetypeid, servid, projectId, servtype } = todo
    if (ignoring.has(messageid)) return
    ignoring.add(messageid)
    const param = { messageid, nodetypeid, nodelistid: servid, projectid: projectId, sevtype: servtype }
    const { ok } = await win.post_default(node_re_dealNode_URL, param)
    ignoring.delete(messageid)
    if (ok) done(todo)
  }
}
