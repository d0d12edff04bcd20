// What a choice in the older category pickers leaves for the problem form and the rectifier picker.

import type { CategoryRow } from '@/contract/categories'
import { setText } from '@/platform/store'

/**
 * For quality problems the server names the rectifiers by the second-level category.
 * @param path from the first level down, as far as it is known
 */
export function storeCategory(description: string, [first, second, , node]: (CategoryRow | undefined)[]): void {
  const quality = second && (first?.name === '质量问题' || second.parentid === 'zhiliangwenti')
  setText('questionList.firstTypeFlag', quality ? 'true' : 'false')
  if (quality) setText('questionList.firstTypeName', second.id)
  setText('bugtypeid', node!.id)
  setText('bugtypedesc', description)
}
