// Every server address of the app, one name per operation. The paths are the server's own, odd spellings included.

import { BASE_FILE_URL, SERVER_BASE_URL } from './settings'

/** The signed image upload, the only address that isn't built on `SERVER_BASE_URL`. */
export const File_upload_URL = `${BASE_FILE_URL}/fileInterface/imgUpload`

export const node__URL = SERVER_BASE_URL

export const userLoginBtn_URL = `${SERVER_BASE_URL}/login/check.do`
export const roleView_URL = `${SERVER_BASE_URL}/login/ifdisplay.do`

export const projectInfo_URL = `${SERVER_BASE_URL}/syn/projectInfo.do`
export const project_comparison_URL = `${SERVER_BASE_URL}/syn/projectInfo/comparison.do`
export const dataInProject_URL = `${SERVER_BASE_URL}/syn/dataInProject.do`

export const hxZip_URL = `${SERVER_BASE_URL}/rooms/hxZip.do`
export const hxZip2_URL = `${SERVER_BASE_URL}/rooms/hxZip2.do`

export const quesTypeInfo_URL = `${SERVER_BASE_URL}/sys/bugtype.do`
export const nodetype_Info_URL = `${SERVER_BASE_URL}/sys/nodetype.do`

export const addQuestion_URL = `${SERVER_BASE_URL}/newBugs/bugCreate.do`
export const newAddQuestion_URL = `${SERVER_BASE_URL}/newBugs/bugCreate.do`
export const newBugs_detail_URL = `${SERVER_BASE_URL}/newBugs/newBugDetail.do`

export const bugs_list_URL = `${SERVER_BASE_URL}/bugs/lists.do`
export const uploadFile_URL = `${SERVER_BASE_URL}/bugs/createimage.do`
export const bugs_detail_URL = `${SERVER_BASE_URL}/bugs/detail.do`
export const bugs_finish_URL = `${SERVER_BASE_URL}/bugs/fixfinish.do`
export const bugs_fixchangepeople_URL = `${SERVER_BASE_URL}/bugs/fixchangepeople.do`
export const bugs_delay_URL = `${SERVER_BASE_URL}/bugs/fixdelay.do`
export const bugs_check_delay_list_URL = `${SERVER_BASE_URL}/bugs/checkdelaylists.do`
export const bugs_checkdelay_URL = `${SERVER_BASE_URL}/bugs/checkdelay.do`
export const bugs_fixback_URL = `${SERVER_BASE_URL}/bugs/fixback.do`
export const bugs_checkaccess_URL = `${SERVER_BASE_URL}/bugs/checkaccess.do`
export const bugs_checkback_URL = `${SERVER_BASE_URL}/bugs/checkback.do`
export const bugs_cancle_URL = `${SERVER_BASE_URL}/bugs/cancel.do`
export const overdue_list_URL = `${SERVER_BASE_URL}/bugs/bugoverlist.do`
export const overdue_count_URL = `${SERVER_BASE_URL}/bugs/bugoverlistnum.do`
export const simu_proLocation_URL = `${SERVER_BASE_URL}/bugs/location.do`

export const floorImgProgress_URL = `${SERVER_BASE_URL}/process/nodelayerimage.do`
export const process_buildingsShow_URL = `${SERVER_BASE_URL}/process/buildlayerimage.do`
export const process_totalimage_URL = `${SERVER_BASE_URL}/process/totalimage.do`
export const process_buildprocessimage_URL = `${SERVER_BASE_URL}/process/buildprocessimage.do`

export const phone_query_URL = `${SERVER_BASE_URL}/users/queryList.do`
export const user_getRailListForAccount_URL = `${SERVER_BASE_URL}/users/getRailListForAccount.do`
export const person_floor_URL = `${SERVER_BASE_URL}/users/queryList.do`
export const project_role_URL = `${SERVER_BASE_URL}/users/getRoles.do`

export const teamGroup_listTeamGroupsByUserInfo_URL = `${SERVER_BASE_URL}/teamGroup/listTeamGroupsByUserInfo.do`
export const teamGroup_listTeamGroupUserInfos_URL = `${SERVER_BASE_URL}/teamGroup/listTeamGroupUserInfos.do`
export const listTeam_groupsByInfo_URL = `${SERVER_BASE_URL}/teamGroup/listTeamGroupsByInfo.do`

export const node_getNewPlanTaskMany_URL = `${SERVER_BASE_URL}/newPlanTaskMany/getNewPlanTaskMany.do`

export const node_getNewRelPlanNodeManyHistory_URL = `${SERVER_BASE_URL}/newRelPlanNodeManyHistory/getNewRelPlanNodeManyHistory.do`

export const node_createnodelist_URL = `${SERVER_BASE_URL}/node/createnodelist.do`
export const node_re_getNodeList_URL = `${SERVER_BASE_URL}/node/getReNodeList.do`
export const node_re_dealNode_URL = `${SERVER_BASE_URL}/node/dealnode.do`
export const node_getNodeList_URL = `${SERVER_BASE_URL}/node/getnodelist.do`
export const node_getNodeListHis_URL = `${SERVER_BASE_URL}/node/getnodelisthis.do`
export const node_getNodeDetail_URL = `${SERVER_BASE_URL}/node/getnodelistdetail.do`
export const node_createnode_URL = `${SERVER_BASE_URL}/node/createnode.do`
export const node_getfiltercreate_URL = `${SERVER_BASE_URL}/node/getfiltercreate.do`
export const node_getfiltercheck_URL = `${SERVER_BASE_URL}/node/getfiltercheck.do`
export const node_getfiltercheck_jia_URL = `${SERVER_BASE_URL}/node/getJiaNodeHouse.do`
export const query_node_detail_URL = `${SERVER_BASE_URL}/node/getnodedetailhis.do`

export const node_findJianLi_URL = `${SERVER_BASE_URL}/find/findJianLi.do`

export const node_getNodeInfoDetail_URL = `${SERVER_BASE_URL}/detail/getNodeDetail.do`

export const info_get_numbers_URL = `${SERVER_BASE_URL}/message/count.do`
export const info_backlog_list_URL = `${SERVER_BASE_URL}/message/listinfo.do`
export const all_to_read_URL = `${SERVER_BASE_URL}/message/allToRead.do`
export const message_exitsRedDot_URL = `${SERVER_BASE_URL}/message/exitsRedDot.do`
export const message_cleanRedDot_URL = `${SERVER_BASE_URL}/message/cleanRedDot.do`

export const info_back_nodemain_list_URL = `${SERVER_BASE_URL}/nodemain/listinfo.do`

export const rechange_listinfo_URL = `${SERVER_BASE_URL}/rechange/listinfo.do`
export const rechange_zcheck_URL = `${SERVER_BASE_URL}/rechange/zcheck.do`
export const rechange_detailinfo_URL = `${SERVER_BASE_URL}/rechange/detailinfo.do`
export const rechange_checklistinfo_URL = `${SERVER_BASE_URL}/rechange/checklistinfo.do`
export const rechange_surecheck_URL = `${SERVER_BASE_URL}/rechange/surecheck.do`
export const rechange_fixdetailinfo_URL = `${SERVER_BASE_URL}/rechange/fixdetailinfo.do`
export const rechange_commandlistinfo_URL = `${SERVER_BASE_URL}/rechange/commandlistinfo.do`
export const rechange_commanddetailinfo_URL = `${SERVER_BASE_URL}/rechange/commanddetailinfo.do`
export const rechange_commandsend_URL = `${SERVER_BASE_URL}/rechange/commandsend.do`
export const rechange_choosePersonlist_URL = `${SERVER_BASE_URL}/rechange/choosePersonlist.do`
export const rechange_choosePerson_URL = `${SERVER_BASE_URL}/rechange/choosePerson.do`
export const rechange_detail_progress_URL = `${SERVER_BASE_URL}/rechange/recordLogList.do`

export const queryAlterationVisaDetail_URL = `${SERVER_BASE_URL}/alterationVisa/queryAlterationVisaDetail.do`
export const alterationVisa_confirmStatus_URL = `${SERVER_BASE_URL}/alterationVisa/confirmStatus.do`

export const statistics_bug_URL = `${SERVER_BASE_URL}/statistics/bug.do`
export const report_problemList_URL = `${SERVER_BASE_URL}/statistics/tatisticsBugList.do`
export const problemHandle_URL = `${SERVER_BASE_URL}/statistics/rectificationBugList.do`

export const update_password_URL = `${SERVER_BASE_URL}/sysUser/changePassword.do`
export const changePhoto_URL = `${SERVER_BASE_URL}/sysUser/changePhoto.do`

export const categor_template_templateLibList_URL = `${SERVER_BASE_URL}/template/templateLibList.do`
export const categor_template_templateInfoList_URL = `${SERVER_BASE_URL}/template/templateInfoList.do`
export const categor_template_toApproveList_URL = `${SERVER_BASE_URL}/template/toApproveList.do`
export const categor_template_list_URL = `${SERVER_BASE_URL}/template/list.do`

export const samples_URL = `${SERVER_BASE_URL}/templet/templettype.do`
export const addsample_URL = `${SERVER_BASE_URL}/templet/create.do`
export const templetconfirm_URL = `${SERVER_BASE_URL}/templet/templetconfirm.do`
export const templetList_URL = `${SERVER_BASE_URL}/templet/templetitemlist.do`
export const templetDetail_URL = `${SERVER_BASE_URL}/templet/templetitemdetail.do`

export const queryPaginationList_URL = `${SERVER_BASE_URL}/userQuestion/queryPaginationList.do`
export const getQuestionDetail_URL = `${SERVER_BASE_URL}/userQuestion/getQuestionDetail.do`
export const addQuestionReply_URL = `${SERVER_BASE_URL}/userQuestion/create.do`

export const add_feeback_URL = `${SERVER_BASE_URL}/feeback/add.do`
export const list_feeback_URL = `${SERVER_BASE_URL}/feeback/list.do`
export const detail_feeback_URL = `${SERVER_BASE_URL}/feeback/findOne.do`
export const opinions_feeback_URL = `${SERVER_BASE_URL}/feeback/opinions.do`
export const new_feeback_URL = `${SERVER_BASE_URL}/feeback/newFeeback.do`

export const evaluate_template_URL = `${SERVER_BASE_URL}/evaluate/template.do`
export const valuate_create_URL = `${SERVER_BASE_URL}/evaluate/create.do`

export const get_sms_code_URL = `${SERVER_BASE_URL}/register/sendCode.do`
export const check_sms_code_URL = `${SERVER_BASE_URL}/register/checkCode.do`
export const submit_register_URL = `${SERVER_BASE_URL}/register/submit.do`
export const getLineCompany_URL = `${SERVER_BASE_URL}/register/getLineCompany.do`
export const getProjectInfo_URL = `${SERVER_BASE_URL}/register/getProjectList.do`
export const getProjectItem_URL = `${SERVER_BASE_URL}/register/getItemList.do`
export const getProjectItemFloor_URL = `${SERVER_BASE_URL}/register/getFloorList.do`
export const getCompanyList_URL = `${SERVER_BASE_URL}/register/getCompanyList.do`
export const getRelatedList_URL = `${SERVER_BASE_URL}/register/getRelatedList.do`
export const registerApproveList_URL = `${SERVER_BASE_URL}/register/registerApproveList.do`
export const registerApproveDetail_URL = `${SERVER_BASE_URL}/register/registerApproveDetail.do`
export const registerApprove_URL = `${SERVER_BASE_URL}/register/registerApprove.do`
export const projectPersonList_URL = `${SERVER_BASE_URL}/register/projectPersonList.do`
export const getRegisterApprove_URL = `${SERVER_BASE_URL}/register/getRegisterApprover.do`
export const register_isRegistInfoRepeat_URL = `${SERVER_BASE_URL}/register/isRegistInfoRepeat.do`
export const registerfindUserForHandOver_URL = `${SERVER_BASE_URL}/register/findUserForHandOver.do`
export const registeruserProjectItemInfo_URL = `${SERVER_BASE_URL}/register/userProjectItemInfo.do`

export const get_roles_URL = `${SERVER_BASE_URL}/management/findoffice.do`

export const getZcsprList_URL = `${SERVER_BASE_URL}/NoticeMessage/getZcsprList.do`
export const NoticeMessage_add_URL = `${SERVER_BASE_URL}/NoticeMessage/add.do`
export const NoticeMessage_getUnReadCount_URL = `${SERVER_BASE_URL}/NoticeMessage/getUnReadCount.do`
export const NoticeMessage_getUnReadList_URL = `${SERVER_BASE_URL}/NoticeMessage/getUnReadList.do`
export const NoticeMessage_getReadedList_URL = `${SERVER_BASE_URL}/NoticeMessage/getReadedList.do`
export const NoticeMessage_getSendList_URL = `${SERVER_BASE_URL}/NoticeMessage/getSendList.do`
export const NoticeMessage_getDetail_URL = `${SERVER_BASE_URL}/NoticeMessage/getDetail.do`
export const NoticeMessage_getRecentList_URL = `${SERVER_BASE_URL}/NoticeMessage/getRecentList.do`
export const NoticeMessage_toRead_URL = `${SERVER_BASE_URL}/NoticeMessage/toRead.do`
export const NoticeMessage_delete_URL = `${SERVER_BASE_URL}/NoticeMessage/delete.do`
export const NoticeMessage_getNoticeType_URL = `${SERVER_BASE_URL}/NoticeMessage/getNoticeType.do`
export const NoticeMessage_getAllMessageList_URL = `${SERVER_BASE_URL}/NoticeMessage/getAllMessageList.do`
export const moment_delete_URL = `${SERVER_BASE_URL}/NoticeMessage/delete.do`

export const work_scope_getHandoverUser_URL = `${SERVER_BASE_URL}/workscope/getHandoverUser.do`
export const work_scope_URL = `${SERVER_BASE_URL}/workscope/list.do`
export const work_scope_add_URL = `${SERVER_BASE_URL}/workscope/add.do`
export const work_scope_edit_URL = `${SERVER_BASE_URL}/workscope/edit.do`
export const appor_project_list_URL = `${SERVER_BASE_URL}/workscope/listWait.do`
export const appor_project_detail_URL = `${SERVER_BASE_URL}/workscope/find.do`
export const appor_project_URL = `${SERVER_BASE_URL}/workscope/approve.do`

export const armourWoodList_URL = `${SERVER_BASE_URL}/afw/approval/list.do`
export const armourWoodConf_URL = `${SERVER_BASE_URL}/afw/approval/details.do`
export const armourWoodApproval_URL = `${SERVER_BASE_URL}/afw/approval.do`
export const armourWoodConfirmList_URL = `${SERVER_BASE_URL}/afw/receive/list.do`
export const armourWoodDetailRefuse_URL = `${SERVER_BASE_URL}/afw/receive/refuse.do`
export const armourWoodDetailConf_URL = `${SERVER_BASE_URL}/afw/receive/details.do`
export const armourWoodDetailConfirm_URL = `${SERVER_BASE_URL}/afw/receive.do`
export const armourWoodReceiveRecords_URL = `${SERVER_BASE_URL}/afw/receive_info.do`
export const armourWoodDetailList_URL = `${SERVER_BASE_URL}/afw/approval/detail/list.do`
export const armourWoodReceiveList_URL = `${SERVER_BASE_URL}/afw/receive/detail/list.do`

export const projectPlan_queryList_URL = `${SERVER_BASE_URL}/projectPlan/queryList.do`
export const projectPlan_queryPlanTemplateList_URL = `${SERVER_BASE_URL}/projectPlan/queryPlanTemplateList.do`
export const projectPlan_queryPlanList_URL = `${SERVER_BASE_URL}/projectPlan/queryPlanList.do`
export const projectPlan_buildProcessDetail_URL = `${SERVER_BASE_URL}/projectPlan/buildProcessDetail.do`
export const checkPlan_URL = `${SERVER_BASE_URL}/projectPlan/checkPlan.do`
export const checkPlanDetail_URL = `${SERVER_BASE_URL}/projectPlan/queryList.do`
export const eleList_URL = `${SERVER_BASE_URL}/projectPlan/proStageProcessDetail.do`
export const gardenList_URL = `${SERVER_BASE_URL}/projectPlan/areaProcessDetail.do`
export const basementList_URL = `${SERVER_BASE_URL}/projectPlan/basementProcessDetail.do`
export const pileList_URL = `${SERVER_BASE_URL}/projectPlan/pileProcessDetail.do`
export const buildByProStage_URL = `${SERVER_BASE_URL}/projectPlan/buildProcessDetailByProStage.do`
export const roomProcessDetail_URL = `${SERVER_BASE_URL}/projectPlan/roomProcessDetail.do`
export const floorProcessDetail_URL = `${SERVER_BASE_URL}/projectPlan/floorProcessDetail.do`
export const queryPlanMainList_URL = `${SERVER_BASE_URL}/projectPlan/queryPlanMainList.do`

export const pwd_findBack_URL = `${SERVER_BASE_URL}/pwd/findBack.do`

export const process_list_URL = `${SERVER_BASE_URL}/report/processlist.do`
export const homepage_URL = `${SERVER_BASE_URL}/report/homepage.do`

export const report_basis_URL = `${SERVER_BASE_URL}/reportn/basisreport.do`
export const mainreport_URL = `${SERVER_BASE_URL}/reportn/mainreport.do`
export const buildlayerreport_URL = `${SERVER_BASE_URL}/reportn/buildlayerreport.do`
export const report_architectural_URL = `${SERVER_BASE_URL}/reportn/gardenreport.do`
export const report_mechatronics_URL = `${SERVER_BASE_URL}/reportn/machinereport.do`
export const report_facabes_URL = `${SERVER_BASE_URL}/reportn/wallreport.do`

export const isFromB2B_URL = `${SERVER_BASE_URL}/checkorderid/isfromb2b.do`

export const rate_region_URL = `${SERVER_BASE_URL}/rate/region.do`
export const rate_company_URL = `${SERVER_BASE_URL}/rate/company.do`
export const rate_project_URL = `${SERVER_BASE_URL}/rate/project.do`

export const bloc_report_URL = `${SERVER_BASE_URL}/blocreport/bloc.do`
export const bloc_square_URL = `${SERVER_BASE_URL}/blocreport/areaSquare.do`
export const bloc_quart_URL = `${SERVER_BASE_URL}/blocreport/quartSquare.do`
export const bloc_bugData_URL = `${SERVER_BASE_URL}/blocreport/blocBugData.do`
export const bloc_changeTotal_URL = `${SERVER_BASE_URL}/blocreport/blocChangeTotal.do`

export const areareport_area_URL = `${SERVER_BASE_URL}/areareport/area.do`
export const areareport_areaSquare_URL = `${SERVER_BASE_URL}/areareport/areaSquare.do`
export const areareport_quartSquare_URL = `${SERVER_BASE_URL}/areareport/quartSquare.do`
export const areareport_BugData_URL = `${SERVER_BASE_URL}/areareport/areaBugData.do`
export const areareport_changeTotal_URL = `${SERVER_BASE_URL}/areareport/areaChangeTotal.do`

export const area_status_URL = `${SERVER_BASE_URL}/area/judgeCompany.do`

export const data_getBackData_URL = `${SERVER_BASE_URL}/data/getBackData.do`

export const rechangerecord_subtatol_URL = `${SERVER_BASE_URL}/rechangerecord/subtatol.do`
export const rechangerecord_summary_URL = `${SERVER_BASE_URL}/rechangerecord/summary.do`
export const rechangerecord_detail_URL = `${SERVER_BASE_URL}/rechangerecord/detail.do`

export const resource_main_URL = `${SERVER_BASE_URL}/documentdatabase/querylist.do`
export const resource_num_URL = `${SERVER_BASE_URL}/documentdatabase/querycount.do`
export const project_list_URL = `${SERVER_BASE_URL}/documentdatabase/queryprojectlist.do`

export const projectClaimInfo_list_URL = `${SERVER_BASE_URL}/projectClaimInfo/list.do`
export const projectClaimInfo_detail_URL = `${SERVER_BASE_URL}/projectClaimInfo/detail.do`

export const control_notice_URL = `${SERVER_BASE_URL}/cpn/query/notice/list.do`

export const control_detail_URL = `${SERVER_BASE_URL}/cpd/detail.do`

export const get_PiciCol_URL = `${SERVER_BASE_URL}/piciCollection/getPiciCol.do`
export const get_ProLog_URL = `${SERVER_BASE_URL}/piciCollection/getProLog.do`

export const project_cycle_URL = `${SERVER_BASE_URL}/project_cycle/project_cycle_list.do`
export const add_laud_URL = `${SERVER_BASE_URL}/project_cycle/add_laud.do`
export const cancel_laud_URL = `${SERVER_BASE_URL}/project_cycle/cancel_laud.do`
export const conferencelist_URL = `${SERVER_BASE_URL}/project_cycle/conferencelist.do`
export const meeting_count_URL = `${SERVER_BASE_URL}/project_cycle/count.do`
export const cycle_detail_URL = `${SERVER_BASE_URL}/project_cycle/detail_count.do`
export const project_count_URL = `${SERVER_BASE_URL}/project_cycle/project_count.do`

export const getNewRelPlanNodeType_URL = `${SERVER_BASE_URL}/newRelPlanNodeType/getNewRelPlanNodeType.do`

export const newPlanTaskFind_URL = `${SERVER_BASE_URL}/newPlanTaskFind/newPlanTaskFind.do`
export const newSampleAcceptanTask_URL = `${SERVER_BASE_URL}/newPlanTaskFind/newSampleAcceptanTask.do`

export const getNewRelNodeItemList_URL = `${SERVER_BASE_URL}/newRelPlanNodeItem/getNewRelNodeItemList.do`
export const getNewRelPlanNodeItem_URL = `${SERVER_BASE_URL}/newRelPlanNodeItem/getNewRelPlanNodeItem.do`

export const milestoneList_URL = `${SERVER_BASE_URL}/milestone/milestoneList.do`
export const milestoneAcceptanceSave_URL = `${SERVER_BASE_URL}/milestone/milestoneAcceptanceSave.do`
export const milestoneAcceptanceDetail_URL = `${SERVER_BASE_URL}/milestone/milestoneAcceptanceDetail.do`
export const milestoneOverplusDays_URL = `${SERVER_BASE_URL}/milestone/milestoneOverplusDays.do`
export const milestoneGetAcceptanceData_URL = `${SERVER_BASE_URL}/milestone/milestoneGetAcceptanceData.do`

export const newPlanTaskManySave_URL = `${SERVER_BASE_URL}/newPlanTaskManySave/newPlanTaskManySave.do`

export const getNewRelPlanNodeManyDetail_URL = `${SERVER_BASE_URL}/newRelPlanNodeManyDetail/getNewRelPlanNodeManyDetail.do`

export const loadProjectFigureReportsByItem_URL = `${SERVER_BASE_URL}/newFigureReports/loadProjectFigureReportsByItem.do`
export const listTwoLevelFigureNodeComplete_URL = `${SERVER_BASE_URL}/newFigureReports/listTwoLevelFigureNodeComplete.do`
export const levelNodesSkipLevelThreeByMainPart_URL = `${SERVER_BASE_URL}/newFigureReports/levelNodesSkipLevelThreeByMainPart.do`
export const listBuildingToThreeFormProcedure_URL = `${SERVER_BASE_URL}/newFigureReports/listBuildingToThreeFormProcedure.do`
export const listThreeNodeFigureDetail_URL = `${SERVER_BASE_URL}/newFigureReports/listThreeNodeFigureDetail.do`
export const listNodeComplateByItem_URL = `${SERVER_BASE_URL}/newFigureReports/listNodeComplateByItem.do`
export const listItemidsBycompanyIdAndAccount_URL = `${SERVER_BASE_URL}/newFigureReports/listItemidsBycompanyIdAndAccount.do`
export const progress_twoNode_URL = `${SERVER_BASE_URL}/newFigureReports/loadWLProjectFigureReportsByItem.do`
export const progress_nodeType_URL = `${SERVER_BASE_URL}/newFigureReports/listWLAcceptanFigureNodeComplete.do`
export const progress_acceptanceObject_URL = `${SERVER_BASE_URL}/newFigureReports/listWLThreeLevelFigureNodeComplete.do`

export const getOneNodeCompeletRate_URL = `${SERVER_BASE_URL}/newPlanNodeProgress/getOneNodeCompeletRate.do`

export const getRelNodeByParentId_URL = `${SERVER_BASE_URL}/newPlanProgressTwoAndThree/getRelNodeByParentId.do`

export const findNewTaskMany_URL = `${SERVER_BASE_URL}/newPlanTaskManyQuery/findNewTaskMany.do`

export const findTaskByRelNodeTypeId_URL = `${SERVER_BASE_URL}/newPlanTask/findTaskByRelNodeTypeId.do`

export const findItemCreatePlanFlag_URL = `${SERVER_BASE_URL}/itemCreatePlanFlag/findItemCreatePlanFlag.do`

export const newWorkScopeList_URL = `${SERVER_BASE_URL}/newWorkScope/list.do`
export const newWorkScopeFind_URL = `${SERVER_BASE_URL}/newWorkScope/find.do`
export const newWorkScopegetArea_URL = `${SERVER_BASE_URL}/newWorkScope/getArea.do`
export const newWorkScopegetLineCompany_URL = `${SERVER_BASE_URL}/newWorkScope/getLineCompany.do`
export const newWorkScopegetProjectList_URL = `${SERVER_BASE_URL}/newWorkScope/getProjectList.do`
export const newWorkScopegetItemList_URL = `${SERVER_BASE_URL}/newWorkScope/getItemList.do`
export const newWorkScopeEdit_URL = `${SERVER_BASE_URL}/newWorkScope/edit.do`
export const newWorkScopeAdd_URL = `${SERVER_BASE_URL}/newWorkScope/add.do`
export const newWorkScopesingleHandover_URL = `${SERVER_BASE_URL}/newWorkScope/singleHandover.do`
export const newWorkScopeallHandover_URL = `${SERVER_BASE_URL}/newWorkScope/allHandover.do`
export const newWorkScopegetHandoverUser_URL = `${SERVER_BASE_URL}/newWorkScope/getHandoverUser.do`
export const newWorkScopelistWait_URL = `${SERVER_BASE_URL}/newWorkScope/listWait.do`
export const newWorkScopefindByRegisterApproveId_URL = `${SERVER_BASE_URL}/newWorkScope/findByRegisterApproveId.do`
export const newWorkScopeapprove_URL = `${SERVER_BASE_URL}/newWorkScope/approve.do`
export const newWorkScopefindMessagedetailByMessageId_URL = `${SERVER_BASE_URL}/newWorkScope/findMessagedetailByMessageId.do`

export const bootPage_getBootPage_URL = `${SERVER_BASE_URL}/bootPage/getBootPage.do`

export const bootPage_getBootPopup_URL = `${SERVER_BASE_URL}/bootPopup/getBootPopup.do`
