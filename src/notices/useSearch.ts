import { ref } from 'vue'

/**
 * What a list of messages is searched for. Its first page takes what stands in the field; the next ones keep to that,
 * whatever is typed meanwhile.
 */
export function useSearch() {
  const search = ref('')
  let current = ''

  function searchNameOf(page: number): string {
    if (page === 1) current = search.value
    return current
  }

  return { search, searchNameOf }
}
