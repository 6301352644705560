/*
 * Opens the article with this id on top of the current page.
 */
import { uigo } from './uigo'

export const openArticle = (id: number | string) => uigo({ path: '/subPackages/pagesOther/news_details/index', data: { id } })
