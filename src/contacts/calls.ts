// What a tap on somebody in the contacts does: it opens the person's card, or calls and remembers whom. Every list hands
// on the same record, whatever its own fields are called:
//
//   <ContactItem :contact="contactOf(row)" calls />

import type { RecentContact } from '@/contract/contacts'
import { isDefine, isSame } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, setRecord } from '@/platform/store'

/** A person as any list of contacts spells the fields. */
export type ListedPerson = Partial<
  Record<
    'account' | 'loginName' | 'name' | 'userName' | 'flag' | 'companyName' | 'companyname' | 'mobile' | 'photo',
    string | null
  >
>

export function contactOf(person: ListedPerson): RecentContact {
  const known = (...spellings: (string | null | undefined)[]) => spellings.find(isDefine) ?? undefined
  return {
    mobile: known(person.mobile),
    // The table of members has the account of whoever looked at them, too.
    account: known(person.loginName, person.account),
    name: known(person.name, person.userName),
    isKeldo: isSame(person.flag, 1) ? '1' : '0',
    companyname: known(person.companyname, person.companyName),
    photo: known(person.photo),
  }
}

/** Dials at once; where there is no number, the user is told and nobody is remembered. */
export function callContact(win: AppWindow, contact: RecentContact): void {
  if (!win.dial(contact.mobile)) return
  rememberContact(contact)
  win.publish('favoriteContactsListLoc', 'reflash')
}

/** Newest first. This and the next one are also known as `favoriteContactsListLoc_fun`. */
export function recentContacts(): RecentContact[] {
  const contacts = getRecord('favoriteContactsListLoc')
  return Array.isArray(contacts) ? contacts : []
}

export function rememberContact(contact: RecentContact): void {
  const others = recentContacts().filter(({ account }) => !isSame(account, contact.account))
  setRecord('favoriteContactsListLoc', [contact, ...others].slice(0, 5))
}

/** What stands for a missing picture: the first letter of a name in Latin letters, the last two characters of any other. */
export function shotCutName(name: string): string {
  return /^[A-Za-z]+$/.test(name) ? name.charAt(0) : name.slice(-2)
}
