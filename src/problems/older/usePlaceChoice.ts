// Several places of one list, for the problem list that has opened the picker:
//
//   const choice = usePlaceChoice(flag, () => places)
//   <CellGrid :cells="places" :is-chosen="choice.has" @choose="choice.toggle" />
//   <FormButtons :buttons="choice.buttons.value" />

import { computed, ref, watch } from 'vue'
import type { FormButton } from '@/components/form/FormButtons.vue'
import { useWindow } from '@/core/window/useWindow'
import { removeKeys, setText } from '@/platform/store'

export interface ChosenPlace {
  id: string
  name: string
}

/** @param flag "2" for the list of simulated acceptance */
export function usePlaceChoice(flag: string, places: () => readonly ChosenPlace[]) {
  const win = useWindow()
  const chosen = ref(new Set<string>())
  watch(places, () => (chosen.value = new Set()))

  const has = ({ id }: ChosenPlace) => chosen.value.has(id)
  const hasAll = computed(() => places().length > 0 && places().every(has))

  function toggle(position: number) {
    const { id } = places()[position]!
    if (!chosen.value.delete(id)) chosen.value.add(id)
  }

  function toggleAll() {
    chosen.value = new Set(hasAll.value ? [] : places().map(({ id }) => id))
  }

  function confirm() {
    const ids = places()
      .filter(has)
      .map(({ id }) => id)
    setText('climateRooms', JSON.stringify(ids))
    if (ids.length === 0) return win.toast('请选择位置', { time: 1500 })
    if (win.page === 'simuPile2') removeKeys('climateFlag_tj')
    if (flag === '2') win.publish('msg02', 'msg0222')
    else win.publish('msg01', 'msg0111')
    win.closeWindow('simuPile2')
    win.closeWindow('simuRoom')
  }

  const buttons = computed((): FormButton[] => [
    { text: '全选', quiet: true, run: toggleAll },
    { text: '确定', run: confirm },
  ])
  return { has, toggle, buttons }
}
