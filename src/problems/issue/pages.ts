import type { Pages } from '@/platform/window/pages'

const issueAction = () => import('./issueAction.vue')
const createIssue = () => import('./createIssue.vue')

export default {
  allQuestion: () => import('./allQuestion.vue'),
  searchLocation: { load: () => import('./searchLocation.vue'), serves: true },
  issueDetail: () => import('./issueDetail.vue'),
  historyNode: () => import('./historyNode.vue'),

  createIssue,
  createIssueIndex: createIssue,
  waitList: () => import('./waitList.vue'),

  issueRectification: issueAction,
  issueTransfer: issueAction,
  issueDelay: issueAction,
  issueAppeal: issueAction,
  issueCheck: issueAction,

  issueType: { load: () => import('./issueType.vue'), serves: true },
  selectLocation: { load: () => import('./selectLocation.vue'), serves: true },
  selectPerson: { load: () => import('./selectPerson.vue'), serves: true },
} satisfies Pages
