/** Lets the user pick one of a few; nothing when he doesn't. */
export async function choose<Option extends { label: string }>(options: Option[]): Promise<Option | undefined> {
  // Browsers keep the last title when there is none.
  const choice = await uni.showActionSheet({ title: '', itemList: options.map(({ label }) => label) }).catch(() => undefined)
  return choice && options[choice.tapIndex]
}
