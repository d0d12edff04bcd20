// Changing the language: a question first, and before the first switch to English the privacy agreement.

import { ref } from 'vue'
import { currentLanguage, setLan, t, type LanguageCode } from '@/core/texts/language'
import { useWindow } from '@/core/window/useWindow'
import { getText, setText } from '@/platform/store'

export function useLanguageSwitch() {
  const win = useWindow()
  /** Whether the page is to show `PrivacyAgreement`. */
  const agreementShown = ref(false)

  async function propose(code: LanguageCode) {
    if (code === currentLanguage()) return
    const answer = await win.alert({
      title: t('ID_TIPS_TITLE'),
      text: t('ID_SWITCH_TIPS'),
      buttons: [t('ID_CANCEL'), t('ID_CONFIRM')],
    })
    if (answer !== 1) return
    if (code === 'en_us' && !getText('isReadKestrinPrivacyAgreement')) agreementShown.value = true
    else switchTo(code)
  }

  function agree(accepted: boolean) {
    agreementShown.value = false
    if (accepted) {
      setText('isReadKestrinPrivacyAgreement', 'YES')
      return switchTo('en_us')
    }
    void win.alert({
      title: 'Tips',
      text: 'You must agree to the Kestrin Privacy Agreement to successfully change language .',
      buttons: ['Cancel', 'I know'],
    })
  }

  function switchTo(code: LanguageCode) {
    setLan(code)
    win.publish('msgId_changeLanguage', '')
  }

  return { agreementShown, propose, agree }
}
