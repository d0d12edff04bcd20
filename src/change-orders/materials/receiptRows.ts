// What a receipt tells, for `RecordRows`.

import type { RecordRow } from '@/components/RecordRows.vue'
import { t } from '@/core/texts/language'
import { ownText } from '@/core/texts/ownTexts'
import { listProcess } from '@/core/values/values'
import { receiptState } from './materialStates'
import type { ShownReceipt } from './useReceipt'

export function receiptRows({ details, status }: ShownReceipt): RecordRow[] {
  const isVoided = Boolean(details.rejectReason)
  return [
    [t('ID_CURRENT_STATUS'), isVoided ? ownText('voided') : receiptState(details.status, status).state],
    isVoided && [ownText('voidReason'), details.rejectReason, { bad: true }],
    [t('ID_MATERIAL_NAME'), details.materielName],
    [t('ID_PHASE'), details.proName],
    [ownText('supplier'), details.supplierName],
    [ownText('delivered'), details.submitDate],
    [ownText('number'), details.receiveId],
  ]
}

/** Whom to call. */
export function contactRows({ details: { contacts } }: ShownReceipt): RecordRow[] {
  return listProcess(contacts).map(({ roleName, userName, mobile }) => [roleName, userName, { mobile }])
}
