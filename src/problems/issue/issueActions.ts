// What the rectifier and the checker of a problem can do with it: the form of each action, and its request.

import type { Action } from '@/components/action'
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
import { t } from '@/core/texts/language'
import { isInHongKong } from '@/core/projects/projects'
import type { RequestFields } from '@/core/server/requestFields'
import { isDefine } from '@/core/values/values'
import { askPerson } from './askPerson'

export interface IssueAction extends Omit<Action, 'submit'> {
  url: string
  /** Without `bugid`. */
  params: RequestFields
}

/** By the page that shows the form; its texts follow the language when it is called while a screen renders. */
export const issueActions: Record<string, (form: IssueActionForm, win: AppWindow) => IssueAction> = {
  issueRectification: form => ({
    title: t('ID_PROBLEM_RECTIFICATION'),
    text: { name: t('ID_RECTIFICATION_RESULTS'), hint: t('ID_PLEASE_ENTER_TEXT_REASON_50_2') },
    photos: { name: t('ID_INSPECTION_PICTURES') },
    checks: [hasAll(isDefine(form.desc) && form.imgList.length > 0)],
    url: bugs_finish_URL,
    params: { desc: form.desc, ...peopleOf(form) },
  }),

  issueAppeal: form => ({
    title: t('ID_PROBLEM_APPEALS'),
    text: { name: t('ID_SUPPLEMENT_DESCRIPTION'), hint: t('ID_PLEASE_ENTER_TEXT_50') },
    photos: { name: t('ID_ACCEPTANCE_PICTURES') },
    checks: [hasAll(isDefine(form.desc) && form.imgList.length > 0)],
    url: bugs_fixback_URL,
    params: { desc: form.desc, ...peopleOf(form) },
  }),

  issueTransfer: (form, win) => ({
    title: t('ID_PROBLEM_TRANSFER'),
    rows: [
      {
        name: t('ID_TRANSFER_TO'),
        value: form.personName,
        hint: t('ID_PLEASE_SELECT'),
        required: true,
        choose: () => chooseRectifier(form, win),
      },
    ],
    text: { name: t('ID_REASONS_FOR_TRANSFER'), hint: t('ID_PLEASE_ENTER_TEXT_50') },
    checks: [hasAll(isDefine(form.desc)), hasAll(isDefine(form.personid))],
    url: bugs_fixchangepeople_URL,
    params: {
      desc: form.desc,
      personid: form.personid,
      coopCompanyId: form.coopCompanyId,
      coopCompanyName: form.coopCompanyName,
    },
  }),

  issueDelay: (form, win) => ({
    title: t('ID_DEFERRED_APPLICATION'),
    rows: [
      { name: t('ID_RECTIFICATION_PERIOD'), value: form.askdate },
      {
        name: t('ID_EXPECT_TO_POSTPONE_TO'),
        value: form.applyDelayTime,
        hint: t('ID_SELECT_RECTIFICATION'),
        choose: () => chooseDeadline(form, win),
      },
    ],
    text: { name: t('ID_SUPPLEMENT_DESCRIPTION'), hint: t('ID_PLEASE_ENTER_TEXT_50') },
    checks: [
      { passes: isDefine(form.desc), otherwise: t('ID_DESCRIBE_THE_REASON_FOR_THE_DEFER') },
      { passes: isDefine(form.applyDelayTime), otherwise: t('ID_DESCRIBE_THE_DATE_FOR_THE_DEFER') },
    ],
    url: bugs_delay_URL,
    // Whoever decides reads the date from the brackets.
    params: { desc: `${form.desc},${t('ID_EXPECT_TO_POSTPONE_TO')}【${form.applyDelayTime}】` },
  }),

  /** Accepts a rectification, or sends it back. */
  issueCheck(form) {
    const accepts = form.checkFlag === 'access'
    const oneIsEnough = isInHongKong()
    const [hasText, hasPhotos] = [isDefine(form.desc), form.imgList.length > 0]
    return {
      title: t('ID_PROBLEM_CHECK'),
      stars: accepts ? t('ID_ACCEPTANCE_SCORE') : undefined,
      text: {
        name: t(accepts ? 'ID_ACCEPTANCE_OPINION' : 'ID_REASONS_FOR_RETURN'),
        note: accepts && oneIsEnough ? t('ID_ACCEPTANCE_OPINION_SUBHEAD') : undefined,
        hint: t(accepts ? 'ID_PLEASE_ENTER_TEXT_REASON_50_3' : 'ID_PLEASE_ENTER_TEXT_REASON_50'),
      },
      photos: {
        name: t('ID_ACCEPTANCE_PICTURES'),
        note: accepts && oneIsEnough ? t('ID_ACCEPTANCE_PICTURES_SUBHEAD') : undefined,
      },
      checks: [hasAll(oneIsEnough ? hasText || hasPhotos : hasText && hasPhotos)],
      url: accepts ? bugs_checkaccess_URL : bugs_checkback_URL,
      params: { desc: form.desc || ' ', ...peopleOf(form), ...(accepts && { rate: form.rate }) },
    }
  },
}

function hasAll(passes: boolean) {
  return { passes, otherwise: t('ID_ENTER_REQUIRED_ITEMS') }
}

function peopleOf({ fixpersonid, checkpersonid, isClimate }: IssueActionForm): RequestFields {
  return { fixpersonid, checkpersonid, isClimate }
}

async function chooseRectifier(form: IssueActionForm, win: AppWindow) {
  const person = await askPerson(win, 'fixperson')
  if (!person) return
  const { account: personid, userName: personName, companyId: coopCompanyId, companyName: coopCompanyName } = person
  Object.assign(form, { personid, personName, coopCompanyId, coopCompanyName })
}

/** Only a day after the present deadline. */
async function chooseDeadline(form: IssueActionForm, win: AppWindow) {
  const day = await win.chooseDay(form.askdate)
  if (!day) return
  if (form.askdate && day <= form.askdate) return win.openToastText('ID_THE_DEADLINE_NOT_EARLIER')
  form.applyDelayTime = day
}
