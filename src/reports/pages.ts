import type { Pages } from '@/platform/pages'

export default {
  reportAreaList: () => import('./reportAreaList.vue'),
  reportAreaListStatusData: () => import('./indicatorReport.vue'),
  reportCompanyList: () => import('./reportCompanyList.vue'),
  reportCompanyListStatusData: () => import('./indicatorReport.vue'),
  reportFirmList: () => import('./reportFirmList.vue'),
  reportFirmListMap: () => import('./reportFirmListMap.vue'),
} satisfies Pages
