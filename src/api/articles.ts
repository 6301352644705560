import { get, post } from '@/request'

export interface Article {
  id: number | string
  title: string
  /** HTML. */
  content: string
  /** Where some rules of campaigns have it instead. */
  articleContent?: string
  author?: string
  createTime?: string
  visit?: number | string
  /** What the article is about; 0 for nothing in particular. */
  productId?: number
  isLike?: boolean
  /** The article drawn as long pictures. */
  imageExtra?: { bigImageFlag: boolean, bigImageUrlList: string[] }
}

/** An article as lists show it. */
export interface ListedArticle {
  id: number | string
  title: string
  imageInput?: string
  longImageInput?: string
  author?: string
  visit?: number | string
  originSite?: string
}

export interface ArticleTree {
  id: number | string
  child: {
    name: string
    articles?: ListedArticle[]
    /** Each with a picture. */
    child?: { extra: string, articles: ListedArticle[] }[]
  }[]
}

interface Page { page: number, limit: number }

export const getArticleListTree = (categoryId: number | string, query: Page) =>
  get<ArticleTree>(`article/tree/${encodeURIComponent(categoryId)}`, query, { noAuth: true })
export const getArticleDetails = (query: { id: number | string }) => get<Article>('article/info', query, { noAuth: true, beforeConsent: true })
export const getRecommendArticle = (query: Page) => get<{ list: ListedArticle[], total: number }>('recommendArticle', query, { noAuth: true })
/** Likes an article, or takes that back. */
export const addOrRemove = (articleId: number | string) =>
  post(`user/article/like/addOrRemove?articleId=${encodeURIComponent(articleId)}`, undefined, { noAuth: true })
