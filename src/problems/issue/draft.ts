// What a draft of a new problem holds, in the outbox of the newer problem module.

import type { OutboxRow } from '@/contract/queues'
import { outboxRow } from '@/core/sending/queueOutbox'
import { addQuestion_URL } from '@/core/server/endpoints'
import { emptyProblem, paramsQry, recipientsOf, type NewProblem } from './newProblem'
import { marksOf } from './problemPlace'

/** What other versions of the form keep beside the fields, or in place of them. */
interface DraftRows {
  /** What the first rows show: the place, the marks, the category and the deadline. */
  optionsQuestion: { content: string }[]
  ccpersonid: string[]
  ccpersonName: string
}

type Draft = NewProblem & DraftRows & { pointphoto: string }

export function readDraft(viewData: string): Pick<Draft, 'pointphoto'> & { form: NewProblem } {
  const saved = JSON.parse(viewData) as Partial<Draft>
  const { thermalRegion = [], locationpoint, optionsQuestion, ccpersonid, ccpersonName, pointphoto = '' } = saved
  const own = Object.entries(saved).filter(([name]) => name in emptyProblem())
  const form: NewProblem = {
    ...emptyProblem(),
    newRoomType: thermalRegion.length > 0 ? '1' : '2',
    askdate: optionsQuestion?.[3]?.content ?? '',
    ...Object.fromEntries(own),
    // A text where the marks lie in zones, which have them, too.
    locationpoint: Array.isArray(locationpoint) ? locationpoint : [],
    selectPersonInfo: recipientsOf(saved.selectPersonInfo, ccpersonid, ccpersonName),
  }
  return { form, pointphoto }
}

export function draftOf(form: NewProblem, pointphoto: string): OutboxRow {
  const [type, , ...title] = form.bugtypedesc.split('>')
  const { roomdesc, bugtypedesc, askdate, selectPersonInfo } = form
  const rows: DraftRows = {
    optionsQuestion: [roomdesc, marksOf(form).text, bugtypedesc, askdate].map(content => ({ content })),
    ccpersonid: selectPersonInfo.map(({ id }) => id),
    ccpersonName: selectPersonInfo.map(({ name }) => name).join(),
  }
  return outboxRow({
    id: form.sqliteDataId,
    url: addQuestion_URL,
    params: paramsQry(form, pointphoto),
    photos: form.imgList,
    viewName: 'createIssue',
    viewData: { ...form, ...rows, pointphoto },
    extendData: { title: title.join('>'), type, location: form.roomdesc },
  })
}
