/*
 * Supplies the menu of the user's page and the counts beside it. Menu and banners are fixed lists
 * built once at loading, while the counts are worked out from the user's orders on each request.
 * Orders are counted by the tab that their state belongs to, parcels by status and warehouse
 * through countIn, which the numbered items and the abnormal count share.
 */
import type { Routes } from '.'
import type { Order } from '../world/buying/orders'
import type { UserMenu } from '@/api/user'
import { OrderTab } from '@/domain/orders/orderButtons'
import { ParcelStatus } from '@/domain/orders/states'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { toolUrl } from '../pictures/tools'
import { orderStates } from '../world/buying/orderStates'

/**
 * Each row holds a name, a sign and an address, and the sign is turned into a picture address. The
 * order here is the order in the answer.
 */
const menus = ([
  ['收货地址', 'map-pin', '/pages/users/user_address_list/index'],
  ['领券中心', 'ticket-percent', '/pages/users/user_get_coupon/index'],
  ['我的订阅', 'bell-ring', '/subPackages/pagesB/subscribe/index'],
  ['我的留言', 'message-circle', '/subPackages/pages/myMessage/newIndex'],
  ['邀请有礼', 'gift', '/subPackages/pages/invite/index'],
  ['新春会场', 'sparkles', '/pages/activity/main_venue/index'],
  ['运费估算', 'calculator', '/subPackages/pages/calculate/calculate'],
  ['新手攻略', 'lightbulb', '/pages/tutorial/strategy?isInner=H5'],
  ['在线客服', 'headset', '/pages/service/index?type=customer'],
  ['我的工单', 'clipboard-list', '/pages/service/index'],
  ['意见反馈', 'pencil', '/pages/service/index?type=feedback'],
  ['关于我们', 'info', '/pages/users/app_update/aboutUs'],
] as const).map(([name, sign, url]): UserMenu => ({ name, url, pic: toolUrl(sign) }))

const banners = [
  { pic: '/pictures/strips/11.svg', url: '/subPackages/pages/invite/index' },
  { pic: '/pictures/strips/2.svg', url: '/pages/users/user_get_coupon/index' },
]

const { stored, toServe, toProcess, processing, unpaid, toSend, sent, abnormal } = ParcelStatus

/** The parcel states that each forwarding service counts as its items 1 to 5. */
const countedStates = {
  '/order/package/data': [stored, toServe, unpaid, toSend, sent],
  '/order/package/data/v1': [stored, toProcess, processing, unpaid, toSend],
}

interface ByWarehouse { Querystring: { warehouseEnum: string } }

/**
 * Orders from `BUNJANG` belong to the Korean warehouse and all others to the other one, so both
 * comparisons must agree. Asked for `KR_WAREHOUSE`, a `BUNJANG` order gives `true === true` and
 * counts, while one from `mercari` gives `false === true` and doesn't. A missing or unknown
 * warehouse counts as the other one.
 */
const countIn = (orders: Order[], warehouse: string, state: number) =>
  orders.filter(({ site, parcelStatus }) => parcelStatus === state && (site === 'BUNJANG') === (warehouse === 'KR_WAREHOUSE')).length

/** What the fourth tab counts and offers. */
export const userCentre: Routes = (server, world) => {
  server.get('/menu/user', () => ok({ routine_my_menus: menus, routine_my_banner: banners }))

  server.get('/order/data', (request) => {
    const orders = world().orders.of(userOf(request, world()))
    // The tab comes from orderStates, so several states can add up in one count, and moving a
    // state to another tab there changes the counts here.
    const onTab = (tab: typeof OrderTab[keyof typeof OrderTab]) => orders.filter(({ state }) => orderStates[state].tab === tab).length
    return ok({ unPaidCount: onTab(OrderTab.unpaid), unShippedCount: onTab(OrderTab.paid), stockInCount: onTab(OrderTab.atWarehouse), receivedCount: onTab(OrderTab.onItsWay), completeCount: onTab(OrderTab.done), refundCount: onTab(OrderTab.refunds) })
  })

  for (const url of ['/order/package/data', '/order/package/data/v1'] as const) {
    server.get<ByWarehouse>(url, (request) => {
      const orders = world().orders.of(userOf(request, world()))
      // Items are numbered by their place in the list, so reordering `countedStates` changes what
      // a number means: item 2 is `toServe` at the first address and `toProcess` at the second.
      return ok(countedStates[url].map((state, place) => ({ item: place + 1, count: countIn(orders, request.query.warehouseEnum, state) })))
    })
  }

  server.get<ByWarehouse>('/order/abnormal/order/red/dot', request =>
    ok(countIn(world().orders.of(userOf(request, world())), request.query.warehouseEnum, abnormal)))

  server.post<{ Body: { jsonData: string } }>('/user/uploadData', ({ body }) => {
    // The JSON is kept as the text that came, without being parsed.
    world().logs.push(body.jsonData)
    return ok(true)
  })
}
