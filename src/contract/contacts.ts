// Contacts: the people, companies and team groups of a project.

declare module './pages' {
  interface PageKeys {
    contactGroup: []
    contactUserList: []
    contactSearch: []
    myClass: []
    teamMembers: []
    personBaseInfo: ['getToPersonnalPageIskeldo'?, 'getToPersonnalPageSendUserAccount'?]

    // What no window opens.
    searchPerson: []
    projectContacts: []
    phoneList_content: []
    contactList: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** Whose card the project circle opens: "1" for Keldo's own staff, and the account. */
    getToPersonnalPageIskeldo: string
    getToPersonnalPageSendUserAccount: string
  }
}

export {}
