import type { ChatCard } from '@/api/customerService'
import { getChatLink } from '@/api/customerService'
import { configs, getAppPlatform, getStore, mallHost } from '@/config/configs'
import { CHAT_TICKETS_WEB, CHAT_WEB, COM_WEB } from '@/config/hosts'
import { getStorageSync } from '@/config/storage'
import { customerMemo } from '@/domain/account/customerMemo'
import { inClient, openFunAddress } from '@/domain/links/webMall'
import { languageName } from '@/locale'
import { callNumber } from '@/platform/phoneCall'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { addQuery } from '@/utils/address'
import { Base64, utf8 } from '@/utils/base64'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { ensureLogin } from '../account/ensureAuth'
import { whileLoading } from '../loading/whileLoading'
import { uigo } from './uigo'
import { goWebView, openWebview, reportWebview, visitorFor } from './webPages'

type ChatOptions = { msg?: string } & Partial<ChatCard>

interface TicketOptions {
  /** A page of the web mall; the tickets' own home page when absent. */
  path?: string
  /** Goes before `path`. */
  url?: string
  data?: { type?: number | string } & Record<string, unknown>
}

function memo(message?: string) {
  const { isLogin, userInfo } = useApp()
  return customerMemo({
    userCode: isLogin ? userInfo.userCode ?? '' : undefined,
    appPlatform: getAppPlatform(),
    appVersion: getStorageSync('Zorvik_appVersion'),
  }, message)
}

/**
 * A page of the chat service, within the page of the web mall that knows the user. That reads the link's Base64 as it
 * stands; only a "+" would arrive as a blank.
 */
const openChatPage = (link: string) =>
  openWebview(`${openFunAddress(configs.HTTP_H5_URL, visitorFor(configs.HTTP_H5_URL))}&url=${Base64.base64encode(utf8(link)).replaceAll('+', '%2B')}`)

async function askForChat(message?: string, card: object = {}): Promise<string | undefined> {
  const asked = { clientId: getStorageSync('Zorvik_client_id'), memo: memo(message), ...card }
  const answer = await whileLoading(() => getChatLink(asked), '').catch(showError)
  return answer?.chatUrlLink
}

/** Opens a chat with the customer service. */
async function goServiceV2({ msg, ...card }: ChatOptions = {}) {
  const link = await askForChat(msg, card)
  if (link)
    openChatPage(link)
}

/** The older way to the chat, which some member pages keep. */
export async function goService(msg = '', type: number | string = 0) {
  if (useSetting().use_yiqia) {
    const link = await askForChat(msg)
    if (link)
      goWebView(link)
    return
  }
  goWebView(addQuery(`${COM_WEB}/chatlink.html`, {
    appVersion: getStorageSync('Zorvik_appVersion'),
    appPlatform: getAppPlatform(),
    adProType: getStore(),
    language: 'cn',
    type,
    comment: memo(msg),
  }))
}

/** The service names a ticket at one host, and it is read at another. */
export const ticketLink = (url: string) => url.replaceAll(CHAT_WEB, CHAT_TICKETS_WEB)

export const openTicket = (url: string) => goWebView(ticketLink(url))

/** Opens a ticket as the web mall has it, which knows the user. */
export function goEchatPage(url: string) {
  if (!url)
    return
  const link = ticketLink(url)
  reportWebview(link)
  openChatPage(link)
}

/** Opens a ticket form: on phones as the web mall has it, in a browser the client's own. */
export function goServiceSubPage(path: string, data: TicketOptions['data'] = {}, url = '') {
  const page = addQuery(url || path, { type: data.type })
  if (__PHONE__)
    openWebview(openFunAddress(mallHost, visitorFor(mallHost), { nextGoPage: inClient(page) }))
  else
    uigo(page)
}

export const ticketsHome = '/subPackages/service/index'

function goWorkOrder({ path = ticketsHome, data, url }: TicketOptions = {}) {
  if (!ensureLogin())
    return
  if (path === ticketsHome)
    uigo({ path, data })
  else
    goServiceSubPage(path, data, url)
}

/** Opens the customer service: 1 its chat, 2 its tickets, which only users have, and not in every language. */
export function serviceTransfer(kind: 1 | 2 = 1, options: ChatOptions & TicketOptions = {}) {
  const hasTickets = useApp().isLogin && useSetting().workOrderEnv.includes(languageName)
  if (kind === 2 && hasTickets)
    return goWorkOrder(options)
  const { path, url, data, ...chat } = options
  return goServiceV2(chat)
}

/** The customer service of older pages: its telephone where there is one, else its page. */
export function kefuClick() {
  const chat = parseJson(getStorageSync('chatConfig'))
  if (isRecord(chat) && chat.telephone_service_switch === 'true')
    callNumber(String(chat.consumer_hotline))
  else
    uigo({ path: '/pages/users/web_page/index', data: { webUel: useApp().chatUrl, title: '客服' } })
}
