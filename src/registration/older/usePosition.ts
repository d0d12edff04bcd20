// What somebody is on a site, as fields of an older form: three buttons say whether they supervise, build or do something
// else, and sheets the company that builds and the post.
//
//   const { picking, pick } = usePicking()
//   const position = usePosition(form, pick)
//   const fields = useFields(form, () => ({ fields: [...position.fields()] }))

import { ref } from 'vue'
import type { Field } from '@/components/form/fields'
import { t } from '@/core/texts/language'
import { useWindow } from '@/core/window/useWindow'
import { setText } from '@/platform/store'
import { onChosen, sheets, type Sheet } from './choiceSheets'
import type { Choice } from '../ways'

export interface Position {
  /** "0" supervision, "1" contractor, "2" other. */
  stationRole: string
  /** As people read it; of a contractor the company that builds. */
  position: string
  relatedDependentId: string
  post: string
  roleId: string
  managementId: string
}

export const emptyPosition = (): Position => ({
  ...{ stationRole: '', position: '', relatedDependentId: '', post: '', roleId: '', managementId: '' },
})

/** In authorities these stand in place of a company for those who don't build, by station role. */
export const stationIds: Record<string, string> = { 0: '98', 2: '99' }

/** Whether that is one: a contractor may have one of the others until they choose theirs. */
export function isCompany(id: string): boolean {
  return !Object.values(stationIds).includes(id)
}

interface PositionKind {
  sheets: Record<'GW' | 'JS', Sheet>
  /** Tells the sheet with the posts the station role. */
  flag: 'gwFlag' | 'apprGwFlag'
  ids?: typeof stationIds
}

export function usePosition(
  form: Position,
  pick: (sheet: Sheet) => void,
  { sheets: { GW: builders, JS: posts }, flag, ids = {} }: PositionKind = { sheets, flag: 'gwFlag' },
) {
  const win = useWindow()
  const isOpen = ref(false)

  onChosen(win, builders, (position, relatedDependentId) => Object.assign(form, { position, relatedDependentId }))
  onChosen(win, posts, (post, roleId, managementId) => Object.assign(form, { post, roleId, managementId }))

  /**
   * @param stationRole any other value than "0", "1" and "2" says nothing
   * @param builder the company that builds; a contractor without one keeps that of before
   */
  function stand(stationRole: string, builder?: Choice) {
    if (!['0', '1', '2'].includes(stationRole)) return
    setText(flag, stationRole)
    form.stationRole = stationRole
    const name = stationRole === '0' ? '监理' : t('ID_OTHER')
    const shown = stationRole === '1' ? builder : { id: ids[stationRole] ?? '', name }
    if (shown) Object.assign(form, { position: shown.name, relatedDependentId: shown.id })
  }

  /** Posts depend on it. */
  function chooseRole(stationRole: string) {
    Object.assign(form, { post: '', roleId: '' })
    stand(stationRole)
    if (stationRole === '1') pick(builders)
  }

  return {
    /** Shows what somebody is already. */
    stand,
    fields: ({ position = t('ID_POSITION'), post = t('ID_JOBS'), required = true } = {}): (
      Field<Position> | false
    )[] => [
      { kind: 'choice', of: 'position', name: position, required, choose: () => (isOpen.value = !isOpen.value) },
      isOpen.value && {
        kind: 'options',
        of: 'stationRole',
        name: '',
        options: [
          { text: '监理', value: '0' },
          { text: '施工方', value: '1' },
          { text: t('ID_OTHER'), value: '2' },
        ],
        choose: chooseRole,
      },
      { kind: 'choice', of: 'post', name: post, required, choose: () => pick(posts) },
    ],
  }
}
