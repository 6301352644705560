import type { Answer } from './simulation'
import { STATISTICS_URL } from '@/config/hosts'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { mask } from '@/utils/mask'
import { statCollect } from '../statistics/collector'
import { keptList } from './keptList'
import { devTools } from './panel'
import { byteSize, shrink } from './shrink'
import { spoil } from './simulation'

type Options = UniApp.RequestOptions

export interface NetworkRecord {
  id: string
  /** 0 on its way, 1 answered, 2 failed without an answer. */
  type: 0 | 1 | 2
  sendTime: number
  responseTime: number
  /** Seconds, with three decimals. */
  useTime: string | 0
  url: string
  header: Record<string, unknown>
  method: string
  data: unknown
  responseBody: string
  responseHeader: Record<string, unknown> | ''
  responseStatus: number | ''
  responseMsg: string
  responseBodySize: number | ''
}

const pause = 4000
const requests = keptList<NetworkRecord>('request', () => devTools.options.network.cache.size, pause)

const textOf = (value: unknown) => typeof value === 'string' ? value : JSON.stringify(value) ?? ''
const roomLeft = (record: NetworkRecord) => devTools.options.network.cache.rowSize - byteSize(JSON.stringify(record))

function begin({ url, header = {}, method = 'get' as 'GET', data }: Options): NetworkRecord {
  const now = Date.now()
  const record: NetworkRecord = {
    id: `${now}_${Number(Math.random().toString().slice(2))}`,
    type: 0,
    sendTime: now,
    responseTime: 0,
    useTime: 0,
    url: shrink(url, devTools.options.network.cache.rowSize / 2),
    header: mask(header) as Record<string, unknown>,
    method,
    data: '',
    responseBody: '',
    responseHeader: '',
    responseStatus: '',
    responseMsg: '',
    responseBodySize: '',
  }
  record.data = data && parseJson(shrink(data, roomLeft(record)))
  requests.add(record)
  return record
}

const codeNames = ['code', 'errCode', 'errcode', 'err_code', 'error', 'status', 'message', 'msg', 'ok', 'fail', 'result', 'success']

/** What an answer says of its success, by whichever name its service has for that. */
function resultCode(body: unknown): string {
  if (!isRecord(body))
    return ''
  const name = codeNames.find(name => name in body)
  return name ? `${name}:${body[name]}` : ''
}

function end(record: NetworkRecord, type: 1 | 2, message: string, result: string) {
  record.type = type
  record.responseTime = Date.now()
  record.useTime = ((record.responseTime - record.sendTime) / 1000).toFixed(3)
  record.responseMsg = message
  requests.saveSoon()
  statCollect.addStatLog('n', {
    u: record.url,
    m: record.method,
    c: record.responseStatus,
    // The statistics have always counted these seconds in steps of a hundred.
    d: Math.ceil(Number(record.useTime) / 100) * 100,
    r: Object.keys(record.header),
    rh: Object.keys(record.responseHeader),
    e: result,
  }, true)
}

/** These answer with a login, what leads on to one, or the right to set a pay password, under no name that tells so. */
const answersWithSecret = /(?:global|google)\/login|unbindWeChatV2|register\/resetPwd|oldPasswordUpdate|pay\/security\/password\/identity\//

function takeAnswer(record: NetworkRecord, { data, statusCode, header, errMsg }: Answer) {
  record.responseStatus = statusCode
  record.responseHeader = mask(header ?? {}) as Record<string, unknown>
  const room = roomLeft(record)
  if (!answersWithSecret.test(record.url))
    record.responseBody = room > 0 ? shrink(data, room) : '[内容太长已截断多余部分]'
  end(record, 1, errMsg, resultCode(data))
  // Large answers take a moment to measure, which their caller needs for himself.
  setTimeout(() => record.responseBodySize = byteSize(textOf(data)))
}

/** Whatever goes wrong here is no affair of who makes the call. A record that was deleted meanwhile is left alone. */
function guard(moment: string, work: () => void) {
  try {
    work()
  }
  catch (error) {
    console.error(`request拦截器${moment}出错`, error)
  }
}

function invoke(options: Options) {
  if (options.url === STATISTICS_URL)
    return
  let record: NetworkRecord | undefined
  guard('invoke', () => record = begin(options))
  const { success, fail } = options as { success?: (answer: Answer) => void, fail?: (reason: unknown) => void }
  const update = (moment: string, work: (record: NetworkRecord) => void) => guard(moment, () => record && requests.has(record) && work(record))

  function succeed(answer: Answer) {
    const { pause, isFailure } = spoil(answer)
    function settle() {
      update('success', record => takeAnswer(record, answer))
      if (isFailure)
        fail?.(answer.data)
      else
        success?.(answer)
    }
    if (pause)
      setTimeout(settle, pause)
    else
      settle()
  }

  options.success = answer => succeed(answer as Answer)
  options.fail = (failure) => {
    update('fail', record => end(record, 2, failure.errMsg, failure.errMsg))
    fail?.(failure)
  }
}

export const requestProxy = {
  /** An interceptor reaches every call over the network, also those that don't go to the client's own service. */
  install() {
    if (!devTools.options.network.status)
      return
    uni.addInterceptor('request', { invoke })
    uni.$on('devTools_delNetworkItemById', (id: string) => requests.remove(record => record.id === id))
    uni.$on('devTools_delNetworkAll', requests.clear)
  },
}
