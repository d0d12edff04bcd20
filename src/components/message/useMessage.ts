// What somebody writes to the people of some projects: a post, a safety meeting, a notice. The window describes its fields
// as any form does, and publishes the message with what its kind adds:
//
//   const { form, range, publish } = useMessage('2', () => win.ask('sendRange', { handOff: { editValue: '2' } }))
//   const fields = useFields(form, () => ({
//     fields: [
//       { kind: 'line', of: 'title', name: t('ID_TITLE'), limit: 20 },
//       { kind: 'text', of: 'content', limit: 0 },
//       { kind: 'photos', of: 'photos' },
//       range(),
//     ],
//     checks: messageChecks(form),
//   }))
//
//   if (await publish({ type: '2', class_type: '', classify: 0 })) win.close()
//
// It goes out at once or not at all, and only once, however often somebody has to try.

import type { ChosenProject, Post } from '@/contract/projectCircle'
import { everyPostType } from '@/contract/projectCircle'
import { useKeptForm } from '@/core/sending/keptForm'
import { isSameText, type Look } from '@/core/sending/look'
import { useSending, type Posted } from '@/core/sending/useSending'
import { NoticeMessage_add_URL, project_cycle_URL } from '@/core/server/endpoints'
import type { RequestFields } from '@/core/server/requestFields'
import { t } from '@/core/texts/language'
import { isDefine, listProcess } from '@/core/values/values'
import { getRecord } from '@/platform/store'
import type { Check, Field } from '../form/fields'
import { distinct, isSameRange, shortRange } from './range'

export interface Message {
  title: string
  content: string
  photos: string[]
  /** Those that came from the album. */
  fromAlbum: string[]
  /** Whose people get it. */
  projects: ChosenProject[]
  /** The sub-type, where the window offers several. */
  classType?: string
}

/**
 * @param kind each kind of message keeps a form of its own
 * @param chooseProjects gives nothing when the user has chosen nothing new
 * @param subKind where each has a form of its own
 */
export function useMessage(kind: string, chooseProjects: () => Promise<ChosenProject[] | undefined>, subKind = '') {
  const empty: Message = { title: '', content: '', photos: [], fromAlbum: [], projects: [] }
  const form = useKeptForm(empty, kind, subKind)
  const { post, giveUp } = useSending()

  const projectNames = () => distinct(form.projects.map(({ projectName }) => projectName))
  const projectIds = () => distinct(form.projects.map(({ projectId }) => projectId)).join(',')

  /** The field with the projects that get the message. */
  function range(): Field<Message> {
    const value = projectNames().join(',')
    return { kind: 'choice', of: 'projects', name: t('ID_SENDING_RANGE'), required: true, value, choose }
  }

  async function choose() {
    form.projects = (await chooseProjects()) ?? form.projects
  }

  /**
   * Whether the message is out; otherwise the user has been told why not.
   * @param fields what the kind adds to the request, or has in place of what was typed
   * @param photos those that have to go up first
   * @param done runs when it is out, also when the form has closed meanwhile
   */
  async function publish(
    fields: RequestFields,
    { photos = form.photos, done }: { photos?: string[]; done?: () => void } = {},
  ): Promise<boolean> {
    const { account, userName, isKeldo } = getRecord('userInfo') ?? {}
    const message = {
      title: form.title,
      content: form.content,
      send_user_account: account,
      send_user_name: userName,
      range_value: projectIds(),
      is_keldo: isKeldo,
      ...fields,
    }
    const options = { markedFor: shortRange(projectNames()), hasArrived, done }
    return (await post(NoticeMessage_add_URL, message, photos, options)).ok
  }

  /** Among the latest posts of the user. */
  async function hasArrived(look: Look, { fields, photos }: Posted) {
    const page = await look.ask<{ data?: Post[] }>(project_cycle_URL, {
      ...{ type: [...everyPostType, 2018], userAccount: getRecord('userInfo')?.account },
      ...{ pagenum: 1, pagesize: '20', isSelfSend: 100 },
    })
    return listProcess(page?.data).some(
      post =>
        look.isSince(post.sendTime) &&
        isSameText(post.title, fields.title) &&
        isSameText(post.content, fields.content) &&
        // Only the names of those that are chosen now are known.
        (fields.range_value !== projectIds() || isSameRange(post.rangeValue ?? '', projectNames().join(','))) &&
        listProcess(post.imgs).length === listProcess(fields.imgs ?? photos).length,
    )
  }

  return { form, range, publish, giveUp }
}

/** What every message must have. */
export function messageChecks({ title, content, projects }: Message): Check<Message>[] {
  return [
    ['title', isDefine(title), t('ID_THE_TITLE_CAN_NOT_BE_EMPTY'), { toast: 3000 }],
    ['content', isDefine(content), t('ID_THE_CONTENT_CAN_NOT_BE_EMPTY'), { toast: 3000 }],
    ['projects', projects.length > 0, t('ID_THE_SENDING_RANGE_CAN_NOT_BE_EMPTY'), { toast: 2000 }],
  ]
}

/** Without the faces and pictographs that the server can't keep. */
export function withoutFaces(text: string): string {
  return text.replace(/[\u{1F300}-\u{1F64F}]/gu, '')
}
