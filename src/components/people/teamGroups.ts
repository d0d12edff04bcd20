import type { TeamGroup } from '@/contract/people'
import { listTeam_groupsByInfo_URL } from '@/core/server/endpoints'
import type { RequestOptions } from '@/core/server/request'
import { listProcess } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getText } from '@/platform/store'

/** The team groups of the current project; nothing after a failure. The server may write their ids as numbers. */
export async function readTeamGroups(win: AppWindow, options?: RequestOptions): Promise<TeamGroup[] | undefined> {
  const body = { info: getText('currentProId') }
  const { ok, reply } = await win.post_default<{ list?: TeamGroup[] }>(listTeam_groupsByInfo_URL, body, {
    ...options,
    noToast: true,
  })
  return ok ? listProcess(reply.list).map(team => ({ ...team, id: String(team.id) })) : undefined
}
