/** Takes a value out of the browser's entry for the page in front, which the page has read already. Phones keep no history. */
export function dropFromHistory(name: string) {
  if (__PHONE__)
    return
  const strip = (address: string) => address.replace(new RegExp(`([?&])${name}=[^&#]*&?`), '$1').replace(/[?&]$/, '')
  const { state } = window.history
  // The router writes the address of its own record back when the page is left.
  window.history.replaceState({ ...state, ...state?.current && { current: strip(state.current) } }, '', strip(window.location.href))
}
