/*
 * Makes up the article for an id out of fixed Chinese texts. `articleOf` tries the recommended
 * articles first, then the notices, then the titled rules, and gives the remaining ids in its
 * range a general title over the same body of rules. The ids of agreements are computed by
 * `agreementArticleId`, which also feeds the table of titles, so both agree.
 */
import type { Article, ListedArticle } from '@/api/articles'
import { AGREEMENT_KEY_TO_TYPE_ID as types } from '@/domain/account/agreement'

/** The article of a kind of agreement. */
export const agreementArticleId = (type: number) => type === types.userAgreement ? 26 : type === types.privacyPolicy ? 27 : 900 + type

/**
 * The `Record` over the keys of the imported map makes type checking fail when a kind of agreement
 * has no title here.
 */
const agreements: Record<keyof typeof types, string> = {
  userAgreement: '用户协议',
  privacyPolicy: '隐私政策',
  applicationPermissionUsage: '应用权限使用说明',
  overseasPurchaseRiskNotice: '海外代购风险告知书',
  crossBorderConsumerNotice: '跨境消费者告知书',
  realNameAuthenticationAgreement: '实名认证协议',
  balanceRechargeAgreement: '余额充值协议',
  softwareLicenseAgreement: '软件许可协议',
  personalInfoShare: '个人信息共享清单',
  cancelAccountRule: '账号注销规则',
  balancePayAgreement: '余额支付协议',
}

export const notices: Record<number, { title: string, text: string }> = {
  2003: {
    title: '日本仓节假日作业安排通知',
    text: '日本法定节假日期间，日本仓暂停入库、拍照和发货，节后按顺序处理。放假期间可正常下单。',
  },
  2002: {
    title: '关于部分商品禁运的提醒',
    text: '含酒精的液体、刀具和生鲜无法国际寄送。下单前请先查看禁运物品清单，以免包裹滞留仓库。',
  },
  2001: {
    title: '拍照服务升级：可选择是否拆除包装',
    text: '申请拍照服务时，可选择“要拆包装”或“不拆包装”。提交后不可更改。',
  },
}

/**
 * The computed ids of the agreements come first, so a literal id below would win over an equal
 * one. A type 5 without an id of its own, for example, lands on 905.
 */
const titles: Partial<Record<number, string>> = {
  ...Object.fromEntries(Object.entries(types).map(([key, type]) => [agreementArticleId(type), agreements[key as keyof typeof types]])),
  107: '国际转运指南',
  168: '竞拍须知',
  350: '资质证照',
  351: '海外代购风险告知书',
  757: '会员服务协议',
  1415: '圣诞岁末狂欢活动规则',
  1489: '煤炉竞拍须知',
  1856: '商品风险提示说明',
  1534: '新春岁末狂欢活动规则',
}

/**
 * The link leads to article 27, which `agreementArticleId` gives to the privacy policy; the two
 * have to stay in step.
 */
const rules = (title: string) => `
  <p>欢迎使用 Brisoma。请在使用服务前仔细阅读《${title}》，特别是加粗的条款。</p>
  <h3>一、服务内容</h3><p>Brisoma 受您委托，向日本的卖家购买商品，并在日本仓代为签收、保管和寄出。</p>
  <h3>二、费用与支付</h3><p>下单时支付商品金额与日本国内运费，寄出前支付国际运费。<b>订单采购成功后不支持无理由取消。</b></p>
  <h3>三、您的信息</h3><p>我们只为完成订单而使用您的信息，详见<a href="/subPackages/pagesB/agreement/index?id=27">《隐私政策》</a>。</p>
  <h3>四、联系我们</h3><p>如有疑问，请通过在线客服与我们联系。</p>`

/** Of the seasonal lotteries. */
const lotteryRules = `
  <h3>一、如何获得抽奖机会</h3><p>活动期间，单笔订单满 5,000 日元且采购成功，即可获得 1 次抽奖机会，<b>多买多得</b>。</p>
  <h3>二、抽奖与奖品</h3><p>每次抽奖消耗 1 次机会，奖品为转运优惠券、优惠券或转运积分，抽中后可在「我的奖品」中查看。</p>
  <h3>三、奖品发放</h3><p>转运券将在 3-5 个工作日内发放至账户，请在有效期内使用。</p>
  <h3>四、注意事项</h3><p>订单取消或退款后，由它获得的抽奖机会随之失效。</p>`

const story = ({ longImageInput }: ListedArticle, origin: string) => `
  <p>在日本的二手市场里，好东西往往几分钟就会被人拍走。出手之前，先把下面几件事看清楚。</p>
  <p><img src="${origin}${longImageInput}"></p>
  <h3>先看成色，再看价格</h3><p>「未使用に近い」接近全新，「やや傷や汚れあり」则有肉眼可见的痕迹。拿不准时，多看几张实拍图。</p>
  <h3>到仓之后别急着寄</h3><p>加一项拍照服务，确认无误再合箱，更省心也更省运费。详见<a href="/subPackages/pagesOther/news_details/index?id=107">国际转运指南</a>。</p>`

/** Pages name their rules by fixed ids, all below those of the recommended articles. */
export function articleOf(id: number, listed: ListedArticle[], origin: string): Article | undefined {
  // Looked up before the range check, because the recommended ids start at 3001 and would fail it.
  const recommended = listed.find(article => article.id === id)
  const createTime = '2026-01-15 10:00'
  if (recommended)
    return { ...recommended, createTime, content: story(recommended, origin) }
  // Put as a negation so that NaN, which fails every comparison, is turned away as well.
  if (!(id > 0 && id < 3000))
    return undefined
  const notice = notices[id]
  const title = notice?.title ?? titles[id] ?? '服务规则'
  const content = notice ? `<p>${notice.text}</p>` : [1415, 1534].includes(id) ? lotteryRules : rules(title)
  // The flag and the list hang on the same id and have to change together.
  const imageExtra = { bigImageFlag: id === 107, bigImageUrlList: id === 107 ? ['/pictures/guides/1.svg', '/pictures/guides/2.svg'] : [] }
  // The number of visits is derived from the id, so it stays the same between calls: 107 gives
  // 3959.
  return { id, title, author: 'Brisoma', createTime, visit: id * 37, content, imageExtra }
}
