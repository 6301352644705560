import type { TransferPrize } from '@/api/pay'
import { getTransferPayPrize } from '@/api/pay'
import { sleep } from '@/utils/sleep'

/** Before each try. */
const pauses = [1000, 2000, 2000]

/** No points are a prize too. */
const isComplete = ({ fragmentIden, score }: TransferPrize = {}) => Boolean(fragmentIden) && (score ?? '') !== ''

/** What paying for a forwarding order has won; nothing when the service doesn't come to know, or nobody waits any more. */
export async function waitForPrize(transNo: string, isWanted: () => boolean): Promise<TransferPrize | undefined> {
  for (const pause of transNo ? pauses : []) {
    await sleep(pause)
    if (!isWanted())
      break
    const prize = (await getTransferPayPrize(transNo).catch(() => null))?.prize ?? undefined
    if (isComplete(prize))
      return prize
  }
}
