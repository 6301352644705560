import type { Purchase } from '../buying/purchase'
import type { Product } from './product'
import type { Bid, BidTerms } from '@/domain/goods/bids'
import { onShow } from '@dcloudio/uni-app'
import { computed, ref, watch } from 'vue'
import { getIsDelayed } from '@/api/auctions'
import { confirm } from '@/composables/ui/dialogs'
import { bidProblem, typedBid } from '@/domain/goods/bids'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { errorCodeOf } from '@/request/error'
import { useApp } from '@/store/app'

/** Bids: on Yahoo in the picker, on Mercari in a sheet of their own. */
export function useBidding({ goods, getGoodsDetails }: Product, canDelay: () => boolean, { host, item, passPicker, preOrder }: Purchase) {
  const myBid = ref('')
  const isDelayed = ref(false)
  const isMercariBidOpen = ref(false)

  const terms = computed((): BidTerms => {
    const { yahoo, price } = goods.value!
    return { currentPrice: yahoo?.auctionsPrice ?? 0, hasBids: Boolean(yahoo?.countDetail), buyOutPrice: price, isShop: Boolean(yahoo?.isShop) }
  })

  async function tellNewPrice() {
    await getGoodsDetails(false)
    tw($t('mercariAuction.lowBidWarning'))
  }

  async function send(bid: Bid) {
    try {
      await preOrder({ ...item.value, bid })
      isMercariBidOpen.value = false
    }
    catch (error) {
      if (errorCodeOf(error) !== 'AUCTIONS_PRICE_CHECK')
        throw error
      await tellNewPrice()
    }
  }

  /** A second bid for the last minutes takes the place of the first. When the service can't tell, the bid goes on. */
  const mayDelay = async () => !await getIsDelayed(goods.value!.externalProductId).catch(() => false)
    || confirm({ title: $t('common.tips'), text: $t('yahooDaily.hadReserveBidOrder') })

  async function bidOnYahoo() {
    const amount = Number(typedBid(myBid.value))
    const problem = bidProblem(amount, terms.value)
    if (problem)
      return tw($t(problem))
    if ((!isDelayed.value || await mayDelay()) && host.isPickerOpen.value)
      await send({ amount, isDelayed: isDelayed.value })
  }

  async function bid() {
    if (goods.value!.mercari) {
      host.isPickerOpen.value = false
      isMercariBidOpen.value = true
    }
    else if (await passPicker('bid')) {
      await bidOnYahoo()
    }
  }

  watch(canDelay, can => isDelayed.value &&= can, { flush: 'sync' })
  watch(host.isPickerOpen, isOpen => isOpen && (myBid.value = ''))

  // The page that confirms a bid sends the user back when somebody else has bid meanwhile.
  onShow(() => {
    const app = useApp()
    if (!app.mercariAuctionPriceCheck || !goods.value?.mercari?.auction)
      return
    app.mercariAuctionPriceCheck = false
    tellNewPrice()
  })

  return { myBid, isDelayed, terms, isMercariBidOpen, bid, bidOnMercari: (amount: number) => send({ amount }) }
}
