/*
 * Serves a list of brands and a tree of keywords as files, each beside a key file with the hash of
 * its content. A file and its key call the same content function on each request, so new brands
 * among the offers change both together.
 */
import type { FastifyInstance } from 'fastify'
import type { Kind } from './pictures/address'
import type { World } from './world'
import type { KeywordTab } from '@/api/searchLibraries'
import { createHash } from 'node:crypto'
import { pictureUrl } from './pictures/address'

/**
 * The levels are tab, group and kind. The kind picks the picture, and its name serves as both
 * label and keyword.
 */
const shelves: Record<string, Record<string, Partial<Record<Kind, string>>>> = {
  二次元: { 手办潮玩: { figure: '手办', plush: '毛绒玩偶', robot: '机器人', doll: '人偶' }, 周边: { badge: '徽章', card: '卡牌', manga: '漫画' } },
  数码: { 影像: { camera: '相机', lens: '镜头' }, 游戏影音: { console: '游戏机', cartridge: '卡带', headphones: '耳机', vinyl: '黑胶唱片' } },
  时尚: { 服饰: { jacket: '夹克', dress: '连衣裙', kimono: '和服', sneaker: '运动鞋' }, 配饰: { watch: '腕表', handbag: '手提包', ring: '戒指' } },
  生活: { 茶与器: { teapot: '铁壶', bowl: '茶碗', matcha: '抹茶' } },
}

const keywordTabs: KeywordTab[] = Object.entries(shelves).map(([name, groups]) => ({
  name,
  children: Object.entries(groups).map(([name, tiles]) => ({
    name,
    subName: Object.entries(tiles).map(([kind, name]) => ({ keyword: name, name, image: pictureUrl(kind as Kind, 7) })),
  })),
}))

function brandFile({ products }: World): string {
  // Sorting makes the text, and with it the hash, independent of the order in which brands turn up
  // among the offers.
  const brands = [...new Set(products.offers.map(({ brand }) => brand))].filter(Boolean).sort()
  // A row is the brand, an empty field and the title of the first offer of that brand. The `!`
  // holds because each name was taken from these same offers.
  return brands.map(name => `${name},,${products.offers.find(({ brand }) => brand === name)!.title}`).join(';;')
}

/** The files of the fast search, each with one that tells its version. */
export function searchLibraries(server: FastifyInstance, world: () => World) {
  const files = { 'brandList.txt': () => brandFile(world()), 'searchKeywordList.json': () => JSON.stringify(keywordTabs) }
  for (const [name, content] of Object.entries(files)) {
    server.get(`/mp/json/searchKeywords/${name}`, content)
    // The ending is replaced, so `brandList.txt` has its hash at `brandList_key.txt`.
    server.get(`/mp/json/searchKeywords/${name.replace(/\.\w+$/, '_key.txt')}`, () => createHash('sha1').update(content()).digest('hex'))
  }
}
