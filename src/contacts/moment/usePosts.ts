// A list of posts; `PostList` shows it.
//
//   const list = usePosts(project_cycle_URL, () => ({ type: getRecord('myRelease_tj'), isSelfSend: 100 }))

import type { Post } from '@/contract/projectCircle'
import { usePagedList, type Paged, type PagedListOptions } from '@/components/lists/usePagedList'
import type { RequestFields } from '@/core/server/requestFields'
import { listProcess } from '@/core/values/values'
import { useWindow } from '@/core/window/useWindow'
import { getRecord } from '@/platform/store'

/** @param fields are read anew for every page */
export function usePosts(url: string, fields: () => RequestFields, options?: PagedListOptions<Post>): Paged<Post> {
  const win = useWindow()
  const userAccount = getRecord('userInfo')?.account
  const list = usePagedList(
    (pagenum, options) =>
      win.post_default<{ data?: Post[] | null }>(url, { ...fields(), userAccount, pagenum, pagesize: '20' }, options),
    reply => listProcess(reply.data),
    { key: 'id', ...options },
  )
  win.subscribe('whenAddNewMsg', () => void list.refresh())
  return list
}
