/*
 * Composes what sellers say about their goods, in the original language and in Chinese at once.
 * All wording is kept as pairs; `say` joins the originals into the returned string and remembers
 * the joined Chinese under it. The translation is therefore found only for the whole string: text
 * added to a result afterwards makes `translate` give it back untranslated. To extend a finished
 * description, pair it with its translation and pass both through `say` again, as
 * `withSpecifications` does.
 */
import type { Dice } from '../pictures/kit/dice'
import type { Market, Wording } from './markets'
import type { Offer } from './offer'
import type { Text } from './translation'
import { say, translate } from './translation'

/**
 * The order carries the meaning, from best to worst: a grade is the position here, counted from 1.
 */
const grades: readonly Text[] = [
  ['新品、未使用', '全新，未使用'],
  ['未使用に近い', '几乎未使用'],
  ['目立った傷や汚れなし', '无明显划痕或污渍'],
  ['やや傷や汚れあり', '略有划痕或污渍'],
  ['傷や汚れあり', '有划痕和污渍'],
  ['全体的に状態が悪い', '整体状况较差'],
]

/**
 * Grade 1 gives '新品、未使用' and 6 the last entry. Outside 1 to 6 there is no pair, and `say` throws.
 */
export const gradeText = (grade: number) => say(grades[grade - 1])

/** Some sellers write every word into the title that anybody might search for. */
const bait: Record<Market['trade'], Text> = {
  people: [
    ' 検索用 レトロ ヴィンテージ 昭和 平成 限定 廃盤 入手困難 コレクション まとめ売り 大量 セット 引退品',
    ' 搜索用 复古 中古 昭和 平成 限定 停产 难入手 收藏 打包 大量 套装 退坑',
  ],
  shops: [
    ' 誕生日 プレゼント ギフト 贈り物 ラッピング 男性 女性 大人 子供 敬老の日 クリスマス 新生活 おしゃれ かわいい 人気 おすすめ',
    ' 生日 礼物 送礼 包装 男士 女士 成人 儿童 敬老日 圣诞节 新生活 时尚 可爱 人气 推荐',
  ],
  koreans: [
    ' 한정판 빈티지 레트로 소장용 선물 생일 커플 인기 희귀 단종 미사용 풀세트 일괄 안전거래',
    ' 限定版 古着 复古 收藏 礼物 生日 情侣 人气 稀有 停产 未使用 全套 打包 安全交易',
  ],
}

/** The name with what a seller there says about it. What comes before it changes with every turn. */
export const titleOf = (name: Text, { before, after }: Wording, turn: number, dice: Dice, baiter?: Market['trade']) =>
  say(before[turn % before.length], name, baiter ? bait[baiter] : dice.pick(after))

const allShown: Text = ['写真に写っているものが全てです。', '照片中所示即为全部内容。']
const unused: readonly Text[] = [
  ['未使用のまま保管していました。', '一直未使用，妥善存放。'],
  allShown,
]
const used: readonly Text[] = [
  ['自宅保管のため、細かな見落としがあるかもしれません。', '家中保管，可能有未注意到的细小瑕疵。'],
  ['中古品ですので、完璧をお求めの方はご遠慮ください。', '二手商品，追求完美者请慎拍。'],
  allShown,
]
const proud: readonly Text[] = [
  ['毎日の暮らしに、ちょっとうれしい一品を。', '为日常生活添一份小确幸。'],
  ['ひとつひとつ検品してからお届けします。', '逐件检查后为您寄出。'],
  ['当店でも人気の商品です。', '本店的人气商品。'],
]
const secondHand: Text = ['中古品です。状態は写真でご確認ください。', '二手商品，成色请以照片为准。']

/**
 * For markup and values that read alike in both languages; given on one side only, they would be
 * missing from the other.
 */
const same = (text: string): Text => [text, text]

/**
 * One builder for each trade that `bait` knows, so a new trade needs an entry in both.
 */
export const descriptionBy = {
  people: (name: Text, grade: number, dice: Dice) => say(
    ['ご覧いただきありがとうございます。\n\n', '感谢您的浏览。\n\n'],
    name,
    ['です。\n\n■状態：', '。\n\n■成色：'],
    grades[grade - 1],
    same('\n'),
    dice.pick(grade === 1 ? unused : used),
    ['\n\n丁寧に梱包してお送りします。', '\n\n会仔细包装后寄出。'],
  ),
  // Only grade 1 draws a line from `proud`; grades 2 to 6 share one sentence that leaves the
  // condition to the photographs.
  shops: (name: Text, grade: number, dice: Dice) => say(
    same('<h3>'),
    name,
    same('</h3><p>'),
    grade === 1 ? dice.pick(proud) : secondHand,
    ['</p><ul><li>日本国内正規品</li><li>モニターにより色味が異なる場合があります</li></ul>', '</p><ul><li>日本国内正品</li><li>因显示器不同，颜色可能略有差异</li></ul>'],
  ),
  koreans: (name: Text) => say(
    name,
    ['입니다.\n사진에 있는 구성 그대로 보내드려요.\n직거래는 어렵고 택배로만 거래합니다.', '。\n按照片所示的内容发货。\n不支持当面交易，只走快递。'],
  ),
}

/** A shop's description as its own page has it: with a picture and a table made for wide screens, and a link. */
export const withSpecifications = ({ description, pictures, brand, code, url }: Offer) => say(
  [description, translate(description)],
  same(`<p><img src="${pictures[2]}" width="900"></p><table border="1" width="800">`),
  [`<tr><th>ブランド</th><td>${brand}</td></tr><tr><th>商品番号</th><td>${code}</td></tr>`, `<tr><th>品牌</th><td>${brand}</td></tr><tr><th>商品编号</th><td>${code}</td></tr>`],
  ['<tr><th>原産国</th><td>日本</td></tr><tr><th>ご注意</th><td>直射日光・高温多湿を避けて保管してください。</td></tr>', '<tr><th>原产国</th><td>日本</td></tr><tr><th>注意事项</th><td>请避免阳光直射及高温潮湿。</td></tr>'],
  same(`</table><p><a href="${url}">`),
  ['ショップの商品ページはこちら', '点此查看店铺的商品页面'],
  same('</a></p>'),
)
