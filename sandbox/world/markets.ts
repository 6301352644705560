import type { Kind } from '../pictures/address'
import type { Dice } from '../pictures/kit/dice'
import type { Text } from './translation'
import type { BuiltInSite } from '@/domain/sites/site'

/** The sites that have goods: those that the client knows from home, and two that only the service describes. */
export type SiteKey = BuiltInSite | 'HARDOFF' | 'lashinbang'

export interface Market {
  trade: 'people' | 'shops' | 'koreans'
  sells: readonly Kind[]
  /** Nothing but goods of these names. */
  only?: readonly string[]
  /** How an id looks there: "#" stands for a digit, "*" for a digit or a letter, "@" for a digit or a capital. */
  id: string
  /** Where people sell mostly, shops may have ids of another form. */
  shopId?: string
  shops?: boolean
  auctions?: 'all' | 'some'
  /** Where a product stands on the web. */
  address: string
  /** Lists and detail pages know a product by that address. */
  byAddress?: boolean
  /** What sellers write before and after the name. */
  before: readonly Text[]
  after: readonly Text[]
  /** What is asked, in percent of the price when new. */
  asks: readonly [from: number, to: number]
  /** Some goods are announced before they are out. */
  reserves?: boolean
  /** Its shops sell used goods. */
  used?: boolean
  /** Some goods have lost their price with their stock. */
  unpriced?: boolean
}

const everyday: readonly Text[] = [['', ''], ['【即日発送】', '【当天发货】'], ['送料込み ', '包邮 '], ['', ''], ['匿名配送◎ ', '匿名配送 '], ['早い者勝ち！', '先到先得！']]
const hints: readonly Text[] = [['', ''], [' 自宅保管', ' 家中保管'], [' 値下げしました', ' 已降价'], ['', ''], [' まとめ割あり', ' 多件优惠']]

/** How each marketplace goes about selling. */
export const markets: Record<SiteKey, Market> = {
  'mercari': {
    trade: 'people',
    sells: ['figure', 'camera', 'sneaker', 'card', 'plush', 'handbag', 'vinyl', 'jacket', 'console', 'kimono', 'badge', 'headphones', 'teapot', 'lipstick'],
    id: 'm###########',
    shopId: '2*****##**************',
    shops: true,
    auctions: 'some',
    address: 'https://mercari.example/item/{id}',
    before: everyday,
    after: hints,
    asks: [35, 85],
  },
  'YAHOO-AUCTIONS': {
    trade: 'people',
    sells: ['watch', 'guitar', 'camera', 'train', 'reel', 'lens', 'bowl', 'golf', 'kimono', 'vinyl', 'robot', 'bicycle'],
    id: 'x##########',
    shops: true,
    auctions: 'all',
    address: 'https://auctions.example/jp/auction/{id}',
    before: [['★', '★'], ['【売り切り】', '【清仓】'], ['◆', '◆'], ['■蔵出し ', '■老宅出清 ']],
    after: [[' 引退品', ' 退坑出售'], [' 現状渡し', ' 按现状出售'], [' 同梱可', ' 可合并发货'], [' 希少', ' 稀有']],
    asks: [40, 110],
  },
  'RAKUMA': {
    trade: 'people',
    sells: ['handbag', 'dress', 'lipstick', 'wallet', 'perfume', 'ring', 'sneaker', 'hat', 'sunglasses', 'tshirt', 'plush', 'watch'],
    id: '********************************',
    address: 'https://item.rakuma.example/{id}',
    before: everyday,
    after: hints,
    asks: [30, 80],
  },
  'PAYPAY': {
    trade: 'people',
    sells: ['headphones', 'manga', 'cartridge', 'lamp', 'jacket', 'snack', 'keyboard', 'car', 'backpack', 'bowl', 'pen', 'console'],
    id: 'z#########',
    address: 'https://fleamarket.example/item/{id}',
    before: everyday,
    after: hints,
    asks: [30, 75],
  },
  'RAKUTEN': {
    trade: 'shops',
    sells: ['matcha', 'snack', 'backpack', 'perfume', 'teapot', 'dress', 'lamp', 'lipstick', 'sneaker', 'pen', 'golf', 'keyboard'],
    id: '{kind}-shop/1#######',
    address: 'https://rakuten.example/{id}/',
    byAddress: true,
    before: [['【送料無料】', '【包邮】'], ['【ポイント10倍】', '【10倍积分】'], ['＼ランキング1位／', '＼榜单第1名／'], ['【翌日配送】', '【次日达】']],
    after: [[' 母の日 ギフト', ' 母亲节礼物'], [' 正規販売店', ' 正规经销'], [' 内祝い 熨斗対応', ' 回礼 可包装'], [' 父の日 プレゼント', ' 父亲节礼物']],
    asks: [95, 115],
    unpriced: true,
  },
  'SURUGA': {
    trade: 'shops',
    sells: ['cartridge', 'figure', 'card', 'manga', 'console', 'vinyl', 'robot', 'doll', 'badge', 'train', 'car', 'plush'],
    id: '6########',
    address: 'https://surugaya.example/product/detail/{id}',
    before: [['', ''], ['【特価】', '【特价】'], ['【在庫わずか】', '【库存不多】']],
    after: [['', ''], ['', ''], [' (状態：外箱傷み)', ' (状态：外盒有损)'], [' (状態：良好)', ' (状态：良好)']],
    asks: [50, 120],
    reserves: true,
  },
  'ANIMATE': {
    trade: 'shops',
    sells: ['badge', 'plush', 'figure', 'manga', 'card', 'robot', 'pen', 'tshirt', 'cartridge', 'vinyl'],
    only: ['星屑クロニクル', '月影探偵団', 'こねこ郵便局', '放課後ダンジョン部', '機巧戦記ヴァルガ', '幻獣デュエル', '機神バトルカード'],
    id: '3######',
    address: 'https://animate.example/pd/{id}',
    before: [['【新入荷】', '【新到货】'], ['【限定特典付き】', '【附限定特典】'], ['【再販】', '【再贩】']],
    after: [['', ''], [' 当店限定', ' 本店限定'], [' 描き下ろし', ' 新绘']],
    asks: [100, 100],
    reserves: true,
  },
  'SELFSTORE': {
    trade: 'shops',
    sells: ['snack', 'matcha', 'figure', 'lipstick', 'teapot', 'plush', 'headphones', 'perfume', 'bowl', 'badge', 'pen', 'watch'],
    id: 'QV########',
    address: 'https://store.example/goods/{id}',
    before: [['', ''], ['【公式セレクト】', '【官方严选】'], ['【日本直送】', '【日本直发】']],
    after: [['', ''], [' 中国語説明書付き', ' 附中文说明'], [' 数量限定', ' 数量有限']],
    asks: [85, 105],
  },
  'ZOZOTOWN': {
    trade: 'shops',
    sells: ['jacket', 'tshirt', 'dress', 'sneaker', 'hat', 'handbag', 'backpack', 'wallet', 'sunglasses'],
    id: '7#######',
    address: 'https://zozotown.example/shop/{kind}/goods/{id}/?did=1{id}',
    byAddress: true,
    before: [['', ''], ['【WEB限定】', '【网店限定】'], ['【新色追加】', '【追加新色】']],
    after: [['', ''], [' / ユニセックス', ' / 男女同款'], [' / 限定カラー', ' / 限定色']],
    asks: [100, 100],
    reserves: true,
  },
  'BUNJANG': {
    trade: 'koreans',
    sells: [],
    id: '2########',
    address: 'https://bunjang.example/products/{id}',
    before: [['', ''], ['[미개봉] ', '[未拆封] '], ['급처 ', '急出 '], ['정품 ', '正品 ']],
    after: [['', ''], [' 새상품급', ' 近乎全新'], [' 택포', ' 包邮']],
    asks: [60, 110],
  },
  'MAGI': {
    trade: 'people',
    sells: ['card'],
    id: '3########',
    address: 'https://magi.example/items/{id}',
    before: [['', ''], ['【即日発送】', '【当天发货】'], ['【引退品】', '【退坑出售】'], ['コレクター整理 ', '藏家出清 ']],
    after: [['', ''], [' スリーブ保管', ' 卡套保存'], [' 追跡補償あり', ' 可追踪有赔付']],
    asks: [60, 140],
  },
  'AMAZON': {
    trade: 'shops',
    sells: ['headphones', 'keyboard', 'lamp', 'backpack', 'bicycle', 'snack', 'sunglasses', 'wallet', 'robot', 'pen', 'hat', 'golf', 'reel'],
    id: 'B0@@@@@@@@',
    address: 'https://amazon.example/dp/{id}',
    before: [['', ''], ['[Amazon限定ブランド] ', '[Amazon限定品牌] '], ['【タイムセール】', '【限时特卖】']],
    after: [['', ''], [' (正規品)', ' (正品)'], [' 日本国内発送', ' 日本国内发货'], [' ギフト対応', ' 可作礼品包装']],
    asks: [80, 105],
    reserves: true,
    unpriced: true,
  },
  'HARDOFF': {
    trade: 'shops',
    sells: ['camera', 'guitar', 'console', 'lens', 'watch', 'vinyl', 'keyboard', 'headphones'],
    id: '5######',
    address: 'https://hardoff.example/product/{id}',
    before: [['', ''], ['【動作確認済】', '【已测试】'], ['【店頭展示】', '【门店展示】']],
    after: [['', ''], [' 保証3ヶ月', ' 保修3个月'], [' 元箱あり', ' 附原盒']],
    asks: [45, 80],
    used: true,
  },
  'lashinbang': {
    trade: 'shops',
    sells: ['figure', 'badge', 'plush', 'manga', 'card', 'doll', 'robot', 'tshirt'],
    id: '8#######',
    address: 'https://lashinbang.example/products/detail/{id}',
    before: [['', ''], ['【中古】', '【二手】'], ['【入荷】', '【到货】']],
    after: [['', ''], [' 初回版', ' 初回版'], [' イベント限定', ' 活动限定']],
    asks: [55, 110],
    used: true,
    reserves: true,
  },
}

const marks = { '#': '0123456789', '*': 'abcdefghijklmnopqrstuvwxyz0123456789', '@': 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789' }

/** An id as a market writes it, after its pattern. */
export const codeLike = (pattern: string, kind: Kind, dice: Dice) =>
  pattern.replace(/[#*@]/g, mark => dice.pick([...marks[mark as keyof typeof marks]])).replace('{kind}', kind)
