/*
 * Holds the answers for three tutorial pages: the newcomer guide, the logistics page and the page
 * on costs. Each is a constant put together once from small helpers that turn short names into
 * picture addresses, links and blocks of text. `tutorialGroups` then puts each constant into the
 * list that its group has and hands out a deep copy.
 */
import type { CostBlock, CostConfig, CostModule } from '@/domain/tutorials/costConfig'
import type { LogisticsTutorialConfig, NewcomerGuideConfig } from '@/domain/tutorials/picturePages'
import { costPicture } from '@/domain/tutorials/fixed/blocks'
import { clipUrl } from '../pictures/address'

const lesson = (name: string) => `/pictures/lessons/${name}.svg`
/**
 * The ids start again at 3001 with each call, so they differ only within one section: `mercari`
 * and `rakuten` both get 3001.
 */
const logos = (...sites: string[]) => sites.map((site, at) => ({ logo: `/pictures/logos/${site}.svg`, status: true, articleId: 3001 + at }))

const video = { videoUrl: clipUrl, posterUrl: lesson('poster') }
const toFees = { pic: lesson('to-fees'), url: '/pages/tutorial/cost?isInner=H5' }

/**
 * The pictures at the bottom are listed against their `sort`: logistics comes first with 2, the
 * fees second with 1.
 */
const guide: NewcomerGuideConfig = {
  ...video,
  headerPic: lesson('guide'),
  videoBelowPic: '/pictures/tutorials/goods.svg',
  sitetitleImg: lesson('sites'),
  logoSections: [
    { titleLogo: lesson('used'), logos: logos('mercari', 'yahoo-auctions', 'rakuma', 'paypay') },
    { titleLogo: lesson('new'), logos: logos('rakuten', 'suruga', 'animate', 'selfstore', 'zozotown', 'bunjang', 'magi', 'amazon', 'hardoff', 'lashinbang') },
  ],
  bottomPics: [{ pic: lesson('to-logistics'), url: '/pages/tutorial/logistics', sort: 2 }, { ...toFees, sort: 1 }],
}

const logistics: LogisticsTutorialConfig = {
  ...video,
  headerPic: lesson('logistics'),
  headerHotspotPic: toFees,
  stickyTableTitlePic: lesson('rates'),
  stickyPic: lesson('post-head'),
  tablePic: lesson('post'),
  stickyGroups: [{ stickyHeader: lesson('express-head'), stickyContent: lesson('express') }],
  contentPics1: [{ pic: lesson('times') }],
  contentPics2: [{ pic: lesson('banned') }, { pic: lesson('to-photos'), url: '/pages/tutorial/service_description' }],
}

/**
 * An empty heading stays an empty `titleImg` instead of becoming the address of a picture without
 * a name. The lines go in as HTML, which is what lets them carry links and bold type.
 */
const text = (heading: string, ...lines: string[]): CostBlock =>
  ({ type: 'text', titleImg: heading && lesson(heading), content: lines.map(line => `<p style="font-size: 13px">${line}</p>`).join('') })

/**
 * Rows count from 0 and are 40px high, so row 6 covers 240px to 280px and row 7 follows without a
 * gap. The hotspots lie over the picture of the formula and have to move with its rows.
 */
const formulaRow = (row: number) => ({ left: '12px', top: `${row * 40}px`, width: '351px', height: '40px' })

/**
 * `number` picks all four pictures: 2 gives `tab/bg2.png`, `tab/bg-active2.png`, `bg/2.png` and
 * `tips/2.png`. `content` is spread last, so a module can replace any default, such as `topGap`.
 */
const tab = (number: number, key: string, title: string, content: CostModule): CostModule => ({
  key,
  tab: { title, bgImg: costPicture(`tab/bg${number}.png`), activeBgImg: costPicture(`tab/bg-active${number}.png`) },
  banner: { bgImg: costPicture(`bg/${number}.png`), tipsBgImg: costPicture(`tips/${number}.png`) },
  topGap: '16rpx',
  ...content,
})

/**
 * Bare links such as `details`, `storage` and `services` repeat the `key` of a tab below, so
 * rename both together.
 */
const fees: CostConfig = {
  global: { navbarTitle: '费用构成', colors: { linkColor: '#0d99e5' }, lineBgImg: costPicture('line/xian.png'), jiaoBgImg: costPicture('line/jiao.png') },
  modules: [
    tab(1, 'overview', '费用构成', { components: [
      text('', '每笔代购需要<b style="color: #ff3d58">两次支付</b>，均以日元结算，按当日站内汇率折算为人民币。各项费用见<a href="details">【费用详细说明】</a>'),
      { type: 'image', img: lesson('formula'), hotspots: [
        { position: formulaRow(6), link: '/pages/tutorial/logistics' },
        { position: formulaRow(7), link: 'services' },
        { position: formulaRow(8), popup: { title: '跨境综合服务费说明', content: '包含申报、清关和税费处理服务，金额因线路和商品价值而异。', confirmText: '我知道了' } },
      ] },
      text('help', '欢迎随时<a href="action:service">联系在线客服</a>。'),
    ] }),
    tab(2, 'details', '费用详细说明', { components: [
      text('goods-fee', '以下单时原网站的价格为准。'),
      text('shipping-fee', '按所选线路和包裹重量收取，详见<a href="/pages/tutorial/logistics">【国际物流】</a>', '进境物品的税费以<a href="https://customs.example/rules">海关的规定</a>为准。'),
      text('storage-fee', '免费存放90天，详见<a href="storage">【仓储服务费用】</a>'),
    ] }),
    tab(3, 'storage', '仓储费用说明', { components: [
      text('storage-fee', '代购包裹免费存放90天，重新入库后为30天。', '超期后每公斤每天30日元，超过120天视为放弃包裹。'),
    ] }),
    tab(4, 'services', '常用增值服务费用说明', {
      subTab: { bgImg: costPicture('tab/item-bg.png'), activeBgImg: costPicture('tab/item-bg-active.png') },
      subModules: [
        ['合箱服务', '代购包裹免费合箱，每次最多32个。', 'main42_content2_img'],
        ['包装加固', '易碎和贵重的商品建议加固，300日元起。', 'main43_content3_img'],
        ['分箱服务', '按分箱前的商品件数和箱数收费。', 'main44_content1_img'],
        ['去除杂物', '免费去除不需要的物品，减轻重量。', 'main42_content3_img'],
      ].map(([title, words, picture]) => ({
        tab: { title },
        components: [text('', words), { type: 'image', img: `/mp/static/new_images/${picture}.png`, width: '702rpx', align: 'center' }],
      })),
    }),
  ],
}

/**
 * Each call copies afresh, so a caller may change its result without touching the constants.
 * `structuredClone` throws on functions, so the configs must stay plain data.
 */
export const tutorialGroups = () => structuredClone({
  tutorialForm: [fees],
  newcomerGuidePage: [{ platforms: guide }],
  internationalLogisticsPage: [{ platforms: logistics }],
})
