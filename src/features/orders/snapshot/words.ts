/*
 * Holds the texts of the snapshot page in three languages, picked by a number that is the position
 * in `languages`. That number is shared by every list here and by the category translation, whose
 * source is the language at position 0.
 */
import type { Language } from '@/api/translation'
import { factsOf } from '@/domain/payment/payTypes'

// Whoever gets the link reads this page, so it has its own languages. Each text stands in the order of `languages`.

export const languages: { name: string, code: Language }[] = [
  { name: '中文(简体)', code: 'chinese_simplified' },
  { name: '中文(繁體)', code: 'chinese_traditional' },
  { name: 'English', code: 'English' },
]

/**
 * Adding or moving a language means changing every array here, and `offline` below, in the same
 * way.
 */
export const words = {
  title: ['商品快照', '商品快照', 'ProductSnapshot'],
  price: ['成交金额：', '成交金額：', 'Turnover：'],
  yen: ['日元', '日元', 'JPY'],
  details: ['查看详情 >', '看詳情 >', 'Check the details >'],
  sku: ['规格型号', '規格型號', 'Specifications and models'],
  fee: ['代购手续费：', '代購手續費：', 'Purchasing fee:'],
  category: ['品类：', '類別：', 'Category:'],
  time: ['下单时间：', '下單時間：', 'Order Time:'],
  payWay: ['支付方式：', '付款方式：', 'Payment Method:'],
  productId: ['商品ID：', '商品ID：', 'Product ID:'],
  orderNo: ['订单编号：', '訂單編號：', 'Order Number:'],
  shipment: ['物流单号：', '物流單號：', 'Shipment Number:'],
  copied: ['复制成功', '複製成功', 'Copied successfully'],
}

const offline = ['线下支付', '線下支付', 'Offline']

/**
 * An unknown type is shown as it came, and an empty one as "-".
 */
export const payWayOf = (payType: string, language: number) =>
  (payType === 'offline' ? offline : factsOf(payType)?.publicNames)?.[language] ?? (payType || '-')
