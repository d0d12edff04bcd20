import type { AppWindow } from '@/core/window/AppWindow'
import { isDefine, isSame } from '@/core/values/values'

type StaffFlag = string | number | null | undefined

/** Here only Keldo's own staff have a card. */
export function hasCard(isKeldo: StaffFlag): boolean {
  return isDefine(isKeldo) && !isSame(isKeldo, 0)
}

export function openCard(win: AppWindow, account: string, isKeldo: StaffFlag): void {
  win.open('personBaseInfo', {
    handOff: { getToPersonnalPageIskeldo: String(isKeldo), getToPersonnalPageSendUserAccount: account },
  })
}
