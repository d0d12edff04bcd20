import type { Pages } from '@/platform/window/pages'

export default {
  moment: { load: () => import('./moment/moment.vue'), root: true, keep: true },
  myRelease_moment: () => import('./moment/myRelease_moment.vue'),
  likePerson: () => import('./moment/likePerson.vue'),
  sendRange_moment: { load: () => import('./moment/sendRange_moment.vue'), serves: true },
  release: () => import('./moment/release.vue'),
  sendRange: { load: () => import('./moment/sendRange.vue'), serves: true },
  secManagement: () => import('./moment/secManagement.vue'),
  projectBranch: () => import('./moment/projectBranch.vue'),
  projectList: () => import('./moment/projectList.vue'),
  submitDetail: () => import('./moment/submitDetail.vue'),

  phoneList: { load: () => import('./phoneList.vue'), root: true, keep: true },
  contactGroup: () => import('./contactGroup.vue'),
  contactUserList: () => import('./contactUserList.vue'),
  contactSearch: () => import('./contactSearch.vue'),
  myClass: () => import('./myClass.vue'),
  teamMembers: () => import('./teamMembers.vue'),
  personBaseInfo: () => import('./personBaseInfo.vue'),

  searchPerson: () => import('./older/searchPerson.vue'),
  projectContacts: () => import('./older/projectContacts.vue'),
  phoneList_content: () => import('./older/phoneList_content.vue'),
  contactList: () => import('./older/contactList.vue'),
} satisfies Pages
