import type { Directive } from 'vue'

/** Names a field for screen readers. The framework keeps attributes on its wrapper, where they don't reach the real input. */
export const vInputName: Directive<HTMLElement, string | undefined> = (wrapper, { value }) => {
  if (!__PHONE__ && value)
    wrapper.querySelector('input, textarea')?.setAttribute('aria-label', value)
}
