// What the form of a new problem holds, how it starts, and what becomes of it.

import type { Check } from '@/components/form/fields'
import type { Person, Recipient } from '@/contract/people'
import type { ProblemFamily } from '@/contract/problems'
import { formatDate } from '@/core/texts/dates'
import { t } from '@/core/texts/language'
import { takeChoicesBack } from '@/core/problems/lentChoices'
import { getProjectByProjectId, isInHongKong } from '@/core/projects/projects'
import type { RequestFields } from '@/core/server/requestFields'
import { checkRole } from '@/core/user/roles'
import { getRecord, getText, setText } from '@/platform/store'
import { readPlace, type PlaceWithMarks } from './problemPlace'

export interface NewProblem extends PlaceWithMarks, ProblemFields {
  /** Of its row in the outbox, also before there is one. */
  sqliteDataId: string
  currentProId: string
  isClimate: ProblemFamily
}

/** What each form of a problem asks for. */
export interface ProblemFields extends Pick<PlaceWithMarks, 'roomid' | 'roomdesc'> {
  bugtypeid: string
  /** The names of the four levels, joined by ">". */
  bugtypedesc: string
  /** "yyyy-MM-dd" */
  askdate: string
  ishurry: boolean
  bugdesc: string
  /** Paths of the photos. */
  imgList: string[]
  fixpersonid: string
  fixpersonName: string
  coopCompanyId: string
  coopCompanyName: string
  checkpersonid: string
  checkpersonName: string
  /** The copy recipients. */
  selectPersonInfo: Recipient[]
}

/** Before anything is known of it. */
export function emptyProblem(): NewProblem {
  return {
    ...{ sqliteDataId: '', currentProId: '', isClimate: '1' },
    ...{ projectitemid: '', roomid: '', roomdesc: '', md5Str: '', newRoomType: '2', curApartmentId: '' },
    ...{ thermalRegion: [], locationpoint: [] },
    ...{ bugtypeid: '', bugtypedesc: '', askdate: '', ishurry: false, bugdesc: '', imgList: [] },
    ...{ fixpersonid: '', fixpersonName: '', coopCompanyId: '', coopCompanyName: '' },
    ...{ checkpersonid: '', checkpersonName: '', selectPersonInfo: [] },
  }
}

/** Starts with the place, the category and the people chosen last. */
export function newProblem(): NewProblem {
  takeChoicesBack()
  return {
    sqliteDataId: `${Date.now()}${Math.floor(Math.random() * 100_000_001)}`,
    currentProId: getText('currentProId'),
    isClimate: (getText('dataTag') || '1') as ProblemFamily,
    ...readPlace(),
    bugtypeid: getText('bugtypeid'),
    bugtypedesc: getText('bugtypedesc'),
    askdate: isInHongKong() ? formatDate(Date.now() + 14 * 86_400_000) : '',
    ishurry: false,
    bugdesc: '',
    imgList: [],
    ...lastRectifier(),
    ...checker(),
    selectPersonInfo: recipientsOf(
      getRecord('selectPersonInfo'),
      getRecord('ccSelectPersonId'),
      getText('ccSelectUserName'),
    ),
  }
}

type Rectifier = Pick<Person, 'account' | 'userName' | 'companyId' | 'companyName'>

export function rectifierOf({ account, userName, companyId, companyName }: Rectifier) {
  return { fixpersonid: account, fixpersonName: userName, coopCompanyId: companyId, coopCompanyName: companyName }
}

export function checkerOf({ account, userName }: Pick<Person, 'account' | 'userName'>) {
  return { checkpersonid: account, checkpersonName: userName }
}

export function lastRectifier() {
  return rectifierOf({
    account: getText('newSelectPersonId'),
    userName: getText('newSelectUserName'),
    companyId: getText('fixProcompanyId'),
    companyName: getText('fixProCompanyName'),
  })
}

/** Who isn't a manager checks their own problems, unless they chose somebody. */
function checker(): Pick<NewProblem, 'checkpersonid' | 'checkpersonName'> {
  const user = getRecord('userInfo')
  if (user && !checkRole() && !getText('selectPersonId')) {
    setText('selectPersonId', user.account)
    setText('selectUserName', user.userName)
  }
  return { checkpersonid: getText('selectPersonId'), checkpersonName: getText('selectUserName') }
}

/** Also where only the ids are kept, and the names in one text. The ids of team groups may be numbers. */
export function recipientsOf(known: Recipient[] = [], ids: (string | number)[] = [], names = ''): Recipient[] {
  if (known.length > 0) return known.map(({ id, name }) => ({ id: String(id), name }))
  return ids.map((id, index) => ({ id: String(id), name: names.split(',')[index] ?? '' }))
}

/** What must hold before the problem is sent or saved. */
export function verifyData(form: ProblemFields): Check<ProblemFields>[] {
  const { roomid, roomdesc, bugtypeid, bugtypedesc, askdate, fixpersonid, checkpersonid, selectPersonInfo } = form
  const isCopied = selectPersonInfo.some(({ id }) => id.split(',').includes(fixpersonid))
  return [
    ['roomdesc', roomdesc && roomid, t('ID_THE_LOCATION_DESCRIPTION')],
    ['bugtypedesc', bugtypeid && bugtypedesc, t('ID_PROBLEM_CATEGORY_NOT_EMPTY')],
    ['askdate', askdate, t('ID_THE_DEADLINE_NoT_EMPTY')],
    ['fixpersonName', fixpersonid, t('ID_THE_RECTIFICATIONER_NoT_EMPTY')],
    ['checkpersonName', checkpersonid, t('ID_THE_CHECKER_NoT_EMPTY')],
    ['selectPersonInfo', !isCopied, t('ID_RECTIFICATIONER_AND_CC_STAFF')],
    ['checkpersonName', !fixpersonid || fixpersonid !== checkpersonid, t('ID_RECTIFICATIONER_AND_CHECKER')],
  ]
}

/** @param pointphoto the drawing with the marks, as a data address */
export function paramsQry(form: NewProblem, pointphoto: string): RequestFields {
  const { thermalRegion, locationpoint } = form
  const zoned = thermalRegion.length > 0
  return {
    projectid: form.currentProId,
    projectitemid: form.projectitemid,
    roomid: form.roomid,
    bugtypeid: form.bugtypeid,
    ifhurry: form.ishurry ? '1' : '0',
    askdate: form.askdate,
    bugdesc: form.bugdesc,
    fixpersonid: form.fixpersonid,
    checkpersonid: form.checkpersonid,
    ccpersonid: form.selectPersonInfo.map(({ id }) => id).join(),
    // A text for marks in zones, a list for the others.
    locationpoint: zoned ? JSON.stringify(thermalRegion.map(({ location }) => location)) : locationpoint,
    roomdesc: form.roomdesc,
    bugtypedesc: form.bugtypedesc,
    tableflag: '',
    filegourpid: '',
    coopCompanyId: form.coopCompanyId,
    coopCompanyName: form.coopCompanyName,
    isClimate: form.isClimate,
    lineCompanyId: getProjectByProjectId(form.currentProId)?.companyId ?? '',
    pointphoto,
    ...(zoned && {
      thermalRegion: thermalRegion.map(({ precinctsid, hotid }) => ({ precinctsId: precinctsid, thermalId: hotid })),
      apartmentId: form.curApartmentId,
    }),
  }
}
