import { shallowRef, type Ref } from 'vue'
import { readCategories, type CategoryTree } from '@/core/projects/categories'
import { fetchCategories } from '@/core/reference/categories'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'

/**
 * The catalogue of categories as the phone holds it. What the server has now is fetched meanwhile and shown the next time,
 * so that nothing moves under the finger; only a phone without any waits for it.
 * @param bugTypes only the templates of one kind of problem
 */
export function useCategories(bugTypes?: string): Ref<CategoryTree | undefined> {
  const win = useWindow()
  const tree = shallowRef<CategoryTree>()

  const read = () => win.whileOpen(readCategories(bugTypes))

  async function start() {
    const held = await read()
    if (held.first.length > 0 || !navigator.onLine) tree.value = held
    if (navigator.onLine) await win.whileOpen(fetchCategories(getText('currentProId')))
    tree.value ??= await read()
  }

  void start()
  return tree
}
