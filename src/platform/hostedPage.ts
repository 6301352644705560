/** Whether this is a web page inside an app that draws the title bar itself, and has left its mark to say so. */
export const isH5InApp = () => !__PHONE__ && (window as { __isH5InApp__?: unknown }).__isH5InApp__ === 1

export function setDocumentTitle(title: string) {
  if (!__PHONE__)
    document.title = title
}
