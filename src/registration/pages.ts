import type { Pages } from '@/platform/pages'

export default {
  register: { load: () => import('./register.vue'), withoutLogin: true },
  registerPersonalData: () => import('./registerPersonalData.vue'),
  passwordRetrieval: { load: () => import('./passwordRetrieval.vue'), withoutLogin: true },

  registrationApprovalList: () => import('./registrationApprovalList.vue'),
  registrationDetailPage: () => import('./registrationDetailPage.vue'),
  createSuccess: () => import('./createSuccess.vue'),
  handOverSuccess: () => import('./handOverSuccess.vue'),
  registrationApproveDetailInfoPage: () => import('./registrationApproveDetailInfoPage.vue'),
  allHandOverDetail: () => import('./allHandOverDetail.vue'),

  authorityApprovalList: () => import('./authorityApprovalList.vue'),
  changeApproval: () => import('./changeApproval.vue'),
  approvalCompleted: () => import('./approvalCompleted.vue'),
  refuse: () => import('./refuse.vue'),

  responsibilityAuthority: () => import('./responsibilityAuthority.vue'),
  newlyAdded: () => import('./newlyAdded.vue'),
  responsibilityAuthorityEdit: () => import('./responsibilityAuthorityEdit.vue'),
  completeHandover: () => import('./completeHandover.vue'),
  handoverComplete: () => import('./handoverComplete.vue'),

  // The older ones.
  userRegister: { load: () => import('./userRegister.vue'), withoutLogin: true },
  userRetrievePassword: { load: () => import('./passwordRetrieval.vue'), withoutLogin: true },
  userRegisterApprList: () => import('./userRegisterApprList.vue'),
  userRegisterApprDetail: () => import('./userRegisterApprDetail.vue'),
  userRegisterUserList: () => import('./userRegisterUserList.vue'),
  searchRegisterUser: () => import('./userRegisterUserList.vue'),
  respScope: () => import('./respScope.vue'),
  addRespScope: () => import('./addRespScope.vue'),
  editRespScope: () => import('./addRespScope.vue'),
  userProjectApprList: () => import('./userProjectApprList.vue'),
  userProjectApprDetail: () => import('./userProjectApprDetail.vue'),
  userRegisterProjectPerson: () => import('./userRegisterProjectPerson.vue'),
  userRegisterHandoverAuthorityt: () => import('./userRegisterHandoverAuthorityt.vue'),
} satisfies Pages
