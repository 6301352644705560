/*
 * Holds the choices of the ticket forms: what each kind of ticket can ask, with the tips that go
 * with it, and the lists of lines, reasons and added services. Answers hold an option's number,
 * and the title is looked up from it when the ticket is written, which is why titles are plain
 * text here while tips are catalogue keys. Some tips depend on the shipping line; their maps are
 * keyed by the values of `lines`, and serve both to find the tip and to limit which lines can be
 * chosen.
 */
import type { TicketKind } from './ticket'

export interface Option {
  /** Shown, and sent in place of the value. */
  title: string
  /**
   * Must be unique within its list, as titles are found by it. Conditions compare it strictly, so
   * an answer has to stay a number.
   */
  value: number
  disabled?: boolean
}

/** What a ticket can ask. `Tip` is a key of the catalogue. */
export interface ConsultOption<Tip extends string = string> extends Option {
  /** The same for all, or by shipping line. */
  tips: Tip | Readonly<Record<number, Tip>>
  /** The parcel may be one of long ago. */
  showOldAndNewPackages?: boolean
}

/** Options with the values 1, 2, 3 … */
export const numbered = (titles: string[]): Option[] => titles.map((title, index) => ({ title, value: index + 1 }))

/**
 * The order is that of display and not of the values: 2 comes before 1. `as const` keeps the tip
 * keys as literal types, which `tipOf` passes on.
 */
export const orderOptions = [
  { value: 2, title: '催卖家发货进度', tips: 'service.order_tips1' },
  { value: 1, title: '重新购买专用 - 已充值', tips: 'service.order_tips2' },
  { value: 3, title: '长时间未发货申请取消', tips: 'service.order_tips3' },
  { value: 4, title: '卖家发出后长时间未入库-申请调查', tips: 'service.order_tips4' },
  { value: 5, title: '卖家申请取消原因', tips: 'service.order_tips5' },
  { value: 6, title: '查询抽赏订单的抽赏结果', tips: 'service.order_tips6' },
  { value: 7, title: '催发货-催促失败咨询', tips: 'service.order_tips13' },
  { value: 8, title: '卖家少发-售后中', tips: 'service.order_tips14' },
  { value: 9, title: '卖家错发-售后中', tips: 'service.order_tips15' },
  { value: 10, title: '假货-售后中', tips: 'service.order_tips16' },
  { value: 11, title: '描述不符-售后中', tips: 'service.order_tips17' },
  { value: 12, title: '采购成功后-选品', tips: 'service.order_tips18' },
  { value: 13, title: '闪电市场 - 售后申请', tips: 'service.order_tips19' },
  { value: 14, title: '闪电市场 - 卖家发起协商', tips: 'service.order_tips20' },
  { value: 15, title: '闪电市场 - 留言订单咨询', tips: 'service.order_tips21' },
] as const

export const packageOptions = [
  { value: 1, title: '待付款-取消订单', tips: 'service.package_tips1' },
  { value: 2, title: '申请包裹找回进度', tips: 'service.package_tips2' },
  { value: 3, title: '包裹入库超3个工作日未上架', tips: 'service.package_tips3' },
  { value: 4, title: '合箱剩余物品查询', tips: 'service.package_tips4' },
  { value: 5, title: '申请包裹废弃', tips: 'service.package_tips5' },
  { value: 6, title: '物流信息不更新', tips: 'service.package_tips6', showOldAndNewPackages: true },
  { value: 7, title: '海关清关问题', tips: 'service.package_tips7', showOldAndNewPackages: true },
  { value: 8, title: '申请包裹解禁', tips: 'service.package_tips8' },
  { value: 9, title: '申报驳回原因咨询', tips: 'service.package_tips9' },
] as const

/**
 * Keyed by line. Of the entries in `lines`, 4, 5, 7 and 10 have a tip here; 9 has none, so
 * `availableLines` leaves it out for this question.
 */
const damageTips = {
  2: 'service.sales_sfExpress_tips1',
  3: 'service.sales_skarvel_tips1',
  4: 'service.sales_rookie_tips1',
  5: 'service.sales_postalService_tips1',
  7: 'service.sales_DHL_tips1',
  8: 'service.sales_veluraLite_tips1',
  10: 'service.sales_rookie_tips1_KR',
} as const

const lossTips = {
  2: 'service.sales_sfExpress_tips2',
  3: 'service.sales_skarvel_tips2',
  4: 'service.sales_rookie_tips2',
  5: 'service.sales_postalService_tips2',
  7: 'service.sales_DHL_tips2',
  8: 'service.sales_veluraLite_tips2',
  10: 'service.sales_rookie_tips2',
} as const

const packingTip = 'service.sales_valueAddedServices_tips'

export const salesOptions = [
  { value: 1, title: '收到包裹物品有损', tips: damageTips, showOldAndNewPackages: true },
  { value: 2, title: '收到包裹物品不符（错件）', tips: 'service.sales_wrongPart_tips1', showOldAndNewPackages: true },
  { value: 3, title: '收到包裹物品不符（缺件）', tips: 'service.sales_missingParts_tips1', showOldAndNewPackages: true },
  { value: 4, title: '物流商丢件', tips: lossTips, showOldAndNewPackages: true },
  { value: 5, title: '收货后包裹重量/体积有误', tips: 'service.sales_weightVolume_tips', showOldAndNewPackages: true },
  { value: 6, title: '收货后增值服务操作异议（加固打包等）', tips: { 4: packingTip, 5: packingTip, 7: packingTip }, showOldAndNewPackages: true },
] as const

export const feedbackOptions = [
  { value: 1, title: '服务相关问题', tips: 'service.feedback_tips1' },
  { value: 2, title: '活动相关问题', tips: 'service.feedback_tips2' },
  { value: 3, title: '平台功能异常咨询', tips: 'service.feedback_tips3' },
  { value: 4, title: '其他', tips: 'service.feedback_tips4' },
] as const

export const optimizeOptions = [
  { value: 1, title: '活动相关', tips: 'service.optimize_tips1' },
  { value: 2, title: '商品相关', tips: 'service.optimize_tips2' },
  { value: 3, title: '购物功能建议', tips: 'service.optimize_tips3' },
  { value: 4, title: '其他', tips: 'service.optimize_tips4' },
] as const

/**
 * The `Record` type demands a list for each kind, so a new `TicketKind` doesn't compile until it
 * has one here.
 */
export const consultTypesOf: Record<TicketKind, readonly ConsultOption[]> = {
  job_order: orderOptions,
  job_parcel: packageOptions,
  job_after: salesOptions,
  job_suggest: optimizeOptions,
  job_feedback: feedbackOptions,
}

export const YES = 1
/**
 * A real answer although it is falsy: compare with `NO` rather than testing for truth.
 */
export const NO = 0
export const yesOrNo: Option[] = [{ value: YES, title: '是' }, { value: NO, title: '否' }]

/**
 * The number holds for this file's `lines` only; the traditional forms have the same line as 1.
 */
export const JAPAN_POST = 5
export const lines: Option[] = [
  { value: 4, title: 'Tamsek' },
  { value: JAPAN_POST, title: '日本邮政' },
  { value: 7, title: 'DHL' },
  { value: 9, title: '韩国邮政-EMS线' },
  { value: 10, title: 'TamsekKR专线' },
]

/**
 * The values go 1, 2, 4, so `numbered` can't build this list: it would make the last one 3.
 */
export const OTHER_REASON = 4
export const cancelReasons: Option[] = [{ value: 1, title: '申报有误' }, { value: 2, title: '运费过高' }, { value: OTHER_REASON, title: '其他' }]

/**
 * The position gives the value, so '简易加固' is 4. An entry put in or taken out before the end
 * renumbers all that follow.
 */
export const addedServices = numbered([
  '优先使用免费旧箱，无合适则同意更换付费新箱',
  '使用免费旧纸箱',
  '使用付费新纸箱',
  '简易加固',
  '超级加固',
  '捆绑带加固',
  '商品单独加固',
  '防水膜加固',
  '安装锂电池',
  '保留运输箱合箱',
  '去除鞋盒',
  '去除广告宣传单',
  '去除购物单',
  '去除衣架',
  '去除礼品袋',
  '去除外包装信封',
  '去除多余锂电池',
])

/**
 * A single tip holds whatever the line. Otherwise the line is turned into a number first, so '5'
 * finds the same tip as 5, and a line without an entry, or none chosen yet, gives undefined.
 */
export function tipOf<Tip extends string>({ tips }: ConsultOption<Tip>, line: unknown): Tip | undefined {
  return typeof tips === 'string' ? tips : tips[Number(line)]
}

/** A question whose tips go by line can be asked only about those lines. */
export function availableLines(consultType: number | null): Option[] {
  const tips = consultTypesOf.job_after.find(({ value }) => value === consultType)?.tips
  // With no type chosen, or an unknown one, `tips` is undefined and all lines are returned.
  return typeof tips === 'object' ? lines.filter(({ value }) => value in tips) : lines
}

/** Greys out what the service doesn't allow for an order or a parcel. */
export const withAvailability = <Row extends Option>(options: readonly Row[], allowed: (number | string)[]): Row[] =>
  options.map(option => ({ ...option, disabled: !allowed.map(Number).includes(option.value) }))
