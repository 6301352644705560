/*
 * Makes up the comments and reviews below an offer. Dice made from the offer's number choose how
 * many there are and who wrote them, while the number itself picks the texts. Times count back
 * from the offer's last update.
 */
import type { Offer } from '../world/offer'
import type { Text } from '../world/translation'
import type { MercariComment } from '@/api/products'
import type { ProductComment, RakutenComment } from '@/domain/product/product'
import { diceOf } from '../pictures/kit/dice'
import { day, hour, japanTime } from '../world/time'
import { say } from '../world/translation'

const questions: readonly Text[] = [
  ['コメント失礼します。お値下げは可能でしょうか？', '打扰了，请问可以便宜一点吗？'],
  ['購入を検討しています。別の角度の写真を追加していただけますか？', '正在考虑购买，可以再补几张其他角度的照片吗？'],
  ['即購入させていただいてもよろしいでしょうか？', '请问可以直接购买吗？'],
  ['まだ購入可能でしょうか？', '请问还在售吗？'],
  ['発送はいつ頃になりますか？', '大概什么时候发货呢？'],
]
const reviews: readonly Text[] = [
  ['写真通りの商品が届きました。大満足です。', '和图片一致，非常满意。'],
  ['迅速な発送でした。梱包も丁寧で、贈り物に喜ばれました。', '发货很快，包装仔细，送礼很受欢迎。'],
  ['期待以上でした。また利用します。', '超出预期，下次还会光顾。'],
]
/**
 * The place of a name here decides its user id and portrait, so a new order gives people other
 * faces.
 */
const names = ['たんぽぽ', 'k****5', 'ひよこ豆', '購入者さん', 'm.s', 'ラッコ']

/** What people wrote below an offer, as Mercari's own call tells it. */
export function mercariCommentsOn({ number, updated }: Offer): MercariComment[] {
  const dice = diceOf('comments', number)
  // The offer's number shifts the start, so texts follow each other without repeating: number 7
  // begins with `questions[2]`, then `questions[3]`, each comment five hours older than the one
  // before.
  return Array.from({ length: dice.between(0, 3) }, (_, place) => {
    const name = dice.pick(names)
    // Counted from 1: the third name gets id 700000003 and portrait 3, wherever it appears.
    const person = names.indexOf(name) + 1
    return {
      user: { id: String(700_000_000 + person), name, photoThumbnailUrl: `/pictures/people/${person}.svg` },
      message: say(questions[(number + place) % questions.length]),
      created: Math.floor((updated - place * 5 * hour) / 1000),
    }
  })
}

/**
 * `created` is in seconds, but `japanTime` takes milliseconds.
 */
export const commentsOn = (offer: Offer): ProductComment[] => mercariCommentsOn(offer)
  .map(({ user, message, created }) => ({ commentName: user.name, commentText: message, commentTime: japanTime(created * 1000).slice(0, 16) }))

export function reviewsOf({ number, updated }: Offer): RakutenComment[] {
  const dice = diceOf('reviews', number)
  return Array.from({ length: dice.between(0, 3) }, (_, place) => ({
    user: { id: String(dice.between(1000, 9999)), name: dice.pick(names) },
    message: say(reviews[(number + place) % reviews.length]),
    created: Math.floor((updated - place * 3 * day) / 1000),
  }))
}
