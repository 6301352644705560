import type { Ref } from 'vue'
import type { Goods } from '@/domain/goods/goods'
import type { SelectedSku } from '@/domain/goods/selection'
import type { Way } from '@/tracking/purchase/goodsDetailTrack'

/** What a purchase is for. Of an auction, "buyOut" ends it by buying. */
export type PurchaseAction = 'addCart' | 'buyNow' | 'buyOut' | 'bid'

type Read<Value> = Readonly<Ref<Value>>

/** All that buying needs of the page which shows the product. */
export interface PurchaseHost {
  goods: Read<Goods | undefined>
  productSelect: Read<SelectedSku | undefined>
  isAllSpecsSelected: Read<boolean>
  selectedAttrLabel: Read<string>
  isPickerOpen: Ref<boolean>
  /** As calls are to spell it. */
  site: Read<string>
  /** "normal" or "video". */
  type: Read<string>
  /** What the address tells of the way here. */
  options: Read<Way>
  /** What the funnel of the pay result calls the page. */
  detailPageType: 'goods_details' | 'template'
  sendEvent: (text: string) => void
  /** The service's own id of the product, where it may have got one since the record came. */
  productId?: () => Goods['productId']
  /** How often the user has saved something that only later pre-orders carry. */
  savedNotes?: () => number
  /** What it returns tells whether the user's cart has grown since. */
  noteCart: () => () => Promise<boolean>

  // Gates of the page's own; false stops the purchase.
  /** Before anything is bought at once, right after the login. */
  beforeBuy?: () => Promise<boolean>
  /** When all is chosen, before anything is added or ordered. */
  beforeOrder?: () => Promise<boolean>
  /** Goes on with a bid that has passed the gates. */
  bid?: () => unknown
}
