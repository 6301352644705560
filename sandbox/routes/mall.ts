/*
 * Builds the store's front page: banners, coupons and chat groups. Each banner takes its
 * department from its picture's goods, and the offers on sale there fill its two product modules.
 * Offers and coupons are read from the world at each request, while the choice of banners and
 * groups is fixed.
 */
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { MallHotModule } from '@/domain/mall/banners'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { banners } from '../pictures/banners'
import { placeOf } from '../world/catalogue'

const site = 'SELFSTORE'
const shownBanners = [7, 4, 12]
const groups = ['新品速递群', '手办交流群', '日本好物分享群']

const linkTo = (department: number) => `/subPackages/pagesB/selfOperatedMall/productCategorySecond?linkId=${department}`

/**
 * With a single offer, second falls back to first and the module shows it twice. An empty list
 * would fail at first.kind, so there has to be at least one offer.
 */
const moduleOf = ([first, second = first]: Offer[]): MallHotModule => ({
  hotJumpType: 2,
  hotJumpLink: linkTo(placeOf(first.kind).department),
  mainUrl: first.pictures[0],
  priceFirst: first.price,
  subsidiaryUrl: second.pictures[0],
  priceSecond: second.price,
})

/** The front page of the self-operated store. */
export const mall: Routes = (server, world) => {
  // Banner numbers start at 1, so banner 7 is banners[6]. The last of its goods decides the
  // department, and with it both the link and the offers.
  function bannerOf(number: number) {
    const { department } = placeOf(banners[number - 1].goods.at(-1)!)
    const offers = world().products.search({ site, category: department, onSale: true })
    // The highest rank comes first. The list is copied because it is sorted twice, once by updated
    // and once by likes.
    const best = (rank: (offer: Offer) => number) => moduleOf([...offers].sort((one, other) => rank(other) - rank(one)))
    return {
      imageUrl: `/pictures/mall/${number}.svg`,
      jumpType: 2,
      jumpUrl: linkTo(department),
      navBgColor: 1,
      hotModules: [best(({ updated }) => updated), best(({ likes }) => likes)],
      couponBgColor: `/pictures/backgrounds/${number}.svg`,
    }
  }

  server.get('/selfOperate/index/list', request =>
    ok({ banners: shownBanners.map(bannerOf), coupons: world().coupons.shownTo(userOf(request, world()), { site }) }))

  server.get('/selfOperate/index/scanGroup/list', (request) => {
    userOf(request, world())
    // The codes' pictures are numbered from 1, so the group at place 0 gets 1.svg.
    return ok({ list: groups.map((name, place) => ({ name, qrCodeUrl: `/pictures/codes/${place + 1}.svg` })) })
  })
}
