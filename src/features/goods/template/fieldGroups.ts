/*
 * Sorts the fields of a template site's product record into named groups, by which the loader's
 * comparison can tell what kind of change took place. Nested fields are given by their path, such
 * as `productInfo.freight`.
 */
import type { FieldGroups } from '../loader/compare'
import { within } from '../loader/compare'

/**
 * These go into the silent `metadata` group. `productSecondTemplate` is left out here because it
 * counts as `content`.
 */
const templates = ['headTemplate', 'productPriceTemplate', 'productIntroTemplate', 'descriptionTemplate']
const shippingTerms = ['shippingPayer', 'shippingFromArea', 'shippingDuration']

/** What a change of each field means to users. */
export const fieldGroups: FieldGroups = {
  price: { fields: within('productInfo', 'price', 'convertPrice', 'discount') },
  shipping: { fields: ['productInfo.freight', 'shippingMethod'] },
  content: { fields: [...within('productInfo', 'storeName', 'name', 'content', 'sliderImage', 'storeInfo'), 'seller', 'productSecondTemplate'] },
  unifiedReminderSpecial: { fields: ['productInfo.preSaleTime'] },
  backgroundSpecialData: { isSilent: true, fields: ['isCollect', 'relatedList', 'productInfo.externalProductId'] },
  metadata: { isSilent: true, fields: [...templates, ...shippingTerms, 'saleStatus', 'conditionId', 'brand', 'otherSellerProductsCount', 'convertRate', 'updated'] },
  sku: { fields: ['productInfo.stock', 'productValue', 'productAttr', 'defaultSku'] },
}
