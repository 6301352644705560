import { useApp } from '@/store/app'
import { sleep } from '@/utils/sleep'

const lifetime = 2 * 3600_000
const pause = 30_000

let turn = 0

async function keepLoading(own: number) {
  const isLoaded = await useApp().getExchangeRateData().then(() => true, () => false)
  await sleep(isLoaded ? lifetime : pause)
  if (own === turn)
    keepLoading(own)
}

/** Keeps the rate up to date for as long as the client is shown. */
export const followExchangeRate = () => void keepLoading(++turn)

export const leaveExchangeRate = () => void turn++
