// Contacts: the people, companies and team groups of a project.

declare module './pages' {
  interface PageKeys {
    contactGroup: []
    contactUserList: []
    contactSearch: []
    myClass: []
    teamMembers: []
    personBaseInfo: []

    // What no window opens.
    searchPerson: []
    projectContacts: []
    phoneList_content: []
    contactList: []
  }
}

export {}
