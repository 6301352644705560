const declining = '.uni-actionsheet_toggle .uni-actionsheet__action > div, .uni-modal__btn:first-child'

/**
 * In browsers the framework leaves its questions and its lists of choices over the page that the user goes back to, and
 * whoever asked waits on. Going back is a no.
 */
export function closeDialogsOnBack() {
  if (!__PHONE__)
    window.addEventListener('popstate', () => document.querySelectorAll<HTMLElement>(declining).forEach(button => button.click()))
}
