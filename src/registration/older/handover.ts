// Whether whoever is approved takes over the work of a colleague, and of whom: fields of the older approvals.

import type { Field } from '@/components/form/fields'

export interface Handover {
  /** "1" new work, "2" that of a colleague. */
  registerMode: string
  /** The account of the colleague, and how they are shown. */
  handoverUser: string
  handoverName: string
}

export const noColleague = { handoverUser: '', handoverName: '' }

/** @param colon what follows the names of the fields */
export function handoverFields(form: Handover, choose: () => unknown, colon = ''): (Field<Handover> | false)[] {
  return [
    {
      kind: 'options',
      of: 'registerMode',
      name: `性质${colon}`,
      required: true,
      options: [
        { text: '新增', value: '1' },
        { text: '交接', value: '2' },
      ],
      choose: mode => mode === '1' && Object.assign(form, noColleague),
    },
    form.registerMode === '2' && { kind: 'choice', of: 'handoverName', name: `交接人${colon}`, required: true, choose },
  ]
}
