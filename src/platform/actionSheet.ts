/**
 * In browsers the framework leaves its list of choices over the page that the user goes back to, and whoever asked waits
 * on. Going back is a no.
 */
export function closeActionSheetOnBack() {
  if (!__PHONE__)
    window.addEventListener('popstate', () => document.querySelector<HTMLElement>('.uni-actionsheet_toggle .uni-actionsheet__action > div')?.click())
}
