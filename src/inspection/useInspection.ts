// The form of the inspection: a place, the items of its step, and what somebody finds there. What is entered stands over
// what is stored of the place, and stays also when the phone ends the page. `<InspectionFields>` shows it:
//
//   const inspection = useInspection({ restore: async items => findingsOf(stored.termlist, items) })
//   const record = inspection.record({ fpresent: '60' })
//   save2LocStorage(record, inspection.results)

import { computed, shallowRef, type ComputedRef } from 'vue'
import { useRecord, type Loaded } from '@/components/useRecord'
import type { InspectedTerm, NodeInspectionInfo } from '@/contract/inspection'
import { useKeptForm } from '@/core/sending/keptForm'
import type { RequestOptions } from '@/core/server/request'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'
import { findingsOf, resultsIn, resultsOf, termsOf, type Findings, type Results } from './findings'
import { hasAny, readItems, type Items } from './items'
import { filterNumber } from './measuring'
import { nodeRoomRecordKey, waitingId } from './recordKeys'

export interface InspectionForm extends Findings {
  /** Three places, of which some may be empty. */
  photos: string[]
  /** Percent, where the form asks for it. */
  progress: string
}

type Nullable<T> = { [Field in keyof T]: T[Field] | null }

export interface Inspection {
  /** Of project, step and place. */
  id: string
  /** Its fields are changed as a whole. */
  form: InspectionForm
  /** They come together with the stored record. */
  items: Loaded<Items>
  results: ComputedRef<Results>
  /** Measured values may be more than numbers. */
  takesAnyText: boolean
  /** Whether all measured values are numbers; the user has been told of others. */
  hasNumbers: () => Promise<boolean>
  record: (progress?: Pick<NodeInspectionInfo, 'fpresent' | 'lastfpresent'>) => NodeInspectionInfo
}

/** What is stored of a place. */
export interface StoredInspection extends InspectionForm {
  /** They stay as they are where the phone doesn't know the items. */
  terms: InspectedTerm[]
}

interface Options {
  /** Nothing when it could not be had; the user has been told. */
  restore: (items: Items, options: RequestOptions) => Promise<Partial<StoredInspection> | undefined>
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
  const stored = shallowRef<StoredInspection>({ verdicts: [], values: [], photos: [], progress, terms: [] })
  const nothing: Nullable<InspectionForm> = { verdicts: null, values: null, photos: null, progress: null }
  const opened = [
    ...[win.handOffText('nodeInspectionType'), win.handOffText('fpresent'), win.handOffText('beforeProgress')],
    getText(nodeRoomRecordKey(houseid, typeid, 'submit')),
  ]
  const entered = useKeptForm({ ...nothing, opened }, `${houseid}/${typeid}`)
  const form = new Proxy({} as InspectionForm, {
    get: (_, name: keyof InspectionForm) => entered[name] ?? stored.value[name],
    set: (_, name, value) => Reflect.set(entered, name, value),
  })
  const items = useRecord(async options => {
    const read = await readItems(win, typeid, proid)
    const found = await restore(read, options)
    if (!found) return undefined
    stored.value = { ...stored.value, ...findingsOf([], read), ...found }
    return read
  })
  const known = computed(() => (items.value && hasAny(items.value) ? items.value : undefined))
  const results = computed(() => (known.value ? resultsOf(form, known.value) : resultsIn(stored.value.terms)))

  async function hasNumbers() {
    const numbers = form.values.map(fields => fields.map(filterNumber))
    if (numbers.join() === form.values.join()) return true
    // What was just typed is being refused by its field. The rest comes from another form, or from before the app ended.
    if (win.view.layers.length > 0) return false
    await win.alert({ title: '提示', text: '请输入数字！', buttons: ['确定'] })
    form.values = numbers
    return false
  }

  return {
    id: waitingId(proid, typeid, houseid),
    form,
    items,
    results,
    takesAnyText,
    hasNumbers,
    record: progress => ({
      ...place,
      mainpass: results.value.main && results.value.general ? 1 : 0,
      termlist: known.value ? termsOf(form, known.value, typeid) : stored.value.terms,
      imglist: form.photos.filter(Boolean),
      ...progress,
    }),
  }
}
