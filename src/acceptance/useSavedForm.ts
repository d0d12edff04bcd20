import type { AcceptanceForm, SavedReport } from '@/contract/acceptance'
import { useWindow } from '@/core/window/useWindow'
import { removeKeys } from '@/platform/store'

/** What the pending list has saved, when this window opens from there; `icacheId` is the id of its row. */
export function useSavedForm<Form extends SavedReport | AcceptanceForm>(): (Form & { icacheId: string }) | undefined {
  const win = useWindow()
  const isSaved = win.handOffText('pendingListPageFlag') === '1'
  removeKeys('pendingListPageFlag')
  return isSaved
    ? (win.handOff('node_viewid_text_pendingList') as (Form & { icacheId: string }) | undefined)
    : undefined
}
