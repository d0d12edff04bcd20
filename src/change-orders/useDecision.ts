// The decision about an order, by whoever it lies with: they approve it or return it, with an opinion and photos.
//
//   const { fields, buttons } = useDecision(serialId, {
//     request: status => [rechange_zcheck_URL, { serialId, status }],
//     done: () => win.call('changeOrderList', 'init'),
//   })
//
//   <OrderPage :fields :buttons ... />

import { computed } from 'vue'
import type { FormButton } from '@/components/form/FormButtons.vue'
import { useFields } from '@/components/form/useFields'
import { useKeptForm } from '@/core/sending/keptForm'
import { useSending } from '@/core/sending/useSending'
import type { RequestFields } from '@/core/server/requestFields'
import { t } from '@/core/texts/language'
import { ownText } from '@/core/texts/ownTexts'
import { useWindow } from '@/core/window/useWindow'

/** 1 approves, 0 returns. */
type Status = 0 | 1

interface Decision {
  request: (status: Status) => [url: string, fields: RequestFields]
  /** Tells other windows, also when this one has closed. */
  done: (status: Status) => void
  /** A photo from the camera is drawn on first. */
  annotates?: boolean
}

/** @param of the id of the order: what was written about another one doesn't count */
export function useDecision(of: string, { request, done, annotates = true }: Decision) {
  const win = useWindow()
  const form = useKeptForm({ desc: '', photos: [] as string[] }, of)
  const fields = useFields(form, () => ({
    fields: [
      { kind: 'text', of: 'desc', name: ownText('opinion'), limit: 0 },
      { kind: 'photos', of: 'photos', name: t('ID_ADD_PICTURE'), max: 3, layout: 'slots', annotates },
    ],
  }))
  const buttons = computed<FormButton[]>(() => [
    { text: ownText('sendBack'), quiet: true, question: '确定审批不通过吗？', run: () => decide(0) },
    { text: t('ID_ID_APPROVED_SOND'), question: '确定审批通过吗？', run: () => decide(1) },
  ])
  const { post } = useSending()

  async function decide(status: Status) {
    const [url, decision] = request(status)
    const options = { older: true, done: () => done(status) }
    const { ok } = await post(url, { ...decision, desc: form.desc }, form.photos.filter(Boolean), options)
    if (!ok) return
    if (status === 1) win.openToastText('ID_SUCCESSFUL_SUBMISSION')
    else win.toast('审批退回成功')
    win.close()
  }

  return { fields, buttons }
}
