// How a drawing window is left: for the location picker below, which builds its description of the place anew.

import { t } from '@/core/texts/language'
import { useWindow } from '@/core/window/useWindow'

/** @param drop drops what is unsaved, and tells whether there was anything */
export function useLeaving(drop: () => unknown): () => void {
  const win = useWindow()

  function leave() {
    win.publish('initSearchRoom', '')
    win.close()
  }

  async function clearInsertData() {
    if (await drop()) {
      const text = t('ID_THE_CURRENT_PROBLEM_IS_NOT_SAVED')
      await win.alert({ title: t('ID_NOTIFICATION'), text, buttons: [t('ID_CONFIRM')] })
    }
    leave()
  }

  win.onBack(() => {
    void clearInsertData()
    return true
  })
  win.offer('second', leave)
  win.offer('closePage', () => win.close())
  return leave
}
