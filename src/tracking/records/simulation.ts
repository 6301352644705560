import { getStorageSync } from '@/config/storage'

/** How late answers come, in seconds. */
const delays: Record<string, [number, number]> = {
  '2g': [30, 60],
  '3g-': [10, 30],
  '3g': [3, 10],
  '4g': [0.5, 3],
}

const between = (from: number, to: number) => from + Math.random() * (to - from)

/** What a developer wants to happen to the next answer: how late it comes, and whether it is to be a failure. */
export function simulated() {
  const range = delays[getStorageSync('devtools_uniResLimitType')]
  const share = Number(getStorageSync('devtools_uniResTimeout'))
  const drawn = between(0, 100)
  return {
    delay: range && between(...range),
    failure: share > 1 && drawn < share
      ? { status: Math.floor(between(400, 600)), note: ` | [devtools随机超时报错，当前命中的概率阶层为:${share}%，生成的随机数为：${drawn}]` }
      : undefined,
  }
}
