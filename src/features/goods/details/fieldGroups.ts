import type { FieldGroups } from '../loader/compare'
import { within } from '../loader/compare'

/** What a change of each field means to users. Names, prices and sizes outside `productInfo` are ZOZOTOWN's. */
export const fieldGroups: FieldGroups = {
  price: {
    fields: [...within('productInfo', 'price', 'convertPrice', 'discount'), ...within('auctionsProductInfo', 'auctionsPrice', 'convertAuctionsPrice')],
  },
  shipping: {
    fields: [...within('productInfo', 'freight', 'postage', 'shippingTime'), 'shippingPayer', 'shippingMethod', 'otherFreight', 'shippingFromArea', 'shippingMethodHasEnsure'],
  },
  content: {
    fields: [...within('productInfo', 'storeName', 'name', 'content', 'sliderImage', 'storeInfo'), 'shippingDuration', 'seller', 'name', 'description', 'price', 'convertPrice', 'freight'],
  },
  unifiedReminderSpecial: {
    fields: [...within('productInfo', 'salesType', 'productStatus', 'saleTime'), 'categoryTree', 'timeSaleDetails', 'rate', 'sex', 'dataImg', 'sizeList', 'linkedNameParent', 'linkedName', 'saleStatus'],
  },
  metadata: {
    isSilent: true,
    fields: [...within('productInfo', 'afterSalesService', 'is39Shop'), 'otherSellers', 'productSubscribeId', 'sellerSubscribeId', 'isSellerSubscribe', 'isProductSubscribe', 'reservationDate', 'proper', 'showArtificialBuy', 'showDisableBuy', 'conditionId', 'isPurchase', 'convertRate'],
  },
  backgroundSpecialData: {
    isSilent: true,
    fields: ['relatedList', 'productInfo.id', 'isCollect', 'href', 'dangerPromptObjList', 'comments', 'itemStatus', 'discount', 'activeStatus', 'useStock'],
  },
  mercariAuction: {
    fields: within('auction', 'status', 'bidCount', 'endTime', 'currentPrice', 'convertPrice', 'minimumNextBid'),
  },
  sku: {
    fields: ['productInfo.stock', 'productValue', 'productAttr'],
  },
}
