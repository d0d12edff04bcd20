import createPurifier from 'dompurify'

const structure = 'p div span br hr h1 h2 h3 h4 h5 h6 ul ol li blockquote pre table thead tbody tfoot tr th td caption'
const emphasis = 'b strong i em u s del ins mark small sub sup code font center a img'

const colour = /^(#[\da-f]{3,8}|[a-z]+|rgba?\([\d\s.,%/]+\))$/i
/** What a style may say. Whatever else it says could place the text, or cover the page with it. */
const looks: Record<string, RegExp> = {
  color: colour,
  'background-color': colour,
  'font-weight': /^(normal|bold|\d{3})$/,
  'font-style': /^(normal|italic)$/,
  'font-size': /^((1\d|2[0-4])(\.\d+)?px|([89]|1[0-8])(\.\d+)?pt|(x-)?(small|large)|medium)$/,
  'text-align': /^(left|right|center|justify|start|end)$/,
  'text-decoration': /^(none|underline|line-through)$/,
}

const purifier = createPurifier(window)
purifier.addHook('afterSanitizeAttributes', element => {
  if (element.hasAttribute('style')) keepLooks(element as HTMLElement)
  if (element.hasAttribute('href')) keepLink(element)
})

function keepLooks(element: HTMLElement) {
  const style = Object.entries(looks).flatMap(([name, takes]) => {
    const value = element.style.getPropertyValue(name)
    return takes.test(value) ? `${name}: ${value}` : []
  })
  element.setAttribute('style', style.join('; '))
}

/** Addresses within the app are its own affair, and others leave it where it is. */
function keepLink(element: Element) {
  if (!/^(https?|tel|mailto):/i.test(element.getAttribute('href')!)) return element.removeAttribute('href')
  element.setAttribute('target', '_blank')
  element.setAttribute('rel', 'noopener noreferrer')
}

/** Text from the server or from other people that must keep its formatting, for `v-html`: all that it can do is look. */
export function safeHtml(text: string): string {
  return purifier.sanitize(text, {
    ALLOWED_TAGS: [...structure.split(' '), ...emphasis.split(' ')],
    ALLOWED_ATTR: ['href', 'src', 'alt', 'style', 'color', 'align', 'colspan', 'rowspan'],
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
  })
}
