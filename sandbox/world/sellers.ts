/*
 * Makes up the eight sellers of a market from lists of names and descriptions that fit its trade.
 * Everything that varies is drawn from dice made with the site and the seller's place, while the
 * names are taken in a row from a starting point drawn for the site.
 */
import type { Market, SiteKey } from './markets'
import type { Text } from './translation'
import { diceOf } from '../pictures/kit/dice'
import { say } from './translation'

export interface Seller {
  readonly id: string
  readonly name: string
  /**
   * One of the trade's texts, as say returns it for the pair of original and Chinese translation.
   */
  readonly about: string
  readonly picture: string
  readonly verified: boolean
  /**
   * The counts of good, normal and bad ratings.
   */
  readonly good: number
  readonly normal: number
  readonly bad: number
}

/**
 * Each trade needs at least eight names, or sellers on the same site would share one. The list of
 * koreans has exactly eight, so all of them appear and only the order differs.
 */
const trades: Record<Market['trade'], { names: readonly string[], words: readonly Text[] }> = {
  people: {
    names: ['ゆきうさぎ', 'まめしば商店', 'kota_shop', 'さくら☆プロフ必読', 'はるかぜ', 'おもちゃ箱のタロウ', 'yu-ki 即購入OK', 'みかん箱', 'nene', '蔵出し屋ジロー', 'ぽんず', 'レトロ堂', 'あおい', 'sora.days', 'つばめ', 'もなか'],
    words: [
      ['平日は仕事のため、発送は週末になることがあります。気持ちの良いお取引を心がけています。', '平日上班，有时周末才能发货。希望每次交易都愉快。'],
      ['ペット・喫煙者はいません。即購入歓迎です！まとめ買いはお値引きします。', '家中无宠物、无人吸烟。欢迎直接下单！多件购买可优惠。'],
      ['断捨離中です。中古品にご理解のある方のみお願いします。', '正在断舍离，请能接受二手商品的买家购买。'],
    ],
  },
  shops: {
    names: ['買取本舗たからや', 'セレクトショップ カナリア', '老舗 みやび堂', 'ひかり電化', '倉庫直送 まるとく', 'ホビーの森', '古書と音楽 ねじまき', 'こだわり市場', 'ブルーバード本店', 'さんさん通販', '問屋ナカムラ', 'アトリエ灯'],
    words: [
      ['創業38年。専門スタッフが一点ずつ検品してお届けします。', '创业38年，专业人员逐件检查后发货。'],
      ['正午までのご注文は当日発送いたします（日・祝を除く）。', '中午前下单当天发货（周日及节假日除外）。'],
    ],
  },
  koreans: {
    names: ['하늘마켓', '덕질창고', 'minju_92', '빈티지곰', '오늘의득템', '라온', 'seoul.closet', '별빛상점'],
    words: [['택배 거래만 합니다. 편하게 문의주세요.', '只接受快递交易，欢迎随时咨询。']],
  },
}

/** Who sells in the self-operated store beside the store itself. */
export const merchant = { id: 12, merchantName: '京都和物屋' }

/** The few who sell on a market, so that everybody has several things to sell. */
export function sellersOn(site: SiteKey, trade: Market['trade']): Seller[] {
  const { names, words } = trades[trade]
  // Sites with the same trade can start at different names. With 16 names and a start of 14, the
  // first two sellers take 14 and 15, and the third wraps round to 0.
  const first = diceOf(`sellers ${site}`, 0).between(0, names.length - 1)
  return Array.from({ length: 8 }, (_, place) => {
    const dice = diceOf(`seller ${site}`, place)
    // Drawn ahead of the record because normal is two percent of it: 1000 good ratings give 20
    // normal ones, and 12 give none.
    const good = dice.between(12, 2400)
    return {
      id: String(dice.between(100_000_000, 999_999_999)),
      name: names[(first + place) % names.length],
      about: say(dice.pick(words)),
      picture: `/pictures/people/${dice.between(1, 24)}.svg`,
      verified: dice.chance(0.8),
      good,
      normal: Math.round(good * 0.02),
      bad: dice.between(0, 6),
    }
  })
}
