import type { Category } from '@/domain/sites/category'
import { getCategories, getCategoryVersion } from '@/api/categories'
import { getStorageSync, uniCache } from '@/config/storage'
import { categoryTree } from '@/domain/sites/category'

const syncGetCategoryList = async (site: string, level: number, language: string): Promise<Category[]> =>
  categoryTree(await getCategories({ originSite: site, level, language }))

/** The categories of a site. They are kept, and fetched again only when the service has newer ones. */
export async function getCategoryList(site: string, level = 3): Promise<Category[]> {
  const language = getStorageSync('Zorvik_language_name')
  const versionKey = `siteCategoryVersion_${site}_${level}_${language}` as const
  const dataKey = `siteCategoryData${site}_${level}_${language}` as const

  const version = await getCategoryVersion(site)
  const kept = getStorageSync(dataKey)
  if (kept && String(getStorageSync(versionKey)) === String(version))
    return kept as Category[]
  const categories = await syncGetCategoryList(site, level, language)
  // The version last: it must not vouch for categories that a full storage has refused.
  if (await uniCache.set(dataKey, categories))
    uniCache.set(versionKey, version)
  return categories
}
