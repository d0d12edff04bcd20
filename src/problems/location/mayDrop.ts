import { t } from '@/core/texts/language'
import { ownText } from '@/core/texts/ownTexts'
import type { AppWindow } from '@/core/window/AppWindow'

/**
 * Asks whether marks outside every zone may go: the server knows a mark on a zoned drawing by its zone.
 * @param marks tells which
 */
export async function mayDrop(win: AppWindow, marks: string): Promise<boolean> {
  const text = `${ownText('marksOutside')}${marks}`
  return (await win.alert({ title: t('ID_NOTIFICATION'), text, buttons: [t('ID_CANCEL'), t('ID_CONTINUE')] })) === 1
}
