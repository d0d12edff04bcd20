// The lists of submissions, each under the name of its page.

import type { PageName } from '@/contract/pages'
import { node_getNodeList_URL, node_getNodeListHis_URL, node_re_getNodeList_URL } from '@/core/server/endpoints'

interface SubmissionList {
  /** Where it doesn't say which of them are listed. */
  title?: string
  empty: string
  url: string
  /** Which submissions the server is asked for, at first. */
  nodestate: number
  /** What narrows them: their order, or also their state and category. */
  filters?: 'order' | 'all'
  /** For contractors, who also report from here. */
  reports?: boolean
  /** Keeps what it shows when the user comes back. */
  stays?: boolean
  opens: PageName & ('getNodeDetail' | 'getNodeDetailSubmit' | 'getNodeDetailSubmitJia')
}

export const submissionLists: Partial<Record<string, SubmissionList>> = {
  getNodeList: {
    empty: '暂无待验收节点',
    url: node_getNodeList_URL,
    nodestate: 1,
    filters: 'all',
    opens: 'getNodeDetail',
  },
  getNodeListCheck: {
    title: '验收记录',
    empty: '暂无待验收节点',
    url: node_re_getNodeList_URL,
    nodestate: 1,
    filters: 'order',
    opens: 'getNodeDetail',
  },
  getNodeListJia: {
    title: '待抽检',
    empty: '暂无待抽检节点',
    url: node_re_getNodeList_URL,
    nodestate: 2,
    filters: 'order',
    opens: 'getNodeDetailSubmitJia',
  },
  getNodeListSubmit: {
    title: '验收提报',
    empty: '暂无提报信息',
    url: node_getNodeList_URL,
    nodestate: 0,
    reports: true,
    opens: 'getNodeDetailSubmit',
  },
  getNodeListSubmitJly: {
    title: '验收历史',
    empty: '暂无历史信息',
    url: node_getNodeListHis_URL,
    nodestate: 2,
    stays: true,
    opens: 'getNodeDetailSubmit',
  },
}
