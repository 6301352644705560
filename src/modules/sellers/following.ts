import type { CollectedSeller } from '@/api/collections'
import { addSellerCollect, cancelSellerCollect } from '@/api/collections'

/** What "sellerCollectChanged" tells. */
export interface SellerChange { sellerId: string | number, isCollected: boolean, sellerInfo?: CollectedSeller }

/** Follows a seller, or no longer, and tells all open pages once the service has agreed. */
export async function setFollowed(seller: Omit<CollectedSeller, 'id'>, isCollected: boolean) {
  const { sellerId, originSite } = seller
  if (!isCollected) {
    await cancelSellerCollect({ sellerId, originSite })
    return uni.$emit('sellerCollectChanged', { sellerId, isCollected } satisfies SellerChange)
  }
  const entry = await addSellerCollect({ ...seller, mobile: '', email: '', openNotice: 0, receiveNoticeway: 0 })
  const sellerInfo: CollectedSeller = { ...seller, id: entry?.id ?? Date.now(), subscribe: false }
  uni.$emit('sellerCollectChanged', { sellerId, isCollected, sellerInfo } satisfies SellerChange)
}
