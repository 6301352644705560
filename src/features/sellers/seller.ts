/*
 * Holds what is known of one seller: the raw record, the profile derived from it and whether the
 * user follows the seller. Nothing is looked up until the record is filled; the profile then gets
 * its id, and the watcher asks for the follow state and saves the visit. The toggle and the event
 * from other pages both raise a counter, which makes a look-up under way give in to them.
 */
import type { ProductSeller } from '@/domain/product/product'
import type { SellerChange } from '@/modules/sellers/following'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { querySellerCollect } from '@/api/collections'
import { saveUserFootprint } from '@/api/footprints'
import { useQuery } from '@/composables/navigation/query'
import { useToto } from '@/composables/toto'
import { useAction } from '@/composables/ui/action'
import { listen } from '@/composables/ui/listen'
import { profileOf } from '@/domain/sellers/profile'
import { isSameSite } from '@/domain/sites/siteList'
import { setFollowed } from '@/modules/sellers/following'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'

/** The seller whom the address names. The page fills `record`; a visit is remembered unless it is on one of the `unrecordedSites`. */
export function useSeller(unrecordedSites: string[] = []) {
  const app = useApp()
  const { id = '', originSite } = useQuery()
  const site = originSite || useToto().siteValue.value
  // Shallow, so the profile follows only when the record is replaced, not when a field inside it
  // changes.
  const record = shallowRef<ProductSeller>()
  const profile = computed(() => record.value && profileOf(site, record.value, id))
  const isFollowed = ref(false)
  const { run } = useAction()
  /** Counts what the user did, so that a slow look-up doesn't undo it. */
  let changes = 0

  async function lookUp(sellerId: string) {
    // If the counter stood at 2 when the question went out and stands at 3 when the answer comes,
    // the answer is outdated and dropped.
    const before = changes
    const answer = await querySellerCollect({ sellerId, originSite: site })
    if (before === changes)
      isFollowed.value = Boolean(answer)
  }

  // Watching the id rather than the profile keeps a new record of the same seller from saving the
  // visit twice. A login while the page is open turns false into the id, and the work starts then.
  watch(() => app.isLogin && profile.value?.id, () => {
    if (!app.isLogin || !profile.value || isSameSite(site, 'SELFSTORE'))
      return
    const { id, name, picture } = profile.value
    lookUp(id).catch(() => {})
    if (name && !unrecordedSites.some(other => isSameSite(other, site)))
      saveUserFootprint({ footprintId: id, name, picture, originSite: site, type: 1 }).catch(() => {})
  })

  // Here, or on another page that shows the same seller.
  listen<SellerChange>('sellerCollectChanged', ({ sellerId, isCollected }) => {
    if (String(sellerId) !== profile.value?.id)
      return
    changes++
    isFollowed.value = isCollected
  })

  const toggleFollow = () => run(async () => {
    if (!profile.value)
      return
    const { id: sellerId, name: sellerName, picture: photoUrl, isVerified } = profile.value
    // Remembered because the mark is taken down before the request; a failure puts it back and
    // passes the error on to useAction.
    const wasFollowed = isFollowed.value
    changes++
    isFollowed.value = false
    try {
      await setFollowed({ sellerId, sellerName, photoUrl, originSite: site, status: Number(isVerified) }, !wasFollowed)
    }
    catch (error) {
      isFollowed.value = wasFollowed
      throw error
    }
  })

  const sendEvent = (action: string) => pointReport.pageReport(`${action}_${site}`)

  return reactive({ id, site, record, profile, isFollowed, toggleFollow, sendEvent })
}

export type Seller = ReturnType<typeof useSeller>
