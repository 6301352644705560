/*
 * Derives the header tabs from an edition and picks the sections for a chosen tab. Position ties
 * the two together: titles, numbered pictures and section lists must keep the same order.
 */
import type { HeaderTab } from '../costConfig'
import type { Edition } from './blocks'
import { costPicture } from './blocks'

export const STORAGE_TAB = 2
export const SERVICES_TAB = 3

const titles = ['费用构成', '费用详细说明', '仓储费用说明', '常用增值服务费用说明']
const subTabLook = { bgImg: costPicture('tab/item-bg.png'), activeBgImg: costPicture('tab/item-bg-active.png') }

export const linePictures = { line: costPicture('line/xian.png'), marker: costPicture('line/jiao.png') }

/**
 * Picture numbers start at 1, so tab 0 uses `bg1.png`.
 */
export const tabsOf = ({ firstTabWidth, services }: Edition): HeaderTab[] => titles.map((title, at) => ({
  title,
  width: at === 0 ? firstTabWidth : undefined,
  bgImg: costPicture(`tab/bg${at + 1}.png`),
  activeBgImg: costPicture(`tab/bg-active${at + 1}.png`),
  banner: { bgImg: costPicture(`bg/${at + 1}.png`), tipsBgImg: costPicture(`tips/${at + 1}.png`) },
  subTabs: at === SERVICES_TAB ? services.map(({ title }) => ({ title, ...subTabLook })) : [],
}))

/**
 * `subTab` matters only on the services tab, where it must be a valid index.
 */
export const sectionsOf = ({ overview, details, storage, services }: Edition, tab: number, subTab: number) =>
  tab === SERVICES_TAB ? services[subTab].sections : [overview, details, storage][tab]
