import { chainOf } from '../eventNames'

/** What a funnel's name begins with, and whose funnel that makes it. */
const owners: [tag: string, chains: string[]][] = [
  ['首页埋点', ['首页推荐', '首页金刚区', '煤炉专区', '骏河屋专区', 'Colleize专区']],
  ['搜索埋点', ['搜索', '卖家详情', '支付成功页推荐', '详情页推荐', '识图搜索']],
  ['分类埋点', ['分类', '帮你买']],
  ['购物车埋点', ['购物车', '凑单', '降价', '失效筛选']],
  ['个人中心埋点', ['收藏', '足迹']],
]

const PAGE_EXPOSURE_EVENT_LABEL: Record<string, string> = {
  product_detail_page_view: '详情页曝光',
  category_site_list_page_view: '站点内页曝光',
  search_result_view: '搜索结果页曝光',
}

const tables = {
  搜索: new Set<string>(),
  个人中心: new Set<string>(),
  首页: new Set<string>(),
  分类: new Set<string>(),
}

/** A funnel tells which events its pages report outside its chains, so that the console can say whose they are. */
export function registerIndependentEvents(label: keyof typeof tables, names: Iterable<string>) {
  for (const name of names)
    tables[label].add(name)
}

/** What the console says an event is: one tag for each meaning, none for an event of a page's own. */
export function tagsOf(name: string): string[] {
  const chain = chainOf(name)
  if (chain !== undefined)
    return [owners.find(([, chains]) => chains.some(start => chain.startsWith(start)))?.[0] ?? '链路埋点']
  const exposure = PAGE_EXPOSURE_EVENT_LABEL[name]
  const labels = exposure ? [exposure] : Object.entries(tables).flatMap(([label, names]) => names.has(name) ? label : [])
  return labels.map(label => `独立事件·${label}`)
}

/** A value as statistics and the console keep it. */
export function textOf(value: unknown, indent?: number): string {
  try {
    return typeof value === 'object' ? JSON.stringify(value, null, indent) : String(value)
  }
  catch {
    return '(jsonDecodeError)'
  }
}

/** Shows developers the events that funnels are made of, as they leave. */
export function trace(name: string, params: object) {
  for (const tag of tagsOf(name))
    console.log(`📡 [${tag}] ${name}\n${textOf(params, 2)}`)
}
