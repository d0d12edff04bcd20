// The approver to whom an older form goes, as a field of it: one of those of a partner company, all in sight.
//
//   const approver = useApprover(form)
//   approver.look(companyId)      whenever the company is another one
//   const fields = useFields(form, () => ({ fields: [approver.field()], checks: approver.checks('请选择注册审批人.') }))

import { computed, ref } from 'vue'
import type { Check, RowField } from '@/components/form/fields'
import { useRecord } from '@/components/useRecord'
import { ownText } from '@/core/texts/ownTexts'
import { useWindow } from '@/core/window/useWindow'
import { approversOf } from '../ways'

interface Approved {
  /** The account of the approver. */
  approveUser: string
}

/** @param companyId may be chosen later */
export function useApprover(form: Approved, companyId = '') {
  const win = useWindow()
  const company = ref(companyId)
  const approvers = useRecord(() => approversOf(win, company.value).read(), { waits: !companyId })
  const found = computed(() => (company.value ? approvers.value : undefined))
  const name = '注册审批人'

  return {
    /** Whoever was chosen before goes. @param companyId may be empty */
    look(companyId: string) {
      form.approveUser = ''
      company.value = companyId
      if (companyId) void approvers.reload()
    },

    field(): RowField<Approved> {
      if (company.value && approvers.state === 'failed')
        return {
          kind: 'choice',
          of: 'approveUser',
          name,
          required: true,
          hint: ownText('retry'),
          choose: approvers.reload,
        }
      if (!found.value?.length) return { kind: 'fact', name, value: found.value && '未设置' }
      return {
        kind: 'options',
        of: 'approveUser',
        name,
        required: true,
        options: found.value.map(({ id, name }) => ({ value: id, text: name })),
      }
    },

    /** @param unchosen what the user is told who hasn't chosen one */
    checks(unchosen: string): Check<Approved>[] {
      const missing = '请在栎工工程管理平台-合同管理中设置注册审批人.'
      return [
        ['approveUser', found.value?.length !== 0, missing, { toast: 4000 }],
        ['approveUser', form.approveUser, unchosen, { toast: 4000 }],
      ]
    },
  }
}
