// Where a line may end, so that nobody reads half a word. Chinese has no blanks to end it at.

let segmenter: Intl.Segmenter | undefined

/** These begin a word: 不合格, 待验收, ☆露筋, an opening bracket. Any other letter that stands alone ends one: 工程师, 外墙. */
const beginsWord = /^[☆不未待已无非总副再重第([{（《【“‘]$/

/** The text in parts that stay whole: the levels of a path, the names of a list, or else words. */
export function wholeParts(text: string): string[] {
  if (text.includes('>')) return text.match(/[^>]+>*|>+/g)!
  const listed = text.match(/[^,，、]+[,，、]*|[,，、]+/g) ?? []
  const areNames = listed.length > 1 && listed.every(name => name.length <= 5)
  return areNames ? listed : listed.flatMap(wordsOf)
}

function wordsOf(text: string): string[] {
  // A short word has nowhere to end, and other scripts have their blanks.
  if (text.length < 4 || !/\p{Script=Han}/u.test(text)) return [text]
  segmenter ??= new Intl.Segmenter('zh', { granularity: 'word' })
  const words: string[] = []
  for (const { segment } of segmenter.segment(text)) {
    const before = words.at(-1)
    const isInDate = /\d-$/.test(before ?? '') && /^\d/.test(segment)
    const joins = before?.length === 1 || isInDate || (segment.length === 1 && !beginsWord.test(segment))
    if (before && joins) words[words.length - 1] += segment
    else words.push(segment)
  }
  return words
}

/** How wide the longest word of an alphabet is, in times its letters' height. */
export function widestWord(text: string): number {
  const count = (letters: RegExp, word: string) => word.match(letters)?.length ?? 0
  const width = (word: string) =>
    0.58 * word.length + 0.3 * count(/[mw]/gi, word) + 0.08 * count(/[A-Z]/g, word) - 0.22 * count(/[fijlrt]/g, word)
  return Math.max(0, ...(text.match(/[a-z]+/gi) ?? []).map(width))
}
