import type { ListedProduct } from '@/domain/product/product'
import type { PhotoSearchRequest } from '@/domain/search/photoSearch'
import { post } from '@/request'

/** All that was found: there are no further pages. */
type Found = { list?: ListedProduct[] | null } | null

export const aiImgSearch = (filePath: string, formData: PhotoSearchRequest) =>
  post<Found>('ai/photo/search', undefined, { isUpload: true, uploadOptions: { filePath, name: 'image', formData } })

/** Searches Mercari only, and neither sorts nor filters. */
export const photoSearchList = (filePath: string) => post<Found>('photoSearchList', undefined, { isUpload: true, uploadOptions: { filePath, name: 'file' } })
