import { get, post } from '@/request'
import { parseJson } from '@/utils/json'
import { getCustomConfigData } from './configuration'

/** A store or platform on which a review of the client earns points. */
export interface ReviewPlatform {
  name: string
  logo: string
  /** It is offered at present. */
  status: boolean
  samples?: string[]
}

/** The screenshots of a review, as a user handed them in. */
export interface ReviewRecord {
  id: number
  appPlatform: string
  /** 0 waits, 1 was approved, 2 rejected. */
  reviewStatus?: number
  integral?: number
  reason?: string
  submitTime: string
  image?: string[]
}

export async function getReviewPlatforms(): Promise<ReviewPlatform[]> {
  const [group] = await getCustomConfigData<{ platforms?: unknown }>('APP_PLATFORM_FAVORABLE_COMMENT')
  const platforms = typeof group?.platforms === 'string' ? parseJson(group.platforms) : group?.platforms
  return Array.isArray(platforms) ? platforms : []
}

export const getCommentInfoDetail = (id: number | string) => get<ReviewRecord>(`favorable/comment/info/${encodeURIComponent(id)}`)
/** "0" asks for the records that decide where the user may still hand in, "1" for all. */
export const getCommentInfoRecord = (query: { status: '0' | '1' }) => get<ReviewRecord[]>('favorable/comment/list', query)
export const postCommentSave = (review: { appPlatform: string, image: string[] }) => post('favorable/comment/save', review)
