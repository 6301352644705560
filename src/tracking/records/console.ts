import { topPage } from '@/platform/topPage'
import { errorText, isSecretName, mask } from '@/utils/mask'
import { statCollect } from '../statistics/collector'
import { splitJoinedLog } from './joinedLog'
import { keptList } from './keptList'
import { devTools } from './panel'
import { shrink } from './shrink'

export interface ConsoleEntry {
  /** The printed values, in phone builds followed by their place in the code. */
  list: string[]
  time: number
  page: string
  type: string
}

type Level = 'log' | 'info' | 'warn' | 'error'
/** Every line of a phone build goes through here; the framework keeps it at `uni.__log__`. */
type LogHook = (level: Level, place: string, ...values: unknown[]) => void

/** An error line that begins with it is shown but not recorded. */
export const ignored = '__ignoreReport__'

const pause = 3000
const longestPrinted = 100_000

const lines = keptList<ConsoleEntry>('console', () => devTools.options.console.cache.size, pause)

function tellStatistics(level: Level, [first]: unknown[], list: string[]) {
  if (level !== 'error' || !(first instanceof Error))
    statCollect.addStatLog('p', { l: level, m: list.join('\n') }, true)
  else if (first.stack)
    statCollect.addStatLog('e', { t: 'console.error', m: first.message.slice(0, 1000), st: first.stack.slice(0, 2000), sf: (first as { fileName?: string }).fileName ?? '' }, true)
}

/** The value in `console.log('token', value)`. */
const isNamedSecret = (value: unknown, at: number, values: unknown[]) => typeof value !== 'object' && isSecretName(values[at - 1])

/** `place` is where in the code the line stands; phones tell it. */
function record(level: Level, given: unknown[], place?: string) {
  const values = place === undefined && given.length === 1 && typeof given[0] === 'string' ? splitJoinedLog(given[0]) : given
  const room = devTools.options.console.cache.rowSize / values.length
  const list = values.map((value, at) => isNamedSecret(value, at, values) ? '' : shrink(value, room))
  if (place !== undefined)
    list.push(place)
  lines.add({ list, time: Date.now(), page: topPage() || '未知', type: level })
  tellStatistics(level, values, list)
}

function withoutMark([first, ...more]: unknown[]): unknown[] | undefined {
  if (typeof first !== 'string' || !first.startsWith(ignored))
    return undefined
  return more.length > 0 ? more : [first.slice(ignored.length)]
}

/** An error that tells no secret is shown as it is: consoles know more about it than its text. */
function printable(value: unknown, at: number, values: unknown[]): unknown {
  if (isNamedSecret(value, at, values))
    return ''
  const plain = mask(value, longestPrinted)
  return value instanceof Error && plain === errorText(value) ? value : plain
}

type Print = (level: Level, values: unknown[], place?: string) => void

let isRecording = false

/** Records a line and passes it on. Reading its values may print by itself; such lines are only passed on. */
const recording = (print: Print): Print => (level, values, place) => {
  const show: Print = (...line) => devTools.options.console.isOutput && print(...line)
  const unrecorded = level === 'error' ? withoutMark(values) : undefined
  const isWithin = isRecording
  isRecording = true
  try {
    if (!unrecorded && !isWithin)
      record(level, values, place)
    show(level, (unrecorded ?? values).map(printable), place)
  }
  catch (error) {
    show('error', [error], '监听console出错')
  }
  isRecording = isWithin
}

function hookFramework(platform: { __log__: LogHook }) {
  const hook = platform.__log__
  const pass = recording((level, values, place = '') => hook(level, place, ...values))
  platform.__log__ = (level, place, ...values) => pass(level, values, place)
  return (...values: unknown[]) => platform.__log__('log', '未知来源', ...values)
}

function hookConsole() {
  const { log, info, warn, error } = console
  const output = { log, info, warn, error }
  const pass = recording((level, values, place) => output[level].apply(console, place ? [place, ...values] : values))
  for (const level of Object.keys(output) as Level[])
    console[level] = (...values) => pass(level, values)
  return console.log
}

const isSame = (one: ConsoleEntry, other: ConsoleEntry) =>
  one.time === other.time && one.page === other.page && one.type === other.type && one.list.join('\n') === other.list.join('\n')

export const consoleProxy = {
  install() {
    if (!devTools.options.console.status)
      return
    const platform = uni as unknown as { __log__?: LogHook }
    const consoleLog = platform.__log__ ? hookFramework(platform as { __log__: LogHook }) : hookConsole()
    Object.assign(globalThis, { consoleLog })
    uni.$on('devTools_delConsoleItem', (entry: ConsoleEntry) => lines.remove(other => isSame(entry, other)))
    uni.$on('devTools_delConsoleAll', lines.clear)
  },
}
