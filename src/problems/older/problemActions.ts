// What can be done with a problem in the older windows: the form of each action, and its request.

import type { Check, Field, FormPlan } from '@/components/form/fields'
import type { OlderAction, OlderActionPage } from '@/contract/olderProblems'
import {
  bugs_checkaccess_URL,
  bugs_checkback_URL,
  bugs_delay_URL,
  bugs_finish_URL,
  bugs_fixback_URL,
  bugs_fixchangepeople_URL,
} from '@/core/server/endpoints'
import type { RequestFields } from '@/core/server/requestFields'
import { decodeEntities } from '@/core/problems/problems'
import { withoutEmptyLevels } from '@/core/texts/emptyLevels'
import { t } from '@/core/texts/language'
import { isDefine } from '@/core/values/values'

export interface ActionForm extends Required<Omit<OlderAction, 'imagepath'>> {
  /** Of the problem, for a request that shows them. */
  roomdesc: string
  bugtypedesc: string
  photos: string[]
}

interface ProblemAction extends FormPlan<ActionForm> {
  title: string
  /** Of the button that ends the form. */
  button: string
  url: string
  /** Beside the problem and the text. */
  params?: RequestFields
  /** Goes out at once, in place of waiting in the pending list. */
  atOnce?: boolean
  /** Under the fields stand the people of the problem. */
  showsPeople?: boolean
}

const fixed = { title: '提示', button: '确定' }

/** By page; its texts follow the language when it is called while a screen renders. */
export const problemActions: Record<OlderActionPage, (form: ActionForm, chooseRectifier: () => void) => ProblemAction> =
  {
    quesCorrectFinish: form => ({
      title: t('ID_RECTIFICATION_COMPLETED'),
      button: t('ID_CONFIRM_SUBMIT'),
      fields: [
        text(t('ID_RECTIFICATION_RESULTS'), t('ID_DESCRIBE_THE_RECTIFICATION_RESULTS')),
        photos({ required: true }),
      ],
      checks: [
        ['desc', isDefine(form.desc), t('ID_ENTER_THE_RECTIFICATION_RESULTS'), { button: t('ID_CONFIRM_SECOND') }],
        hasPhotos(form),
      ],
      url: bugs_finish_URL,
      showsPeople: true,
    }),

    quesCorrectOthers: (form, chooseRectifier) => ({
      title: t('ID_PROBLEM_TRANSFER'),
      button: t('ID_CONFIRM_TRANSFER'),
      fields: [
        { kind: 'choice', of: 'personName', name: t('ID_TRANSFER_TO'), required: true, choose: chooseRectifier },
        text(t('ID_REASONS_FOR_TRANSFER'), t('ID_TASK_ASSIGNMENT')),
      ],
      checks: [
        ['desc', isDefine(form.desc), '请输入转交原因!'],
        ['personName', isDefine(form.personid), '请选择转交人!'],
      ],
      telling: fixed,
      url: bugs_fixchangepeople_URL,
      params: {
        personid: form.personid,
        coopCompanyId: form.coopCompanyId,
        coopCompanyName: form.coopCompanyName,
      },
    }),

    quesCorrectAbort: form => ({
      title: t('ID_PROBLEM_APPEALS'),
      button: t('ID_CONFIRM_TO_RETURN'),
      fields: [text(t('ID_REASONS_FOR_RETURN'), t('ID_DESCRIBE_THE_RETURN_REASONS')), photos({ required: true })],
      checks: [['desc', isDefine(form.desc), t('ID_ENTER_THE_RETURN_CAUSE')], hasPhotos(form)],
      url: bugs_fixback_URL,
      showsPeople: true,
    }),

    quesCorrectDelay: form => ({
      title: t('ID_APPLICATION_FOR_DEFERRAL'),
      button: t('ID_SUBMIT_AN_APPLICATION'),
      fields: [
        { kind: 'fact', name: t('ID_PROBLEM_SITUATION'), value: withoutEmptyLevels(decodeEntities(form.roomdesc)) },
        { kind: 'fact', name: t('ID_PROBLEM_CATEGORY'), value: decodeEntities(form.bugtypedesc) },
        text(t('ID_APPLICATION_REASON'), t('ID_DESCRIBE_THE_REASON_FOR_THE_DEFER')),
      ],
      checks: [['desc', isDefine(form.desc), '请输入延期理由!']],
      telling: fixed,
      url: bugs_delay_URL,
      atOnce: true,
      showsPeople: true,
    }),

    quesCorrectBack: form => ({
      title: t('ID_RECTIFICATION'),
      button: '确认',
      fields: [text(t('ID_REASONS_FOR_RECTIFICATION'), t('ID_DESCRIBE_THE_REASON_FOR_THE_RECTIFICATION'))],
      checks: [['desc', isDefine(form.desc), '请输入整改原因!']],
      telling: fixed,
      url: bugs_checkback_URL,
      atOnce: true,
    }),

    feedback: form => ({
      title: t('ID_ACCEPTANCE_FEEDBACK'),
      button: t('ID_CONFIRM_ACCEPTANCE'),
      fields: [
        { kind: 'stars', of: 'rate', name: t('ID_EVALUATION'), wordless: true },
        photos(),
        text(t('ID_ACCEPTANCE_OPINION'), t('ID_TIMELY_COMPLETION_OF_RECTIFICATION')),
      ],
      checks: [['desc', isDefine(form.desc), t('ID_ENTER_THE_INSPECTION_OPINION')]],
      url: bugs_checkaccess_URL,
      params: { rate: form.rate },
    }),

    quesBack: form => ({
      title: t('ID_RETURN_TO_RECTIFY'),
      button: t('ID_CONFIRM_TO_RETURN'),
      fields: [text(t('ID_REASONS_FOR_RETURN'), t('ID_DESCRIBE_THE_RETURN_REASONS'))],
      checks: [['desc', isDefine(form.desc), t('ID_ENTER_THE_RETURN_CAUSE')]],
      url: bugs_checkback_URL,
    }),
  }

function text(name: string, hint: string): Field<ActionForm> {
  return { kind: 'text', of: 'desc', name, hint, required: true, limit: 0 }
}

function photos({ required = false } = {}): Field<ActionForm> {
  return { kind: 'photos', of: 'photos', name: t('ID_PICTURES'), required, max: 3, viewer: 'messagePictureDetail' }
}

function hasPhotos(form: ActionForm): Check<ActionForm> {
  return ['photos', form.photos.length > 0, t('ID_ADD_THE_RECTIFICATION_PICTURE')]
}
