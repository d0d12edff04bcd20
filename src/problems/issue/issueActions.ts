// What the rectifier and the checker of a problem can do with it: the form of each action, and its request.

import type { Check, Field, FormPlan } from '@/components/form/fields'
import type { IssueActionForm } from '@/contract/problems'
import type { AppWindow } from '@/core/window/AppWindow'
import {
  bugs_checkaccess_URL,
  bugs_checkback_URL,
  bugs_delay_URL,
  bugs_finish_URL,
  bugs_fixback_URL,
  bugs_fixchangepeople_URL,
} from '@/core/server/endpoints'
import { lendKeys } from '@/core/problems/lentChoices'
import { lastRectifierKeys } from '@/core/problems/problemChoices'
import { t } from '@/core/texts/language'
import type { RequestFields } from '@/core/server/requestFields'
import { isDefine } from '@/core/values/values'
import { askPerson } from './askPerson'

export interface IssueAction extends FormPlan<IssueActionForm> {
  title: string
  url: string
  /** Without `bugid`. */
  params: RequestFields
  /** What other versions of the page keep in place of some fields. */
  rows?: IssueActionForm['optionsQuestion']
}

/** By the page that shows the form; its texts follow the language when it is called while a screen renders. */
export const issueActions: Record<string, (form: IssueActionForm, win: AppWindow) => IssueAction> = {
  issueRectification: form => ({
    title: t('ID_PROBLEM_RECTIFICATION'),
    fields: [
      describing({ name: t('ID_RECTIFICATION_RESULTS'), hint: t('ID_PLEASE_ENTER_TEXT_REASON_50_2') }),
      { kind: 'photos', of: 'imgList', name: t('ID_INSPECTION_PICTURES'), required: true, max: 3 },
    ],
    checks: [filled('desc', isDefine(form.desc)), filled('imgList', form.imgList.length > 0)],
    url: bugs_finish_URL,
    params: { desc: form.desc, ...peopleOf(form) },
  }),

  issueAppeal: form => ({
    title: t('ID_PROBLEM_APPEALS'),
    fields: [
      describing({ name: t('ID_SUPPLEMENT_DESCRIPTION') }),
      { kind: 'photos', of: 'imgList', name: t('ID_ACCEPTANCE_PICTURES'), required: true, max: 3 },
    ],
    checks: [filled('desc', isDefine(form.desc)), filled('imgList', form.imgList.length > 0)],
    url: bugs_fixback_URL,
    params: { desc: form.desc, ...peopleOf(form) },
  }),

  issueTransfer: (form, win) => ({
    title: t('ID_PROBLEM_TRANSFER'),
    fields: [
      {
        kind: 'choice',
        of: 'personName',
        name: t('ID_TRANSFER_TO'),
        required: true,
        choose: () => chooseRectifier(form, win),
      },
      describing({ name: t('ID_REASONS_FOR_TRANSFER') }),
    ],
    checks: [filled('desc', isDefine(form.desc)), filled('personName', isDefine(form.personid))],
    url: bugs_fixchangepeople_URL,
    params: {
      desc: form.desc,
      personid: form.personid,
      coopCompanyId: form.coopCompanyId,
      coopCompanyName: form.coopCompanyName,
    },
  }),

  issueDelay: form => ({
    title: t('ID_DEFERRED_APPLICATION'),
    fields: [
      { kind: 'fact', name: t('ID_RECTIFICATION_PERIOD'), value: form.askdate },
      {
        kind: 'date',
        of: 'applyDelayTime',
        name: t('ID_EXPECT_TO_POSTPONE_TO'),
        hint: t('ID_SELECT_RECTIFICATION'),
        opensOn: form.askdate,
        takes: day => !form.askdate || day > form.askdate,
      },
      describing({ name: t('ID_SUPPLEMENT_DESCRIPTION') }),
    ],
    checks: [
      ['desc', isDefine(form.desc), t('ID_DESCRIBE_THE_REASON_FOR_THE_DEFER')],
      ['applyDelayTime', isDefine(form.applyDelayTime), t('ID_DESCRIBE_THE_DATE_FOR_THE_DEFER')],
    ],
    url: bugs_delay_URL,
    // Whoever decides reads the date from the brackets.
    params: { desc: `${form.desc},${t('ID_EXPECT_TO_POSTPONE_TO')}【${form.applyDelayTime}】` },
    rows: [
      { name: t('ID_RECTIFICATION_PERIOD'), value: form.askdate },
      { name: t('ID_EXPECT_TO_POSTPONE_TO'), value: form.applyDelayTime },
    ],
  }),

  /** Accepts a rectification, or sends it back. */
  issueCheck(form) {
    const accepts = form.checkFlag === 'access'
    const oneIsEnough = form.isHKCompany
    const [hasText, hasPhotos] = [isDefine(form.desc), form.imgList.length > 0]
    const hasOne = oneIsEnough && (hasText || hasPhotos)
    return {
      title: t('ID_PROBLEM_CHECK'),
      fields: [
        accepts && { kind: 'stars', of: 'rate', name: t('ID_ACCEPTANCE_SCORE'), required: true },
        describing({
          name: t(accepts ? 'ID_ACCEPTANCE_OPINION' : 'ID_REASONS_FOR_RETURN'),
          note: accepts && oneIsEnough ? t('ID_ACCEPTANCE_OPINION_SUBHEAD') : undefined,
          hint: t(accepts ? 'ID_PLEASE_ENTER_TEXT_REASON_50_3' : 'ID_PLEASE_ENTER_TEXT_REASON_50'),
        }),
        {
          kind: 'photos',
          of: 'imgList',
          name: t('ID_ACCEPTANCE_PICTURES'),
          note: accepts && oneIsEnough ? t('ID_ACCEPTANCE_PICTURES_SUBHEAD') : undefined,
          required: true,
          max: 3,
        },
      ],
      checks: [filled('desc', hasText || hasOne), filled('imgList', hasPhotos || hasOne)],
      url: accepts ? bugs_checkaccess_URL : bugs_checkback_URL,
      params: { desc: form.desc || ' ', ...peopleOf(form), ...(accepts && { rate: form.rate }) },
    }
  },
}

function describing(texts: { name: string; note?: string; hint?: string }): Field<IssueActionForm> {
  return { kind: 'text', of: 'desc', required: true, hint: t('ID_PLEASE_ENTER_TEXT_50'), ...texts }
}

function filled(of: keyof IssueActionForm, passes: boolean): Check<IssueActionForm> {
  return [of, passes, t('ID_ENTER_REQUIRED_ITEMS')]
}

function peopleOf({ fixpersonid, checkpersonid, isClimate }: IssueActionForm): RequestFields {
  return { fixpersonid, checkpersonid, isClimate }
}

async function chooseRectifier(form: IssueActionForm, win: AppWindow) {
  lendKeys(...lastRectifierKeys)
  const person = await askPerson(win, 'fixperson')
  if (!person) return
  const { account: personid, userName: personName, companyId: coopCompanyId, companyName: coopCompanyName } = person
  Object.assign(form, { personid, personName, coopCompanyId, coopCompanyName })
}
