// Some roles of the owner may leave a process report to the others.

import { shallowReactive } from 'vue'
import type { Message } from '@/contract/messages'
import { node_re_dealNode_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'

export const rolesThatIgnore = ['JFGCS', 'JFCBGCS', 'JFCBBJL', 'JFSJS', 'XMBJL', 'ZJS']

/** Milliseconds after which nobody is expected to go on with the next one. */
const rest = 3000

/**
 * What was ignored keeps its place, or the next tap would hit a neighbour.
 * @param refresh brings the list without it when the user has come to rest
 */
export function useIgnoring(refresh: () => void) {
  const win = useWindow()
  const ignored = shallowReactive(new Set<Message>())
  let stay = () => {}

  async function ignore(todo: Message): Promise<void> {
    stay()
    ignored.add(todo)
    const { messageid, nodetypeid, servid, projectId, servtype } = todo
    const param = { messageid, nodetypeid, nodelistid: servid, projectid: projectId, sevtype: servtype }
    const { ok } = await win.post_default(node_re_dealNode_URL, param)
    if (!ok) ignored.delete(todo)
    stay()
    stay = win.after(rest, refresh)
  }

  return { ignored, ignore }
}
