/*
 * Turns what the user does with sorts and filters into tracking events. The small tables and
 * functions map a key, code or label to a Report, a pair of event name and optional message, and
 * sendEvent passes such pairs on with the site put before the name. Keys without an entry in the
 * sort, switch and option tables yield an empty list, so callers can spread or send the result
 * without checking it.
 */
import type { Report } from './listRules'
import type { FilterItem, FilterValue } from '@/domain/search/filters'
import { valuesOf } from '@/domain/search/filters'
import { pointReport } from '@/tracking/pointReport'

export function sendEvent(site: string, ...reports: Report[]) {
  // A report without a message goes out with '无', so `['priceDesc']` on site X becomes the type
  // `X_priceDesc` with that text.
  for (const [name, msg = '无'] of reports)
    pointReport.event('searchList', { type: `${site}_${name}`, siteValue: site, msg })
}

const sortNames: Partial<Record<string, string>> = {
  recommend: '推荐',
  popularity: '人气',
  newest: '最新',
  price: '价格',
  salesVolume: '销量',
  newitems: '新品',
  olditems: '中古',
}

/**
 * The code 'price' gives `setWhere_价格` with the message `点击筛选_价格`; an empty or unlisted code gives
 * no report.
 */
export const sortReport = (code = ''): Report[] => sortNames[code] ? [[`setWhere_${sortNames[code]}`, `点击筛选_${sortNames[code]}`]] : []

const pickerNames: Partial<Record<string, string>> = { category: '品类', brand: '品牌', color: '颜色', voiceActor: '声优', cartoon: '动漫', shop: '店铺' }

export const pickerReport = (key: string): Report => [`筛选_点击${pickerNames[key]}选择`]

export const priceReport = (bound: 'min' | 'max'): Report => bound === 'min' ? ['priceMin', '最低金额输入'] : ['priceMax', '最高金额输入']

const onSale = (isOn: boolean): Report => isOn ? ['switchOnSaleOn', '勾选只显示在售'] : ['switchOnSaleOff', '取消勾选只显示在售']
const yesOrNo = (question: string) => (isOn: boolean): Report => [`筛选_${question}_${isOn ? '是' : '否'}`]

/** By the key of the filter, as the next table. */
const switches: Partial<Record<string, (isOn: boolean) => Report>> = {
  onSale,
  inStockOnly: onSale,
  inStock: isOn => isOn ? ['switchInventoryOn', '勾选只显示有货商品'] : ['switchInventoryOff', '取消勾选只显示有货商品'],
  discount: yesOrNo('是否优惠'),
  presell: yesOrNo('是否预售'),
  secondHand: yesOrNo('是否二手商品'),
}

/**
 * The label is the text of the option as it is displayed, so event names built from it vary with
 * the wording of that label.
 */
const options: Partial<Record<string, (label: string) => Report>> = {
  marketplace: label => [`marketplaceChange_${label}`, '站点选择'],
  conditions: label => [`chooseTag_${label}`, '勾选筛选标签'],
  saleType: label => [`筛选_销售类型_${label}`],
  freeShipping: () => ['筛选_包邮'],
  sex: () => ['筛选_点击性别选择'],
  sellerCategory: label => [`雅虎日拍_勾选标签_卖家类型_${label}`],
  auctionType: label => [`雅虎日拍_勾选标签_出价方式_${label}`],
  authenticity: label => [`雅虎日拍_勾选标签_真伪鉴定_${label}`],
}

/** A switch is reported both ways, an option only when it becomes chosen. */
export function editReports(item: FilterItem, value?: FilterValue, before?: FilterValue): Report[] {
  // For a multiple choice this is the first value that was not there before: going from 1 to 1 and
  // 3 gives 3, while going back gives undefined and so no report.
  const ticked = item.kind === 'multi' ? valuesOf(value).find(option => !valuesOf(before).includes(option)) : value
  // An empty value means no choice, as with "all" for free shipping, so it is never looked up.
  const option = 'options' in item && ticked !== '' && item.options.find(option => option.value === ticked)
  const report = item.kind === 'switch' ? switches[item.key]?.(value === true) : option && options[item.key]?.(option.label)
  return report ? [report] : []
}
