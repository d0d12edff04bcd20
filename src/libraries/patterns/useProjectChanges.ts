// The change orders of the current project, from which patterns are to be made one day. So far the screens for that show
// examples, and ask for the orders only when the list is pulled.

import { shallowRef, watch } from 'vue'
import { usePagedList } from '@/components/lists/usePagedList'
import { rechange_listinfo_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { getRecord, getText, setText } from '@/platform/store'

export function useProjectChanges() {
  const win = useWindow()
  const mayAsk = ['ZJS', 'ZJ', 'JLY', 'JLGCS', 'JFSJS', 'JFGCS'].includes(getRecord('userInfo')?.roleCode ?? '')
  setText('OperatorType', 'ZJS')

  const order = shallowRef<'desc' | 'asc'>('desc')
  const list = usePagedList(
    (pagenum, options) => {
      const fields = { order: order.value, type: '', pagesize: '20', pagenum }
      const url = rechange_listinfo_URL
      return win.post_default<{ changelist?: object[] }>(
        url,
        { ...fields, projectId: getText('currentProId') },
        options,
      )
    },
    reply => reply.changelist,
    { waits: true },
  )
  watch(order, () => mayAsk && list.reload())
  const turn = () => (order.value = order.value === 'desc' ? 'asc' : 'desc')
  return { list, order, turn, mayAsk }
}
