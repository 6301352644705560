import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

type Opened = { page: string } | { link: string }

/** What a tapped notice opens, by the data that the service sent with it; nothing when that says nothing known. */
export function openedByNotice(data: unknown): Opened | undefined {
  const told = parseJson(data)
  if (!isRecord(told))
    return
  const { type, id, path } = told
  if (type === 'goArtPage' && id)
    return { page: `/subPackages/pagesOther/news_details/index?id=${encodeURIComponent(String(id))}` }
  if (typeof path !== 'string' || !path)
    return
  if (type === 'goPage')
    return { page: path }
  if (type === 'goUrl')
    return { link: path }
}
