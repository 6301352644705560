import type { LevelGift } from '@/domain/membership/membership'
import { collectGiftPackage } from '@/api/membership'
import { withRecheck } from '@/composables/loading/recheck'

/** Claims gifts of a level. `reload` reads that level again, and gives its gifts as they stand then. */
export const claimGifts = (ids: number[], reload: () => Promise<LevelGift[] | undefined>) => withRecheck(
  () => collectGiftPackage(ids),
  async () => {
    const gifts = await reload()
    return ids.every(id => gifts?.some(gift => gift.id === id && gift.receiveAlready))
  },
  reload,
)
