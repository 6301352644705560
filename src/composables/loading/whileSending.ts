import { unsentError } from '@/request/error'
import { isNetwork } from '../device/network'
import { whileLoading } from './whileLoading'

/** `whileLoading` that fails at once without a network: a call would wait for one, behind a layer that locks the page. */
export const whileSending = <Result>(send: () => Promise<Result>, title?: string) => whileLoading(async () => {
  if (!await isNetwork())
    throw unsentError()
  return send()
}, title)
