import type { Pages } from '@/platform/window/pages'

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
  userRegister: { load: () => import('./older/userRegister.vue'), withoutLogin: true },
  userRetrievePassword: { load: () => import('./passwordRetrieval.vue'), withoutLogin: true },
  userRegisterApprList: () => import('./older/userRegisterApprList.vue'),
  userRegisterApprDetail: () => import('./older/userRegisterApprDetail.vue'),
  userRegisterUserList: () => import('./older/userRegisterUserList.vue'),
  searchRegisterUser: () => import('./older/userRegisterUserList.vue'),
  respScope: () => import('./older/respScope.vue'),
  addRespScope: () => import('./older/addRespScope.vue'),
  editRespScope: () => import('./older/addRespScope.vue'),
  userProjectApprList: () => import('./older/userProjectApprList.vue'),
  userProjectApprDetail: () => import('./older/userProjectApprDetail.vue'),
  userRegisterProjectPerson: () => import('./older/userRegisterProjectPerson.vue'),
  userRegisterHandoverAuthorityt: () => import('./older/userRegisterHandoverAuthorityt.vue'),
} satisfies Pages
