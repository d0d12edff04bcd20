// The older pages of registration and authority. Their forms are filled from sheets, which hand over in stored keys what was
// chosen, and say so in a channel.

import type { Reply } from './records'

declare module './pages' {
  interface PageKeys {
    userRegister: []
    userRetrievePassword: []
    userRegisterApprList: []
    userRegisterApprDetail: ['registerApproveId']
    userRegisterUserList: ['apprProjectId'?, 'apprCoopCompanyId'?]
    searchRegisterUser: ['apprProjectId'?, 'apprCoopCompanyId'?]

    respScope: []
    addRespScope: []
    editRespScope: []
    userProjectApprList: []
    userProjectApprDetail: []
    userRegisterProjectPerson: []
    userRegisterHandoverAuthorityt: []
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

  interface StoredRecords {
    /** The people of whatever project was asked for last. */
    'registerUserList.personInfoList': Reply<{ personList?: ProjectPerson[] }>
  }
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
  }
}
