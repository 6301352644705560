import { ticketLink } from '@/composables/navigation/customerService'
import { uigo } from '@/composables/navigation/uigo'
import { goWebView } from '@/composables/navigation/webPages'
import { openInHost } from '@/platform/hostedPage'
import { pageAddress } from '@/tracking/journey'

/** Opens a ticket by the address that the service names. */
export function openTicket(url: string) {
  if (url)
    goWebView(ticketLink(url))
}

/** The same in place of the page in front, which stays where another app shows the ticket. */
export function goOnToTicket(url: string) {
  const path = '/public/webview'
  const data = { url: ticketLink(url) }
  if (!openInHost(pageAddress(path, data)))
    uigo({ type: 'closePageGo', path, data })
}
