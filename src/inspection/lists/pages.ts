import type { Pages } from '@/platform/window/pages'

const submissionList = () => import('./submissionList.vue')
const submission = () => import('./submission.vue')
const seriousness = () => import('./seriousness.vue')

export default {
  nodeSelfCheck: () => import('./nodeSelfCheck.vue'),
  entering: () => import('./entering.vue'),
  backLogListToEntering: () => import('./backLogListToEntering.vue'),
  getNodeDetailSubmit2: () => import('./getNodeDetailSubmit2.vue'),

  getNodeList: submissionList,
  getNodeListJia: submissionList,
  getNodeListSubmit: submissionList,
  getNodeDetail: submission,
  getNodeDetailSubmit: submission,
  getNodeDetailSubmitJia: submission,

  // What no window opens.
  getNodeListCheck: submissionList,
  getNodeListSubmitJly: submissionList,
  getNodeListLocal: () => import('./getNodeListLocal.vue'),
  getNodeDetailSubmitMes: submission,
  getNodeDetailPopPage: { load: seriousness, over: true },
  getNodeDetailPopPageSubmit: { load: seriousness, over: true },
} satisfies Pages
