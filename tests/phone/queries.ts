/*
 * Gives the pages of the client the queries they need to show something, built from the goods and
 * orders that the running service holds. The result maps a page's path to its query. Real numbers
 * are looked up at each call, because they belong to that service's world, while a few pages get
 * fixed values. Whoever opens a page adds the query to its address, and a path that is absent is
 * opened without one. The pages of orders are put together apart and spread into the whole.
 */
import type { Service } from '../../sandbox/service'
import { siteHomePage } from '@/config/pages'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { snapshotKey } from '../../sandbox/records/order'
import { preOrderOn } from '../checkout/steps'
import { offerOf } from '../goods'

/**
 * All these queries come from a handful of orders, shared among the pages, so a change to one
 * order in the world can alter what several pages show.
 */
function orderQueries({ world: { orders, users } }: Service) {
  // Orders belong to the first user of the list, so the pages show them only to a client logged in
  // as that user.
  const all = orders.of(users.list[0])
  // Takes the first order in that state. If the world has none, the result is undefined despite
  // the mark at the end, and reading its orderNo below throws before any page is opened.
  const inState = (wanted: string) => all.find(({ state }) => state === wanted)!
  // Orders without photographs are passed over by the optional access. The one found has to serve
  // both numbers below: its own orderNo and the no of its photo, which the pages do not take
  // interchangeably.
  const photoOrder = all.find(({ photo }) => photo?.status === 12)!
  const [sent, received] = [inState('shipped'), inState('received')]
  // The names differ from page to page, order_id here, orderId or orderNo there, and even orderId
  // holds the photo's number for one page. Each must stay as its page reads it.
  return {
    '/subPackages/pagesOther/order_details/index': { order_id: sent.orderNo },
    '/subPackages/pagesOther/orderLogistics/index': { orderId: sent.orderNo },
    '/subPackages/pagesOther/transaction_snapshot/index': { product_id: 1, pwd: snapshotKey(sent) },
    '/subPackages/pagesOther/inspectionSample/serviceDetails': { orderId: photoOrder.photo!.no },
    '/subPackages/pagesOther/testPicture/index': { orderId: photoOrder.orderNo, oldId: photoOrder.photo!.no, recommend: 1 },
    '/subPackages/pages/paymentResult/index': { order_id: sent.orderNo },
    '/pages/users/goods_logistics/index': { orderId: sent.orderNo },
    '/pages/users/goods_return/index': { orderId: inState('purchaseFailed').orderNo },
    '/pages/users/goods_comment_con/index': { unique: 1, orderId: received.orderNo, id: received.id },
    '/pages/users/goods_comment_list/index': { productId: 1 },
    '/subPackages/pagesOther/inspectionSample/photoSalesService': { photoSampleNo: photoOrder.photo!.no },
    '/subPackages/pagesOther/payResult/index': { orderNo: sent.orderNo },
    '/pages/order_pay_status/index': { order_id: sent.orderNo },
    '/subPackages/pagesOther/order_pay_status/index': { order_id: sent.orderNo },
  }
}

/** What pages need in their address to show something. All others are opened without a query. */
export const queriesIn = (service: Service): Partial<Record<string, Record<string, string | number>>> => ({
  '/pages/users/sellerInfo/index': { id: offerOf(service, 'mercari').seller.id, originSite: 'mercari' },
  '/pages/users/evaluate/index': { id: offerOf(service, 'mercari').seller.id, originSite: 'mercari' },
  [detailsPage]: { id: offerOf(service, 'RAKUTEN').id, siteValue: 'RAKUTEN' },
  ...orderQueries(service),
  '/pages/users/order_confirm/index': { preOrderNo: preOrderOn(service, 'mercari').preOrderNo, orderCartType: 1 },
  '/pages/users/app_update/userForm': { type: 1 },
  '/pages/users/app_update/informationSuccessful': { email: 'demo@mail.example' },
  '/pages/users/web_page/index': { title: '客服', webUel: `${service.address}/web/help` },
  '/public/webview': { url: `${service.address}/web/help` },
  '/pages/activity/save_image/index': { imageUrl: `${service.address}/static/drawings/picture.svg` },
  '/subPackages/pagesOther/news_details/index': { id: 3001 },
  '/subPackages/pagesB/agreement/index': { key: 'privacyPolicy' },
  '/subPackages/pagesB/orderInformation/index': { type: 'message', msgType: 2 },
  '/subPackages/service/settlement/index': { ticketId: 7305105, time: '2026-01-15 10:00:00' },
  '/subPackages/pagesB/favorableComment/detail': { id: 1 },
  [siteHomePage]: { siteValue: 'HARDOFF' },
  '/pages/activity/promotionList/index': { type: '{"name":"商品排行"}' },
  '/subPackages/pagesOther/news_list/article': { articleId: 1 },
  '/subPackages/pages/purchasingAgent/fill_in_info/index': { url: 'https://hoshizora.example/item/7' },
  '/subPackages/pages/amazonJP/saleAtOtherStore': { productId: offerOf(service, 'AMAZON', ({ number }) => number % 4 === 1).code, siteValue: 'AMAZON' },
  [templatePage]: { id: offerOf(service, 'AMAZON').id, siteValue: 'AMAZON' },
  '/subPackages/pagesB/selfOperatedMall/productCategorySecond': { linkId: 200 },
  '/subPackages/pagesB/visitor/detail': { id: offerOf(service, 'SELFSTORE').number },
  '/subPackages/pagesOther/discountZone/searchResult': { searchValue: '手办' },
})
