/*
 * Requests for the choices that search filters offer on each site: brands, colours,
 * specifications, shops and categories. Each call goes straight to the service and nothing is kept
 * between calls. Some of them add the stored language to their query through a shared helper. The
 * shapes differ from site to site, so a caller has to handle each site's fields by itself.
 */
import { getStorageSync } from '@/config/storage'
import { get, post } from '@/request'

/** Lists in groups, by the letter that their names begin with. */
export type ByLetter<T> = Record<string, T[]>

export interface Brand { id: number | string, name: string, subname?: string }
export interface PaypayBrand extends Brand { nameEnglish?: string, initial?: string }
export interface RakumaBrand { href: string, brandAlphabetName: string, brandKatakanaName: string }
/**
 * Carries its own letter in alphabet, as getBrandData gives one flat list where the Rakuma and
 * PayPay calls give lists already grouped by letter.
 */
export interface ZozotownBrand { brandId: number | string, brandName: string, brandFileName?: string, alphabet: string }
/**
 * Shared by getBrandsList and getColorData. Only the id is certain, so a caller must cope with a
 * missing name, colorName or rgb.
 */
export interface Colour { id: number | string, name?: string, colorName?: string, rgb?: string, unit?: string, ind?: number }
export interface Specification { nameCn: string, specRefs: { id: number | string, name: string }[] }
export interface SurugaShop { shopId: string, shopName: string }

/**
 * A function rather than a constant, so storage is read anew for each request and a changed
 * language counts from the next one on.
 */
const language = () => ({ language: getStorageSync('Zorvik_language_name') })

/**
 * One address serves four kinds of list, chosen by type. Both parts of the answer are optional, so
 * check for the wanted one before reading it. The language is spread last and would win over a
 * field of the same name in the query.
 */
export const getBrandsList = (query: { type: 'CATEGORY' | 'BRAND' | 'COLOR' | 'SIZE' }) =>
  get<{ brands?: Brand[], colors?: Colour[] }>('products/mercari/baseInfo', { ...query, ...language() }, { noAuth: true })

export const getBrandData = () => get<{ brandList: ZozotownBrand[] }>('grabData/getBrandData', language(), { noAuth: true })
/**
 * Goes out without the language, unlike the brand lists.
 */
export const getColorData = () => get<Colour[]>('grabData/getColorData', undefined, { noAuth: true })
export const rakuBrandData = () => get<ByLetter<RakumaBrand>>('grabData/brandData', language(), { noAuth: true })
export const getPaypayBrands = () => get<ByLetter<PaypayBrand>>('products/paypay/brands', language(), { noAuth: true })
/** The one named "颜色" has the colours. */
export const getPaypaySpecs = () => get<Specification[]>('products/paypay/getSpecs', undefined, { noAuth: true })
export const getRakutenSpecs = () => get('products/rakuten/getSizeAndColor', undefined, { noAuth: true })

/** Voice actors, or the works that Animate has goods of. */
export const getAnimateTitleAndArtist = (query: { parentId: 'json_artist' | 'json_sakuhin' }) =>
  get<ByLetter<Brand>>('animate/getTitleAndArtist', query, { noAuth: true })

export const getSurugaShopList = () => get<SurugaShop[]>('products/suruga/getShopList', undefined, { noAuth: true })
/**
 * Searches by keyword, where getSurugaShopList takes no query at all.
 */
export const getSurugaShopSearch = (query: { keyword: string, originSite: string }) =>
  post<SurugaShop[]>('products/suruga/getShopSearch', query, { noAuth: true })

/** The same for template sites. */
export const getShopList = (originSite: string) => get<SurugaShop[]>('shop/getShopList', { originSite }, { noAuth: true })
export const getShopSearch = (query: { keyword: string, originSite: string }) => post<SurugaShop[]>('shop/getShopSearch', query, { noAuth: true })

/** The categories of Mercari's discount zone. */
export const getMercariCategory = () => get<{ categoryId: number | string, name: string }[]>('products/mercari/getDiscountCategory', undefined, { noAuth: true })
