/*
 * Holds the choices of the ticket forms in traditional characters: consult types with their tips,
 * lines, cancel reasons and added services. Many names are the same as in options.ts, but the
 * numbers belong to these lists alone: DHL is 3 here and 7 there. Import lists and constants from
 * the same one of the two files.
 */
import { numbered } from './options'

// The forms in traditional characters serve other lines and ask other questions, so these aren't translations.

export const orderOptions = [
  { value: 2, title: '提醒賣家發貨', tips: 'service.order_tips1' },
  { value: 1, title: '到付商品 - 預付運費', tips: 'service.order_tips2' },
  { value: 3, title: '長時間未發貨申請取消', tips: 'service.order_tips3' },
  { value: 4, title: '賣家發貨後長時間未入庫-申請調查', tips: 'service.order_tips4' },
  { value: 6, title: '查詢抽賞訂單的抽賞結果', tips: 'service.order_tips6' },
  { value: 7, title: '催發貨-催促失敗諮詢', tips: 'service.order_tips13' },
  { value: 8, title: '賣家少發-售後中', tips: 'service.order_tips14' },
  { value: 9, title: '賣家錯發-售後中', tips: 'service.order_tips15' },
  { value: 10, title: '假貨-售後中', tips: 'service.order_tips16' },
  { value: 11, title: '描述不符-售後中', tips: 'service.order_tips17' },
  { value: 12, title: '採購成功後-選品', tips: 'service.order_tips18' },
] as const

export const packageOptions = [
  { value: 1, title: '待付款-申請取消訂單', tips: 'service.package_tips1' },
  { value: 2, title: '申請包裹找回進度', tips: 'service.package_tips2' },
  { value: 3, title: '包裹入庫超過2個工作日未上架', tips: 'service.package_tips3' },
  { value: 4, title: '合箱剩餘物品查詢', tips: 'service.package_tips4' },
  { value: 5, title: '申請包裹廢棄', tips: 'service.package_tips5' },
  { value: 6, title: '物流訊息未更新', tips: 'service.package_tips6' },
] as const

/**
 * Keyed by the values of `lines`, all three of which have a tip here.
 */
const damageTips = { 1: 'service.sales_postalService_tips1', 2: 'service.sales_BCLine_tips1', 3: 'service.sales_DHL_tips1' } as const
const lossTips = { 1: 'service.sales_postalService_tips2', 2: 'service.sales_BCLine_tips2', 3: 'service.sales_DHL_tips2' } as const

/**
 * Only types 1 and 4 have tips by line; type 6 has one tip for all, unlike its namesake in
 * options.ts.
 */
export const salesOptions = [
  { value: 1, title: '收到包裹物品有損', tips: damageTips },
  { value: 2, title: '收到包裹物品不符（錯件、多件）', tips: 'service.sales_wrongPart_tips' },
  { value: 3, title: '收到包裹缺少物品（缺件）', tips: 'service.sales_missingParts_tips' },
  { value: 4, title: '包裹遺失', tips: lossTips },
  { value: 5, title: '收貨後包裹重量/體積有誤', tips: 'service.sales_weightVolume_tips' },
  { value: 6, title: '收貨後增值服務操作異議（加固打包等）', tips: 'service.sales_valueAddedServices_tips' },
] as const

/**
 * Has to match the place of '日本郵政' in `lines`, counted from 1.
 */
export const JAPAN_POST = 1
/**
 * Reordering these would give lines the wrong tips and notices, since those maps use the same
 * numbers.
 */
export const lines = numbered(['日本郵政', '台灣快捷配送專線', 'DHL'])

/** What each line says of damaged goods. */
export const damageNotices = { 2: '包裹/包裹內商品破損不予理賠', 3: '有購買保險才能申請理賠' }

/**
 * '其他' gets 4, as in options.ts, but 1 is '運費過高' here and a wrong declaration there.
 */
export const cancelReasons = numbered(['運費過高', '想繼續合箱', '32合箱上限', '其他'])

/**
 * In the same order as the list in options.ts, so a service has the same number in both.
 */
export const addedServices = numbered([
  '優先使用免費舊箱，無合適則同意更換付費新箱',
  '使用免費舊紙箱',
  '使用付費新紙箱',
  '簡易加固',
  '超級加固',
  '捆綁帶加固',
  '商品單獨加固',
  '防水膜加固',
  '安裝鋰電池',
  '保留運輸箱合箱',
  '去除鞋盒',
  '去除廣告宣傳單',
  '去除購物單',
  '去除衣架',
  '去除禮品袋',
  '去除外包裝信封',
  '去除多餘鋰電池',
])
