export interface Area { name: string, code: string }

const shortNames = [['中华人民共和国', '中国大陆'], ['中華人民共和國', '中國大陸'], ['香港', '香港'], ['澳门', '澳门或其他'], ['澳門', '澳門或其他']]
const first = ['台湾', '台灣', '香港', '澳门或其他', '澳門或其他', '中国大陆', '中國大陸']

const shorten = (name: string) => shortNames.find(([part]) => name.includes(part))?.[1] ?? name
const placeOf = ({ name }: Area) => first.includes(name) ? first.indexOf(name) : first.length

/** The areas that a new user chooses from, by their short names and the nearest first. */
export const areaChoices = (areas: Area[]) => areas
  .map(area => ({ ...area, name: shorten(area.name) }))
  .sort((one, other) => placeOf(one) - placeOf(other))
