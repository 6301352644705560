/** The review account of a phone: the one that it had, while that is still on the list, else any. */
export function pickReviewAccount<Account extends { account: string }>(list: Account[], remembered: string, chance = Math.random()): Account | undefined {
  return list.find(({ account }) => account === remembered) ?? list[Math.floor(chance * list.length)]
}
