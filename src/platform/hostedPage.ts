/** Whether this is a web page inside an app that draws the title bar itself, and has left its mark to say so. */
export const isH5InApp = () => !__PHONE__ && (window as { __isH5InApp__?: unknown }).__isH5InApp__ === 1

type Ask = (type: 'callAppMethod', data: { function: 'navigateTo', params: { url: string } }) => void

/** Has the app around this web page open one of its own pages. False when there is no such app. */
export function openInHost(url: string): boolean {
  const ask = isH5InApp() && (window as { $callAppType?: Ask }).$callAppType
  if (!ask)
    return false
  ask('callAppMethod', { function: 'navigateTo', params: { url } })
  return true
}
