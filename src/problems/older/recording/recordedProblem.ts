// What the older problem form holds, out of the row that it completes, and back into it.

import type { MarkedZone, ProblemNotes, QueuedProblem } from '@/contract/queues'
import { notesOfProblem } from '@/core/sending/queueOlder'
import { listProcess } from '@/core/values/values'
import { getRecord, getText } from '@/platform/store'
import type { ProblemFields } from '../../issue/newProblem'
import { notesOfZones } from './zones'

export interface RecordedProblem extends ProblemFields {
  /** The row as it stood when the form was filled from it. */
  of: string
  /** On a zoned drawing, what each mark is about. */
  zones: MarkedZone[]
}

/** The form of a row; one that was never saved only has its place. */
export function problemOf(row: QueuedProblem): Omit<RecordedProblem, 'of'> {
  const { bugtypeid, bugtypedesc, askdate, bugdesc, roomId: roomid, roomdesc } = row
  const { fixpersonid, fixpersonName, checkpersonid, checkpersonName, ccpersonid, ccpersonName } = row
  const [coopCompanyId = '', ...companyName] = row.page_w.split(',')
  return {
    ...{ roomid, roomdesc, bugtypeid, bugtypedesc, askdate, bugdesc },
    ...{ fixpersonid, fixpersonName, checkpersonid, checkpersonName },
    ...{ coopCompanyId, coopCompanyName: companyName.join() },
    ishurry: row.ifhurry === '1',
    imgList: row.question_img.split(',').filter(Boolean),
    selectPersonInfo: ccpersonName ? [{ id: ccpersonid, name: ccpersonName }] : [],
    zones: notesOfProblem(row).loctionList ?? [],
  }
}

/** @param apartmentId the zoned drawing on which the problem is marked, if it has one */
export function rowOf(form: RecordedProblem, row: QueuedProblem, apartmentId?: string): QueuedProblem {
  const { bugtypeid, bugtypedesc, askdate, bugdesc, roomdesc } = form
  const { fixpersonid, fixpersonName, checkpersonid, checkpersonName, selectPersonInfo } = form
  const zoned = apartmentId !== undefined && { isNew: 1, apartmentId, ...notesOfZones(form.zones) }
  return {
    ...row,
    ...{ bugtypeid, bugtypedesc, askdate, bugdesc, roomdesc },
    ...{ fixpersonid, fixpersonName, checkpersonid, checkpersonName },
    page_w: `${form.coopCompanyId},${form.coopCompanyName}`,
    ifhurry: form.ishurry ? '1' : '0',
    question_img: form.imgList.join(),
    // A team group may have no members.
    ccpersonid: selectPersonInfo.flatMap(({ id }) => id || []).join(),
    ccpersonName: selectPersonInfo.map(({ name }) => name).join(),
    form_flag: '1',
    parma: JSON.stringify({ ...notesOfProblem(row), ...zoned, choices: choicesOf(form) }),
  }
}

export const copySelection = [
  'CCPersonSelectArr',
  'personSelectPersonId',
  'classSelectArr',
  'classSelectPersonId',
] as const

/** Who is ticked in the picker of copy recipients. */
export function tickedRecipients(): Pick<RecordedProblem, 'selectPersonInfo'> {
  const accounts = (members: { loginName?: string }[]) => members.flatMap(({ loginName }) => loginName ?? []).join()
  const teams = (getRecord('classSelectPersonId') ?? []).map(({ groupName, user }) => {
    return { id: accounts(listProcess(user)), name: groupName }
  })
  const people = (getRecord('personSelectPersonId') ?? []).map(({ account: id, userName: name }) => ({ id, name }))
  return { selectPersonInfo: [...teams, ...people] }
}

/** The place and the category say which people are offered. */
export function offeredFor() {
  return {
    'searchRoom2.desFlag': getText('searchRoom2.desFlag'),
    floorId: getText('floorId'),
    'questionList.firstTypeFlag': getText('questionList.firstTypeFlag'),
    'questionList.firstTypeName': getText('questionList.firstTypeName'),
  }
}

/** What the pickers have found in the store: they shall find it again when the problem is opened again. */
function choicesOf({ selectPersonInfo }: RecordedProblem): ProblemNotes['choices'] {
  const ticked = selectPersonInfo.length > 0 ? copySelection.map(key => [key, getRecord(key)]) : []
  return { ...offeredFor(), ...Object.fromEntries(ticked) }
}
