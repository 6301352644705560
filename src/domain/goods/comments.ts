/*
 * Brings comments of different shapes into one. commentOf goes by whether the field message is
 * present, even if null: such a record passes through userComment, which turns seconds into
 * milliseconds for the date, and others are copied with empty texts for what is absent.
 */
import type { ProductComment, RakutenComment } from '../product/product'
import type { Comment } from './goods'
import { formatDate } from '@/utils/phoneTime'

type UserComment = RakutenComment & { user: { photoThumbnailUrl?: string } }

/** As Rakuten and Mercari tell it. */
export const userComment = ({ user, message, created }: UserComment, isDateOnly: boolean): Comment => ({
  avatar: user?.photoThumbnailUrl,
  nickname: user?.name ?? '',
  comment: message ?? '',
  createTime: created ? formatDate(created * 1000, isDateOnly) : '',
  userId: user?.id,
})

/** One that came with a product's record. */
export const commentOf = (comment: ProductComment | RakutenComment): Comment => 'message' in comment
  ? userComment(comment, true)
  : { nickname: comment.commentName ?? '', comment: comment.commentText ?? '', createTime: comment.commentTime ?? '' }
