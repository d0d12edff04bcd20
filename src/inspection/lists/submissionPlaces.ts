// How the places of a submission stand for whom, and what a tap on one opens; each list goes by the name of its page.

import type { CommitType, NodeDetailRow } from '@/contract/inspection'
import { t } from '@/core/texts/language'
import { getRecord } from '@/platform/store'
import { inspector } from '../inspector'
import type { PlaceRow } from './placeRow'

interface SubmissionPlaces {
  title: () => string
  /** Who records something from here. */
  committype: CommitType
  /** By their names, the last first. */
  sorted?: boolean
  shows: (place: NodeDetailRow) => Omit<PlaceRow, 'id' | 'name'>
  /** What the phone has recorded of it, to read; or the form that records it. */
  opens: (place: NodeDetailRow) => 'record' | 'nodeInspectionCheck' | 'nodeInspectionCheckMes' | 'again'
}

const resultOf = ({ mainpass }: NodeDetailRow) => ({ 0: '不合格', 1: '合格' })[Number(mainpass)]

/** Contractors see what they have checked, everybody else what was accepted. */
function stateOf({ status }: NodeDetailRow) {
  const isDone = Number(status) > 0
  const verb = inspector() === 'contractor' ? '自检' : '验收'
  return { state: `${isDone ? '已' : '未'}${verb}`, isDone }
}

export const submissionPlaces: Partial<Record<string, SubmissionPlaces>> = {
  getNodeDetail: {
    title: () => '验收审批',
    committype: '2',
    sorted: true,
    shows(place) {
      const button = ['录入', resultOf(place), '已复验'][Number(place.status)]
      if (inspector() !== 'contractor') return { ...stateOf(place), progress: place.fpresent || 0, button }
      return Number(place.status) === 2 ? { button } : { ...stateOf(place), button }
    },
    opens: ({ status }) => ([1, 2].includes(Number(status)) ? 'record' : 'nodeInspectionCheck'),
  },

  getNodeDetailSubmitJia: {
    title: () => '节点验收',
    committype: '3',
    sorted: true,
    shows(place) {
      const { status, mainpass, fpresent } = place
      const toSample = Number(mainpass) === 1 ? '抽检' : resultOf(place)
      const isDone = Number(status) > 0
      return {
        ...{ state: isDone ? '已验收' : '未验收', isDone, progress: fpresent || 0 },
        button: ['未验收', toSample, resultOf(place)][Number(status)],
      }
    },
    opens: ({ status, mainpass }) =>
      Number(status) === 1 && Number(mainpass) !== 0 ? 'nodeInspectionCheck' : 'record',
  },

  /** What has failed can be reported again at once. */
  getNodeDetailSubmit: {
    title: () => t('ID_IMAGE_PROGRESS'),
    committype: '1',
    shows({ status, mainpass, lstatus }) {
      const waits = { state: t('ID_TO_BE_CHECKED') }
      const open = { state: '未自检', button: '录入' }
      if (Number(mainpass) === -1) return waits
      if (Number(mainpass) === 1) return { state: '合格', isDone: true }
      if ([2, 3].includes(Number(lstatus)))
        return ['JFGCS', 'JLY'].includes(getRecord('userInfo')?.roleCode ?? '') ? waits : open
      return [open, { state: '已自检', isDone: true, button: '修改' }][Number(status)] ?? {}
    },
    opens: () => 'again',
  },

  getNodeDetailSubmitMes: {
    title: () => '验收审批',
    committype: '2',
    shows: place => ({ ...stateOf(place), button: Number(place.status) === 0 ? '录入' : resultOf(place) }),
    opens: ({ status }) => (Number(status) === 1 ? 'record' : 'nodeInspectionCheckMes'),
  },
}
