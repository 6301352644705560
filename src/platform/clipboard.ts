/** What was copied last, here or elsewhere. Browsers are only asked when they tell without bothering the user. */
export async function readClipboard(): Promise<string> {
  if (__PHONE__)
    return (await uni.getClipboardData()).data || ''
  const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
  return state === 'granted' ? navigator.clipboard.readText() : ''
}

/** Tells what the client itself copies, before it does. */
export const onCopy = (listener: (text: string) => void) =>
  uni.addInterceptor('setClipboardData', { invoke: ({ data }: { data?: string }) => data ? listener(data) : undefined })
