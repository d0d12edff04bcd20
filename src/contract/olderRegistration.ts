// The older pages of registration and authority. Their forms are filled from sheets, which hand over in stored keys what was
// chosen, and say so in a channel.

import type { Reply } from './records'

declare module './pages' {
  interface PageKeys {
    userRegister: []
    userRetrievePassword: []
    userRegisterApprList: []
    userRegisterApprDetail: ['registerApproveId', 'apprPfName'?]
    userRegisterUserList: ['apprProjectId'?, 'apprCoopCompanyId'?]
    searchRegisterUser: ['apprProjectId'?, 'apprCoopCompanyId'?]

    respScope: []
    addRespScope: ['pfName'?]
    /** The place of the entry in the list that was read last, and what its sheets begin with. */
    editRespScope: ['blameProjectItemNum', 'lcId', 'piId', 'fqId', 'gwFlag', 'pfName'?, 'blameList'?]
    userProjectApprList: []
    userProjectApprDetail: ['approveProjectId', 'afterEdit'?, 'workRangeArr'?]
    userRegisterProjectPerson: ['apprNameId'?, 'apprCoopCompanyId'?, 'roleId'?, 'approveProjectId'?]
    userRegisterHandoverAuthorityt: [
      'userName',
      'userAccount',
      'floorListBeanList',
      'number'?,
      'firstCompany'?,
      'project'?,
      'byStages'?,
      'company'?,
      'role'?,
    ]
  }
}

/** Name and id of what was chosen: `lcName`, `lcId`; of several joined by ",". */
type Chosen<Prefix extends string> = Record<`${Prefix}Name` | `${Prefix}Id`, string>

declare module './store' {
  /** Line company, project, stage, buildings, partner company, company that builds, post (its id is that of the role). */
  interface StoredTexts extends Chosen<'lc' | 'pi' | 'fq' | 'pf' | 'cc' | 'gw' | 'js'> {
    /** Station role: "0" supervision, "1" contractor, "2" other. */
    gwFlag: string
    /** The id of the post itself. */
    addManagementId: string
  }

  /** The same of an application, as its approver has changed it, and the person whose work is handed over. */
  interface StoredTexts extends Chosen<'apprPf' | 'apprGw' | 'apprJs' | 'apprJjr'> {
    apprGwFlag: string
    registerManagementId: string
    apprProjectId: string
    /** Its stage. */
    apprNameId: string
    /** The company of the applicant. */
    apprCoopCompanyId: string
    /** Name of its line company. */
    companyNameParam: string
    /** Names of the buildings that it asks for, joined by ",". */
    workRange: string
  }

  /** What somebody answers for, as it is asked for and approved. Names and ids of buildings are joined by ",". */
  interface StoredTexts {
    blameProjectItemNum: string
    /** The buildings of the entry that is being changed. */
    projectFloorName: string
    /** The application that `userProjectApprDetail` shows, and the names that it has. */
    approveProjectId: string
    firstCompany: string
    project: string
    byStages: string
    company: string
    role: string
    /** The role that it asks for. */
    roleId: string
    workFloor: string
    /** What its approver has chosen in place of these buildings, or what a handover has added to them. */
    afterEdit: string
    workRangeArr: string
    /** The colleague who hands buildings over, and which: names and ids. */
    userName: string
    userAccount: string
    number: string
    numId: string
  }

  interface StoredRecords {
    /** The user's own authorities, as they were listed last. */
    blameList: OwnWorkScope[]
    /** All buildings of the colleague. */
    floorListBeanList: Floor[]
    /** The people of whatever project was asked for last. */
    'registerUserList.personInfoList': Reply<{ personList?: ProjectPerson[] }>
  }
}

export interface Floor {
  floorId: string
  floorName: string
}

/** What somebody answers for. */
export interface WorkScope {
  /** Line company. */
  conpany: string
  lcId: string
  projectName: string
  piId: string
  /** Stage. */
  projectFenQi: string
  fqId: string
  /** Buildings, joined by ",". */
  projectFloor: string
  pfId: string
  /** The partner company. */
  projectUnit: string
  ccId: string
  /** "监理", the company that builds, or "其他"; those who don't build have the ids "98" and "99". */
  projectStation: string
  gwId: string
  /** "0" supervision, "1" contractor, "2" other. */
  stationRole: string
  managementName: string
  managementId: string
  roleId: string
}

export interface OwnWorkScope extends WorkScope {
  /** "1" while an application for it waits. */
  waitapproval: string
  registerApproveId: string
}

export interface ProjectPerson {
  account: string
  name: string
  roleName: string
}

declare module './channels' {
  interface Channels {
    LCSUB: 'LC'
    PISUB: 'PI'
    FQSUB: 'FQ'
    PFSUB: 'PF'
    CCSUB: 'CC'
    GWSUB: 'GW'
    JSSUB: 'JS'
    APPRGWSUB: 'APPRGW'
    APPRJSSUB: 'APPRJS'
    APPRPFSUB: 'APPRPF'
    APPRJJRSUB: 'APPRJJR'
    /** Which buildings a colleague hands over: first those marked, then those confirmed. */
    workRange: 'APPRPF'
    workingRange: 'APPRPF'
  }
}
