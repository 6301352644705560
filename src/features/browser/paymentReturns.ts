import type { ChildWebview } from '@/platform/childWebview'
import { uigo } from '@/composables/navigation/uigo'
import { configs } from '@/config/configs'
import { CN_WEB, COM_WEB, OWN_H5_HOSTS } from '@/config/hosts'
import { homePage } from '@/config/pages'
import { payResultPage } from '@/domain/payment/resultAddress'
import { patternOf, returnRouteOf } from '@/domain/payment/returnRoute'
import { getIsYybPc } from '@/platform/native'
import { isPage } from '@/platform/routeTable'
import { isIos } from '@/platform/systemInfo'
import { useSetting } from '@/store/setting'

const payActions = ['goPayPal', 'rechargeAliPay', 'rechargePayPal', 'cardpay', 'aftee', 'goPay']
const payStatusPages = ['/subPackages/pagesOther/order_pay_status/index', '/pages/order_pay_status/index', payResultPage]

type Moment = 'loading' | 'title' | 'interception'

/** When the way back from a provider is looked for. iPhones don't tell the address of a page that is still loading. */
export function returnMoments(action: string, { isIos, usePayType2 }: { isIos: boolean, usePayType2: boolean }): Moment[] {
  if (!payActions.includes(action))
    return []
  if (action === 'cardpay')
    return isIos ? ['title'] : ['loading', 'title']
  if (!isIos)
    return ['loading']
  if (!usePayType2)
    return ['interception']
  return action === 'aftee' ? [] : ['title']
}

export function isPayStatusPage(address: string, webHost: string): boolean {
  const hosts = webHost === CN_WEB ? [CN_WEB, COM_WEB] : [webHost]
  return hosts.some(host => payStatusPages.some(page => address.startsWith(host + page)))
}

/** Has a payment that the browser serves end inside the client. */
export function usePaymentReturns(action = '') {
  const moments = returnMoments(action, { isIos: __PHONE__ && isIos(), usePayType2: useSetting().usePayType2 })
  let hasLeft = false

  function leave(target: Parameters<typeof uigo>[0]) {
    if (!hasLeft)
      hasLeft = uigo(target)
  }

  const routeOf = (address: string) => returnRouteOf(address, OWN_H5_HOSTS, isPage)

  return {
    check(moment: Moment, address: string) {
      const path = moments.includes(moment) && routeOf(address)
      if (path)
        leave({ type: 'closePageGo', path })
    },
    intercept(child: ChildWebview) {
      if (moments.includes('interception'))
        child.intercept(patternOf(OWN_H5_HOSTS), address => leave({ type: 'closePageGo', path: routeOf(address) ?? homePage }))
    },
    /** On a PC the page that began the payment waits below, and asks by itself how it went. */
    handleOrderPayStatusPageBack(address: string) {
      if (getIsYybPc() && isPayStatusPage(address, configs.HTTP_H5_URL))
        leave('goback')
    },
  }
}
