import type { Kind } from '../pictures/address'
import type { Dice } from '../pictures/kit/dice'
import type { Text } from './translation'
import type { BuiltInSite } from '@/domain/sites/site'

/** The sites that have goods: those that the client knows from home, and two that only the service describes. */
export type SiteKey = BuiltInSite | 'HARDOFF' | 'lashinbang'

/** What sellers write before and after the name. All of it has to fit whatever they sell. */
export interface Wording {
  before: readonly Text[]
  after: readonly Text[]
}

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
  words: Wording
  /** What is asked, in percent of the price when new. */
  asks: readonly [from: number, to: number]
  /** Some goods are announced before they are out. */
  reserves?: boolean
  /** What its shops sell; both when absent. */
  condition?: 'new' | 'used'
  /** Some goods have lost their price with their stock. */
  unpriced?: boolean
}

const everyday: Wording = {
  before: [['', ''], ['即購入OK ', '可直接购买 '], ['最終価格 ', '最终价格 '], ['', ''], ['早い者勝ち！', '先到先得！']],
  after: [['', ''], [' 自宅保管', ' 家中保管'], [' 値下げしました', ' 已降价'], ['', ''], [' まとめ割あり', ' 多件优惠']],
}

/** Of the shops that sell beside people. */
export const shopWords: Wording = {
  before: [['', ''], ['【当店人気】', '【本店人气】'], ['【正規品】', '【正品】']],
  after: [['', ''], [' 新品', ' 全新'], [' ギフト包装可', ' 可礼品包装']],
}

/** Of what isn't out yet, on every market. */
export const announcement: Wording = { before: [['【予約】', '【预售】']], after: [['', '']] }

const series = ['星屑クロニクル', '月影探偵団', 'こねこ郵便局', '放課後ダンジョン部', '機巧戦記ヴァルガ', '幻獣デュエル', '機神バトルカード']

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
    words: everyday,
    asks: [35, 85],
  },
  'YAHOO-AUCTIONS': {
    trade: 'people',
    sells: ['watch', 'guitar', 'camera', 'train', 'reel', 'lens', 'bowl', 'golf', 'kimono', 'vinyl', 'robot', 'bicycle'],
    id: 'x##########',
    shops: true,
    auctions: 'all',
    address: 'https://auctions.example/jp/auction/{id}',
    words: {
      before: [['★', '★'], ['【売り切り】', '【清仓】'], ['◆', '◆'], ['■1点もの ', '■仅此一件 ']],
      after: [[' 長期保管品', ' 长期存放品'], [' 現状渡し', ' 按现状出售'], [' 同梱可', ' 可合并发货'], [' 希少', ' 稀有']],
    },
    asks: [40, 110],
  },
  'RAKUMA': {
    trade: 'people',
    sells: ['handbag', 'dress', 'lipstick', 'wallet', 'perfume', 'ring', 'sneaker', 'hat', 'sunglasses', 'tshirt', 'plush', 'watch'],
    id: '********************************',
    address: 'https://item.rakuma.example/{id}',
    words: everyday,
    asks: [30, 80],
  },
  'PAYPAY': {
    trade: 'people',
    sells: ['headphones', 'manga', 'cartridge', 'lamp', 'jacket', 'snack', 'keyboard', 'car', 'backpack', 'bowl', 'pen', 'console'],
    id: 'z#########',
    address: 'https://fleamarket.example/item/{id}',
    words: everyday,
    asks: [30, 75],
  },
  'RAKUTEN': {
    trade: 'shops',
    sells: ['matcha', 'snack', 'backpack', 'perfume', 'teapot', 'dress', 'lamp', 'lipstick', 'sneaker', 'pen', 'golf', 'keyboard'],
    id: '{kind}-shop/1#######',
    address: 'https://rakuten.example/{id}/',
    byAddress: true,
    words: {
      before: [['【ポイント10倍】', '【10倍积分】'], ['＼ランキング1位／', '＼榜单第1名／'], ['【当店人気】', '【本店人气】']],
      after: [['', ''], [' 正規販売店', ' 正规经销'], [' ギフト包装可', ' 可礼品包装'], [' レビュー特典あり', ' 评价有礼']],
    },
    asks: [95, 115],
    condition: 'new',
    unpriced: true,
  },
  'SURUGA': {
    trade: 'shops',
    sells: ['cartridge', 'figure', 'card', 'manga', 'console', 'vinyl', 'robot', 'doll', 'badge', 'train', 'car', 'plush'],
    id: '6########',
    address: 'https://surugaya.example/product/detail/{id}',
    words: {
      before: [['', ''], ['【特価】', '【特价】'], ['【店長おすすめ】', '【店长推荐】']],
      after: [['', ''], ['', ''], [' (状態：パッケージ傷み)', ' (状态：包装有损)'], [' (状態：良好)', ' (状态：良好)']],
    },
    asks: [50, 120],
    reserves: true,
  },
  'ANIMATE': {
    trade: 'shops',
    sells: ['badge', 'plush', 'figure', 'manga', 'card', 'robot', 'pen', 'tshirt', 'cartridge', 'vinyl'],
    only: series,
    id: '3######',
    address: 'https://animate.example/pd/{id}',
    words: {
      before: [['【新入荷】', '【新到货】'], ['【限定特典付き】', '【附限定特典】'], ['【再販】', '【再贩】']],
      after: [['', ''], ['', ''], [' 数量限定', ' 数量有限']],
    },
    asks: [100, 100],
    condition: 'new',
    reserves: true,
  },
  'SELFSTORE': {
    trade: 'shops',
    sells: ['snack', 'matcha', 'figure', 'lipstick', 'teapot', 'plush', 'headphones', 'perfume', 'bowl', 'badge', 'pen', 'watch'],
    id: 'QV########',
    address: 'https://store.example/goods/{id}',
    words: {
      before: [['', ''], ['【公式セレクト】', '【官方严选】'], ['【日本直送】', '【日本直发】']],
      after: [['', ''], [' 検品済み', ' 已验货'], [' 数量限定', ' 数量有限']],
    },
    asks: [85, 105],
    condition: 'new',
  },
  'ZOZOTOWN': {
    trade: 'shops',
    sells: ['jacket', 'tshirt', 'dress', 'sneaker', 'hat', 'handbag', 'backpack', 'wallet', 'sunglasses'],
    id: '7#######',
    address: 'https://zozotown.example/shop/{kind}/goods/{id}/?did=1{id}',
    byAddress: true,
    words: {
      before: [['', ''], ['【WEB限定】', '【网店限定】'], ['【新色追加】', '【追加新色】']],
      after: [['', ''], [' / 新作', ' / 新款'], [' / 限定カラー', ' / 限定色']],
    },
    asks: [100, 100],
    condition: 'new',
    reserves: true,
  },
  'BUNJANG': {
    trade: 'koreans',
    sells: [],
    id: '2########',
    address: 'https://bunjang.example/products/{id}',
    words: {
      before: [['', ''], ['[빠른배송] ', '[快速发货] '], ['급처 ', '急出 '], ['정품 ', '正品 ']],
      after: [['', ''], [' 네고 가능', ' 可议价'], [' 쿨거래 환영', ' 爽快交易优先']],
    },
    asks: [60, 110],
  },
  'MAGI': {
    trade: 'people',
    sells: ['card'],
    id: '3########',
    address: 'https://magi.example/items/{id}',
    words: {
      before: [['', ''], ['即購入OK ', '可直接购买 '], ['【引退品】', '【退坑出售】'], ['コレクター整理 ', '藏家出清 ']],
      after: [['', ''], [' 暗所保管', ' 避光保存'], [' 値下げしました', ' 已降价']],
    },
    asks: [60, 140],
  },
  'AMAZON': {
    trade: 'shops',
    sells: ['headphones', 'keyboard', 'lamp', 'backpack', 'bicycle', 'snack', 'sunglasses', 'wallet', 'robot', 'pen', 'hat', 'golf', 'reel'],
    id: 'B0@@@@@@@@',
    address: 'https://amazon.example/dp/{id}',
    words: {
      before: [['', ''], ['【ベストセラー】', '【畅销】'], ['【タイムセール】', '【限时特卖】']],
      after: [['', ''], [' (正規品)', ' (正品)'], [' 日本国内発送', ' 日本国内发货'], [' ギフト対応', ' 可作礼品包装']],
    },
    asks: [80, 105],
    condition: 'new',
    reserves: true,
    unpriced: true,
  },
  'HARDOFF': {
    trade: 'shops',
    sells: ['camera', 'guitar', 'console', 'lens', 'watch', 'vinyl', 'keyboard', 'headphones'],
    id: '5######',
    address: 'https://hardoff.example/product/{id}',
    words: {
      before: [['', ''], ['【動作確認済】', '【已测试】'], ['【店舗在庫】', '【门店现货】']],
      after: [['', ''], [' 付属品は写真の通り', ' 配件如图'], [' 元箱あり', ' 附原盒']],
    },
    asks: [45, 80],
    condition: 'used',
  },
  'lashinbang': {
    trade: 'shops',
    sells: ['figure', 'badge', 'plush', 'manga', 'card', 'robot', 'tshirt'],
    only: series,
    id: '8#######',
    address: 'https://lashinbang.example/products/detail/{id}',
    words: {
      before: [['', ''], ['【中古】', '【二手】'], ['【入荷】', '【到货】']],
      after: [['', ''], [' 検品済み', ' 已验货']],
    },
    asks: [55, 110],
    condition: 'used',
    reserves: true,
  },
}

const marks = { '#': '0123456789', '*': 'abcdefghijklmnopqrstuvwxyz0123456789', '@': 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789' }

/** An id as a market writes it, after its pattern. */
export const codeLike = (pattern: string, kind: Kind, dice: Dice) =>
  pattern.replace(/[#*@]/g, mark => dice.pick([...marks[mark as keyof typeof marks]])).replace('{kind}', kind)
