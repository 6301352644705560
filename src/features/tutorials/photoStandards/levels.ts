/*
 * Builds the texts and pictures for four levels of a photo service and the tables that compare
 * them. Each level carries its facts as a column, and `comparisons` turns two columns at a time
 * into rows. A fact therefore belongs to a row by its position alone, so all levels must keep the
 * same order. The texts are looked up at each call, not once when the module loads.
 */
import type texts from '@/locale/chs/serviceDescription.json'
import { $t } from '@/locale'

type Key = keyof typeof texts

export const textOf = (key: Key) => $t(`serviceDescription.${key}`)

const picture = (name: string) => `mp/static/service_description/${name}.png`
/**
 * Pictures are numbered from 1 in the order of the labels: 'bandai' is second for levelA and gets
 * levelA2.png. Reordering the labels changes which picture goes with which.
 */
const examples = (prefix: string, ...labels: Key[]) => labels.map((label, at) => ({ label: textOf(label), imgUrl: picture(`${prefix}${at + 1}`) }))

/** The levels of the photo service, from the first. `facts` are its column of the comparison. */
export const photoLevels = () => [
  {
    name: textOf('basicLevel'),
    title: textOf('basicT'),
    description: textOf('basicDes'),
    facts: [textOf('tableLine2Column2'), '1', textOf('tableLine4Column2'), ''],
    examples: [{ label: '', imgUrl: picture('basic') }],
  },
  {
    name: textOf('upgradeA'),
    title: textOf('upgradedAT'),
    description: textOf('upgradedADes'),
    facts: [textOf('tableLine2Column3'), '3', textOf('tableLine4Column2'), textOf('tableLine5Column3')],
    examples: examples('levelA', 'standingAPlaque', 'bandai', 'damnIt', 'card', 'doll', 'clothing'),
  },
  {
    name: textOf('upgradeB'),
    title: textOf('upgradedBT'),
    description: textOf('upgradedBDes'),
    facts: [textOf('table2Line2Column2'), '10', textOf('table2Line4Column2'), textOf('table2Line5Column2')],
    examples: examples('levelB', 'camera', 'bandai', 'book', 'damnIt', 'card', 'toyPlushToys', 'clothesAccessories'),
  },
  {
    name: textOf('topLevel'),
    title: textOf('topT'),
    description: textOf('topDes'),
    facts: [textOf('table2Line2Column3'), textOf('table2Line3Column3'), textOf('table2Line4Column2'), textOf('table2Line5Column3')],
    examples: examples('top', 'toyCategory', 'dataCDclass', 'badgeCategory', 'watchCategory', 'cardCategory'),
  },
]

/** Two tables of two levels each, since four columns don't fit a phone. */
export function comparisons(): string[][][] {
  const columns = photoLevels().map(({ name, facts }, at) => [`${at + 1} ${name}`, ...facts])
  // The empty label heads the row of level names, and the other four match the four facts. `as
  // const` keeps the numbers literal, so that the built keys are checked against `Key`.
  const labels = ['', ...([2, 3, 4, 5] as const).map(line => textOf(`tableLine${line}Column1`))]
  return [columns.slice(0, 2), columns.slice(2)].map(pair => labels.map((label, row) => [label, ...pair.map(column => column[row])]))
}

export const notices = () => ([1, 2, 3, 4, 5, 6, 7] as const).map(number => textOf(`mattersNeedingAttentions${number}`))
