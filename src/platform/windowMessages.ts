/** Tells of what other windows post to this one, until the answer is called. Phones have no windows. */
export function onWindowMessage(listener: (data: unknown) => void): () => void {
  if (__PHONE__)
    return () => {}
  const hear = ({ data }: MessageEvent) => listener(data)
  window.addEventListener('message', hear)
  return () => window.removeEventListener('message', hear)
}
