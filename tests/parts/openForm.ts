// A form like that of a screen, without the screen: it keeps what is entered, and sends it as screens do.

import { createApp, nextTick } from 'vue'
import { useKeptForm } from '@/core/sending/keptForm'
import { useSending } from '@/core/sending/useSending'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'

interface Fields {
  id: string
  desc: string
  photos: string[]
}

/** @param of what the form is about */
export function openForm(of: string) {
  const place = { name: 'form', page: 'form', query: '', root: false, slides: false }
  const win = new AppWindow(place)
  const setup = () => {
    const form = useKeptForm<Fields>({ id: '', desc: '', photos: [] }, of)
    const enter = async (fields: Fields) => {
      dispatchEvent(new Event('input'))
      Object.assign(form, fields)
      await nextTick()
    }
    return { form, enter, goBack: () => win.end(), ...useSending() }
  }
  let opened!: ReturnType<typeof setup>
  const page = createApp({ setup: () => ((opened = setup()), () => null) })
  page.provide(windowKey, win).mount(document.createElement('div'))
  win.onClosed(() => page.unmount())
  return opened
}
