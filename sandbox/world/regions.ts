/*
 * Turns two hand-written tables into lists that a form can offer: a tree of provinces, cities and
 * districts, and a list of countries. Both are worked out once, when the module is loaded, and
 * they keep the order in which the tables are written. Only the districts carry a number, so a
 * choice has to go down to the third level to yield a cityId.
 */
import type { Country } from '@/domain/account/country'
import type { Region } from '@/domain/account/regionPicker'

/** Some of China's regions, each district with its official number. */
const provinces: Record<string, Record<string, Record<string, number>>> = {
  北京市: {
    北京市: { 东城区: 110101, 西城区: 110102, 朝阳区: 110105, 丰台区: 110106, 石景山区: 110107, 海淀区: 110108, 通州区: 110112, 顺义区: 110113, 昌平区: 110114, 大兴区: 110115 },
  },
  上海市: {
    上海市: { 黄浦区: 310101, 徐汇区: 310104, 长宁区: 310105, 静安区: 310106, 普陀区: 310107, 虹口区: 310109, 杨浦区: 310110, 闵行区: 310112, 宝山区: 310113, 浦东新区: 310115 },
  },
  浙江省: {
    杭州市: { 上城区: 330102, 拱墅区: 330105, 西湖区: 330106, 滨江区: 330108, 萧山区: 330109, 余杭区: 330110 },
    宁波市: { 海曙区: 330203, 江北区: 330205, 北仑区: 330206, 镇海区: 330211, 鄞州区: 330212 },
  },
  广东省: {
    广州市: { 荔湾区: 440103, 越秀区: 440104, 海珠区: 440105, 天河区: 440106, 白云区: 440111, 番禺区: 440113 },
    深圳市: { 罗湖区: 440303, 福田区: 440304, 南山区: 440305, 宝安区: 440306, 龙岗区: 440307 },
  },
  四川省: {
    成都市: { 锦江区: 510104, 青羊区: 510105, 金牛区: 510106, 武侯区: 510107, 成华区: 510108 },
  },
}

/**
 * Each level's name hides the one outside it. 东城区 ends up as { name, cityId: 110101 }, without a
 * child of its own.
 */
export const regions: Region[] = Object.entries(provinces).map(([name, cities]) => ({
  name,
  child: Object.entries(cities).map(([name, districts]) => ({
    name,
    child: Object.entries(districts).map(([name, cityId]) => ({ name, cityId })),
  })),
}))

const known = [
  ['中国', 'CN', 'China'],
  ['日本', 'JP', 'Japan'],
  ['韩国', 'KR', 'Korea'],
  ['香港', 'HK', 'Hong Kong'],
  ['澳门', 'MO', 'Macao'],
  ['台湾', 'TW', 'Taiwan'],
  ['新加坡', 'SG', 'Singapore'],
  ['马来西亚', 'MY', 'Malaysia'],
  ['泰国', 'TH', 'Thailand'],
  ['美国', 'US', 'United States'],
  ['英国', 'GB', 'United Kingdom'],
  ['加拿大', 'CA', 'Canada'],
  ['澳大利亚', 'AU', 'Australia'],
  ['德国', 'DE', 'Germany'],
  ['法国', 'FR', 'France'],
]

/**
 * The id is the place in the list counted from one: 中国 is 1, 日本 is 2. A row put in the middle
 * shifts the ids of all that follow.
 */
export const countries: Country[] = known.map(([name_cn, code, value], index) => ({ countryId: index + 1, code, name_cn, value }))
