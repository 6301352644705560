import { getStorageSync } from '@/config/storage'

export type Answer = UniApp.RequestSuccessCallbackResult & { errMsg: string }

/** How late answers come over each network, in seconds. */
const delays: Record<string, [number, number]> = {
  '2g': [30, 60],
  '3g-': [10, 30],
  '3g': [3, 10],
  '4g': [0.5, 3],
}

const between = (from: number, to: number) => from + Math.random() * (to - from)

/**
 * Does to an answer what a developer wants to see: a weak network brings it late, and some come as failures.
 * Tells how many milliseconds it has to wait, and whether it is a failure now.
 */
export function spoil(answer: Answer) {
  const range = delays[getStorageSync('devtools_uniResLimitType')]
  const seconds = range ? between(...range) : 0
  if (range)
    answer.errMsg += ` | [devtools模拟弱网延迟:${seconds}s]`

  const share = Number(getStorageSync('devtools_uniResTimeout'))
  const drawn = between(0, 100)
  const isFailure = share > 1 && drawn < share
  if (isFailure) {
    answer.statusCode = Math.floor(between(400, 600))
    answer.errMsg += ` | [devtools随机超时报错，当前命中的概率阶层为:${share}%，生成的随机数为：${drawn}]`
    answer.data = '[devTools]模拟请求失败结果！'
  }
  return { pause: seconds * 1000, isFailure }
}
