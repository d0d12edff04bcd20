// The samples of the library's project, page by page; `<SampleRows>` shows them.
//
//   const list = useSamples(() => ({ templetTypeId, showStatus: '0' }), { refreshes: true })

import { usePagedList, type Paged, type PagedListOptions } from '@/components/lists/usePagedList'
import type { Sample } from '@/contract/libraries'
import { templetList_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'

interface View {
  /** 0 those of a type, 1 those to review, 2 those that were returned to the user. */
  showStatus: '0' | '1' | '2'
  templetTypeId?: string
  /** Part of a supplier or a model. */
  qureyParam?: string
  /** 1 approved, 0 not yet, empty for both. */
  auditStatus?: string
  sort?: 'desc' | 'asc'
}

export function useSamples(view: () => View, options?: Omit<PagedListOptions<Sample>, 'key'>) {
  const win = useWindow()
  const projectid = win.handOffText('Samples_currentProId')
  const list: Paged<Sample> = usePagedList(
    (pagenum, options) =>
      win.post_default<{ templateInfoBeanlist?: Sample[] }>(
        templetList_URL,
        { projectid, ...view(), pagenum },
        options,
      ),
    // A reply without its list leaves the one in sight.
    reply => reply.templateInfoBeanlist ?? (list.state === 'loadingMore' ? [] : list.rows),
    { ...options, key: 'id' },
  )
  return list
}
