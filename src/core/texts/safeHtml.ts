import DOMPurify from 'dompurify'

/**
 * Text from the server or from other people that must keep its formatting, for `v-html`: without scripts, and without
 * styles that would reach the rest of the app.
 */
export function safeHtml(text: string): string {
  return DOMPurify.sanitize(text, { FORBID_TAGS: ['style', 'form', 'input', 'button'] })
}
