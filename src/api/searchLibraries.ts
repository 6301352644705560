import { cdnUrl } from '@/config/pictures'

export interface Brand { name: string, sub: string }

export interface KeywordTile { keyword: string, name: string, image: string }
export interface KeywordTab { name: string, children?: { name: string, subName?: KeywordTile[] }[] }

/** A file of the fast search's libraries. They lie on the picture host, outside the API. Empty when it can't be had. */
export async function getLibraryFile(name: string): Promise<string> {
  const answer = await uni.request({ url: cdnUrl(`mp/json/searchKeywords/${name}`), dataType: 'text', timeout: 60_000 }).catch(() => undefined)
  return answer?.statusCode === 200 && typeof answer.data === 'string' ? answer.data : ''
}
