import type { ConditionOption } from '@/domain/product/conditions'
import type { ListedProduct } from '@/domain/product/product'
import { MERCARI_CONDITION_OPTIONS } from '@/domain/product/conditions'
import { isOnSale } from '@/domain/search/photoSearch'
import { $t } from '@/locale'

// How the discount zone and the search by photo differ from other lists of results.

/** They call the conditions as the home page does. */
export const cardConditions = (): ConditionOption[] =>
  MERCARI_CONDITION_OPTIONS.map(({ value, onCard }, index) => ({ value, index, label: $t(onCard.text), tagsType: onCard.type }))

/** All that isn't on sale counts as sold, and a shop has two spellings. */
export const asCard = (goods: ListedProduct): ListedProduct => ({
  ...goods,
  saleStatus: isOnSale(goods) ? goods.saleStatus : 'ITEM_STATUS_SOLD_OUT',
  itemType: goods.itemType === 'shops' ? 'shop' : goods.itemType,
})
