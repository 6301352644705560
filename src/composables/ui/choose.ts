/** Lets the user pick one of a few; nothing when he doesn't. */
export async function choose<Option extends { label: string }>(options: Option[]): Promise<Option | undefined> {
  const choice = await uni.showActionSheet({ itemList: options.map(({ label }) => label) }).catch(() => undefined)
  return choice && options[choice.tapIndex]
}
