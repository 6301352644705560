import type { GoodsReporter } from '../reporter'
import type GoodsShare from '../sharing/GoodsShare.vue'
import type { Entry } from './entry'
import type { LookUps } from './lookUps'
import type { Product } from './product'
import type { Selection } from './selection'
import type { Goods } from '@/domain/goods/goods'
import { computed, ref, shallowRef } from 'vue'
import { collectableOf } from '../favourites/collectable'
import { useFavourites } from '../favourites/favourites'
import { translateComments, translateGoods, translateSeller, translateSku } from '../translation/texts'
import { useTranslation } from '../translation/translation'

/** What the page offers besides buying. `GoodsExtras.vue` draws its sheets and dialogs. */
export function useExtras({ site, askedId }: Entry, { goods, askAgain }: Product, selection: Selection, { seller, reply, getMercariSellerInfo: lookUpSeller }: LookUps, reporter: GoodsReporter) {
  const { productSelect, selectedAttrLabel } = selection
  const collectable = (shownGoods: Goods) => collectableOf(shownGoods, productSelect.value!, seller.value, { id: askedId.value, site: site.value })
  const { shown, translation } = useTranslation({
    goodsId: () => goods.value?.id ?? '',
    from: () => goods.value?.site === 'BUNJANG' ? 'korean' : 'japanese',
    render: translate => ({
      goods: goods.value && translateGoods(goods.value, translate),
      seller: translateSeller(seller.value, translate),
      reply: translateComments(reply.value, translate),
    }),
    reporter,
  })

  return {
    /** `goods`, `seller`, `reply`, `productSelect` and `selectedAttrLabel` as they are to be drawn. No call is made of these. */
    shown: {
      goods: computed(() => shown.value.goods),
      seller: computed(() => shown.value.seller),
      reply: computed(() => shown.value.reply),
      sku: computed(() => productSelect.value && translateSku(productSelect.value, translation.translate)),
      attrLabel: computed(() => selectedAttrLabel.value.split(',').map(translation.translate).join(',')),
    },
    extras: {
      translation,
      favourites: useFavourites(() => goods.value && collectable(goods.value), { askAgain: async () => collectable(await askAgain()), lookUpSeller }, reporter),
      /** These two are there whenever the product is shown. */
      sharing: shallowRef<InstanceType<typeof GoodsShare>>(),
      messageSheet: shallowRef<{ open: () => void }>(),
      /** The badge that tells of the share reward waits at the edge; the frame pushes it there. */
      isShareBadgeTucked: ref(false),
    },
  }
}
