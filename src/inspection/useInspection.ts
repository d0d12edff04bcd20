// The form of the inspection: a place, the items of its step, and what somebody finds there. What is entered stays in it,
// also when the phone ends the page. `<InspectionFields>` shows it:
//
//   const inspection = useInspection({ restore: async items => findingsOf(stored.termlist, items) })
//   const record = inspection.record({ fpresent: '60' })
//   save2LocStorage(record, inspection.results)

import { computed, shallowRef, type ComputedRef, type Reactive, type ShallowRef } from 'vue'
import type { NodeInspectionInfo } from '@/contract/inspection'
import { useKeptForm } from '@/core/sending/keptForm'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'
import { findingsOf, resultsOf, termsOf, type Findings, type Results } from './findings'
import { readItems, type Items } from './items'
import { filterNumber } from './measuring'
import { waitingId } from './recordKeys'

export interface InspectionForm extends Findings {
  /** What was stored of the place is in it. */
  isFilled: boolean
  /** Three places, of which some may be empty. */
  photos: string[]
  /** Percent, where the form asks for it. */
  progress: string
}

export interface Inspection {
  /** Of project, step and place. */
  id: string
  form: Reactive<InspectionForm>
  /** Nothing until they and the stored record have been read. */
  items: Readonly<ShallowRef<Items | undefined>>
  results: ComputedRef<Results>
  /** Measured values may be more than numbers. */
  takesAnyText: boolean
  /** A measured value is no number: the user is being told. */
  isWrong: () => boolean
  record: (progress?: Pick<NodeInspectionInfo, 'fpresent' | 'lastfpresent'>) => NodeInspectionInfo
}

interface Options {
  /** Gives what is stored of the place. */
  restore: (items: Items) => Promise<Partial<InspectionForm> | undefined>
  /** At first. */
  progress?: string
  /** In place of the one that the form is handed. */
  projectId?: string
  takesAnyText?: boolean
}

export function useInspection({ restore, progress = '', takesAnyText = false, ...options }: Options): Inspection {
  const win = useWindow()
  const [houseid, typeid] = [win.handOffText('houseid'), win.handOffText('nodeTypeId')]
  const proid = options.projectId ?? (win.handOffText('jia_proid') || getText('currentProId'))
  const place = {
    ...{ proid, houseid, typeid, committype: win.handOffText('committype'), roomname: win.handOffText('roomname') },
    ...{ roomdesc: win.handOffText('builddesc'), nodetypedesc: win.handOffText('nodeTypeName') },
  }
  const nothing: InspectionForm = { isFilled: false, verdicts: [], values: [], photos: [], progress }
  const form = useKeptForm(nothing, `${houseid}/${typeid}`)
  const items = shallowRef<Items>()
  const results = computed(() => (items.value ? resultsOf(form, items.value) : { main: true, general: true }))
  void load()

  async function load() {
    const read = await readItems(win, typeid, proid)
    if (!form.isFilled) Object.assign(form, findingsOf([], read), await restore(read), { isFilled: true })
    items.value = read
  }

  return {
    id: waitingId(proid, typeid, houseid),
    form,
    items,
    results,
    takesAnyText,
    isWrong: () => form.values.flat().some(value => value !== filterNumber(value)),
    record: progress => ({
      ...place,
      mainpass: results.value.main && results.value.general ? 1 : 0,
      termlist: termsOf(form, items.value!, typeid),
      imglist: form.photos.filter(Boolean),
      ...progress,
    }),
  }
}
