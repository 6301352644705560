import type { Kind } from '../pictures/address'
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
  (name: string) => `三千日元以内的${name}好物清单`,
  (name: string) => `${name}到手之后：清洁、保养与收纳`,
  (name: string) => `从拍下到收货：一件${name}的旅程`,
]

/** What the service recommends to read. */
export const createArticles = (): ListedArticle[] => titles.flatMap((title, turn) => subjects.map(([kind, name], index) => ({
  id: 3001 + turn * subjects.length + index,
  title: title(name),
  longImageInput: pictureUrl(kind, 40 + turn, 'landscape'),
})))
