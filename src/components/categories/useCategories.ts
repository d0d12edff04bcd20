import { shallowRef, type Ref } from 'vue'
import { readCategories, type CategoryTree } from '@/core/projects/categories'
import { fetchCategories } from '@/core/reference/categories'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'

/**
 * The catalogue of categories as the phone holds it, until what the server has now takes its place.
 * @param bugTypes only the templates of one kind of problem
 */
export function useCategories(bugTypes?: string): Ref<CategoryTree | undefined> {
  const win = useWindow()
  const tree = shallowRef<CategoryTree>()

  const read = () => win.whileOpen(readCategories(bugTypes))

  async function start() {
    const held = await read()
    if (held.first.length > 0 || !navigator.onLine) tree.value = held
    if (!navigator.onLine) return
    const isFresh = await win.whileOpen(fetchCategories(getText('currentProId')))
    if (isFresh || !tree.value) tree.value = await read()
  }

  void start()
  return tree
}
