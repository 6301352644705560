import type { ObjectDirective } from 'vue'

const parsed = new Map<string, HTMLTemplateElement>()

function copyOf(markup: string): Node {
  let template = parsed.get(markup)
  if (!template) {
    template = document.createElement('template')
    template.innerHTML = markup
    parsed.set(markup, template)
  }
  return document.importNode(template.content, true)
}

/** Does what `v-html` does, for markup that many places show: a browser parses it once, and copies it from then on. */
export const copiedMarkup: ObjectDirective<HTMLElement, string> = {
  created: (element, { value }) => element.replaceChildren(copyOf(value)),
  updated(element, { value, oldValue }) {
    if (value !== oldValue)
      element.replaceChildren(copyOf(value))
  },
}
