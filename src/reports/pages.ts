import type { Pages } from '@/platform/window/pages'

export default {
  reportAreaList: () => import('./reportAreaList.vue'),
  reportAreaListStatusData: () => import('./indicatorReport.vue'),
  reportCompanyList: () => import('./reportCompanyList.vue'),
  reportCompanyListStatusData: () => import('./indicatorReport.vue'),
  reportFirmList: () => import('./reportFirmList.vue'),
  reportFirmListMap: () => import('./reportFirmListMap.vue'),
  processProblem: () => import('./processProblem.vue'),
  reportMain: () => import('./reportMain.vue'),
  floorImgProgress: () => import('./floorImgProgress.vue'),

  problemList: () => import('./problemList.vue'),
  problemDetail: () => import('./problemDetail.vue'),
  problemHandleState: () => import('./problemHandleState.vue'),

  changeSelect: () => import('./changeSelect.vue'),
  changeReportDetail: () => import('./changeReportDetail.vue'),

  deliveryData: () => import('./batchFigures.vue'),
  siteOpenData: () => import('./batchFigures.vue'),
  overdueProblem: () => import('./batchProblems.vue'),
  batchProblemDetail: () => import('./batchProblemDetail.vue'),

  // What no window opens.
  reportCompanyListSelect: { load: () => import('./reportCompanyListSelect.vue'), over: true },
  processReport_main: () => import('./processReport_main.vue'),
  styleProgress: () => import('./styleProgress.vue'),
  reportFirmList_content: () => import('./reportFirmList_content.vue'),
  alreadyPassed_content: () => import('./batchProblems.vue'),
  distributeLeaflets_content: () => import('./batchProblems.vue'),
} satisfies Pages
