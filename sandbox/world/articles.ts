/*
 * Crosses six title patterns with eight subjects into 48 recommended articles. Everything about an
 * article follows from its place in that grid, so each call gives the same list; a few places are
 * then overridden to show missing or overlong values.
 */
import type { Kind, Shape } from '../pictures/address'
import type { ListedArticle } from '@/api/articles'
import { pictureUrl } from '../pictures/address'

const subjects: [Kind, string][] = [
  ['camera', '胶片相机'],
  ['watch', '中古腕表'],
  ['figure', '手办'],
  ['handbag', '二手名牌包'],
  ['teapot', '南部铁壶'],
  ['cartridge', '怀旧游戏卡带'],
  ['vinyl', '黑胶唱片'],
  ['kimono', '古着和服'],
]

const titles = [
  (name: string) => `新手第一次买${name}，先看这五点`,
  (name: string) => `日本人也在抢的${name}，为什么值得入手`,
  (name: string) => `${name}成色怎么看？卖家用语一次读懂`,
  (name: string) => `入门级${name}好物清单`,
  (name: string) => `${name}到手之后：清洁、保养与收纳`,
  (name: string) => `从拍下到收货：我的${name}开箱记`,
]

/**
 * Four authors divide the eight subjects evenly, so a subject keeps its author under every title,
 * while the three shapes make its picture change from one title to the next.
 */
const authors = ['小岚的中古日记', '阿拓', '东京买手Mika', '茶与器']
const shapes: Shape[] = ['landscape', 'square', 'portrait']

/** What some articles lack, or have too much of, by their place in the list. */
const oddities: Record<number, Partial<ListedArticle>> = {
  9: { imageInput: '' },
  14: { author: undefined, visit: undefined },
  20: { title: '从东京中野到大阪日本桥：一篇写给所有第一次在日本二手市场淘货、既怕买错又怕错过的朋友们的超长购物笔记（附店铺地图与用语对照表）' },
}

/** What the service recommends to read. */
export const createArticles = (): ListedArticle[] => titles.flatMap((title, turn) => subjects.map(([kind, name], index) => {
  // Runs from 0 to 47. The camera under the second title has place 8, hence id 3009, the first
  // author, a portrait picture and 11 * 7919 % 26000 = 9109 visits.
  const place = turn * subjects.length + index
  return {
    id: 3001 + place,
    title: title(name),
    imageInput: pictureUrl(kind, 40 + turn, shapes[place % shapes.length]),
    longImageInput: pictureUrl(kind, 40 + turn, 'landscape'),
    author: authors[place % authors.length],
    visit: (place + 3) * 7919 % 26_000,
    ...oddities[place],
  }
}))
