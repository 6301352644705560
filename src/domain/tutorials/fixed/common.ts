/*
 * Supplies the wording, tables and section builders that the two editions put into their tabs.
 * Constants go in as they are or are spread into `headed`, while the functions take the part in
 * which the editions differ. Both editions hold the same block objects, so changing one in place
 * would show up in both.
 */
import type { Block, Section } from './blocks'
import { costPicture, headed, servicePicture } from './blocks'

/** What both editions say alike. */
export const twoPayments = '每笔代购需要{两次支付}：下单时支付商品费用，发货时支付国际运费。两次均以日元结算，按结算当日的站内汇率折算为人民币。'
export const agencyWaiver = '{公测期间代购手续费限时免费（帮你买-人工代购除外）。}'

/**
 * The given blocks fill the second section. `isFree` is set after the spread because `headed` has
 * no parameter for it.
 */
export const purchaseFees = (...agencyFee: Block[]): Section[] => [
  headed('商品金额', 'main2/1.png', 226, '以下单时原网站的商品价格为准，按当日站内汇率折算为人民币。'),
  { ...headed('代购手续费', 'main2/2.png', 253, ...agencyFee), isFree: true },
  headed('日本国内运费', 'main2/3.png', 280, '卖家将商品寄到日本仓库的运费，结算时计入商品总额。'),
  headed('附加服务费', 'main2/4.png', 307, '建议选购拍照服务。如遇空包、假货、错发或破损，我们可凭照片在原网站的售后期内为您维权。'),
  headed('国际物流费', 'main2/5.png', 280, '包裹到达仓库后，按您选择的物流方式收取。', { line: '详情可查看{【国际物流】}', link: 'logistics' }),
]

/**
 * Serves both as the end of a longer sentence and as the whole text of a section, so it has to
 * make sense alone.
 */
const storageDays = '仓储天数从包裹入库当天起算，到订单变为“已付款”当天为止。'

export const storageFee = [
  `代购包裹可免费仓储{90天}。${storageDays}`,
  '{包裹重新入库成为新包裹后，免费仓储期仅为30天}，详见【仓储服务费用】(storage)',
  '超出免费期后，合单包裹按每个子包裹各自的入库日期分别计费，详见【仓储服务费用】(storage)',
]

/**
 * Only ordinary parcels count towards the tiers. In row 3, ten of them make three free, six at 200
 * and one at 150, so 1200 + 150 = 1350.
 */
export const consolidationFee: Block[] = [
  '{公测期间，通过Brisoma下单的包裹免费合箱。}',
  '一同合箱的普通转运包裹：前3个免费，第4至9个每个200日元，第10个起每个150日元。',
  { picture: costPicture('main2/title1.png'), label: '合箱费用举例' },
  { hasHead: true, table: [
    ['举例', '合箱的包裹', '合箱费'],
    ['1', '10个Brisoma包裹', '{0日元}'],
    ['2', '5个Brisoma包裹\n+ 4个普通包裹', '{200日元}'],
    ['3', '5个Brisoma包裹\n+ 10个普通包裹', '200×6 + 150\n= {1350日元}'],
  ] },
]

export const valueAddedFee = [
  '申请发货时可选择加固、压缩等【增值服务】(services)，费用因服务而异。',
  '具体收费请查看【增值服务详情】(services)',
]

const goodsUnchanged = '注：重新入库的包裹，其中的商品保持原样。'

/** The editions differ in how they explain new forwarding numbers. */
export const storageRules = (newNumbers: Block): Section[] => [
  { blocks: ['通过Brisoma购买的包裹可免费仓储{90天}；包裹重新入库（生成新的转运单号）后，免费仓储期为{30天}。'] },
  headed('仓储天数如何计算', 'main3/1.png', 395, storageDays),
  headed('超期仓储费', 'main3/2.png', 284, '超期仓储费在发货时收取，合单包裹按每个子包裹分别计算。', '{处于“待付款”状态的订单同样会产生超期仓储费。}', { table: [
    ['仓储天数≤90天', '免费'],
    ['仓储天数>90天', '从第91天起，{每公斤每天30日元}。重量向上取整：不足1kg按1kg计，1.5kg按2kg计。'],
    ['仓储天数>120天', '视为放弃包裹，仓库将作废弃处理，无法找回，已付费用不予退还。'],
  ] }),
  headed('仓储费举例', 'main3/title1.png', 284, { table: [
    ['单个包裹', '仓储95天，800g\n{按1kg计}\n5天×1kg×30 = *150日元*'],
    ['合单包裹', '子包裹A：未满90天，免费\n子包裹B：100天，1.5kg\n{按2kg计}，10×2×30 = 600日元\n子包裹C：95天，800g\n{按1kg计}，5×1×30 = 150日元\n合计 600 + 150 = *750日元*'],
  ] }),
  { blocks: [
    '{以下四种情况，包裹重新入库，免费仓储期变为30天：}',
    { list: [
      '商品超出所选线路的数量或价值限制，取出后剩余商品重新入库。',
      `增值操作完成后，在“待付款”阶段取消订单。\n${goodsUnchanged}`,
      '包裹分箱。',
      '包裹被海关退回。',
    ] },
    newNumbers,
    goodsUnchanged,
  ] },
]

/**
 * `version` is appended to the picture's address as it stands, so it has to bring its own question
 * mark, as in `?v=2`.
 */
export const splitPrices = (version = ''): Section =>
  ({ title: '分箱服务费用', blocks: [{ picture: servicePicture(`main44_content1_img.png${version}`), label: '分箱服务价格表' }] })

/**
 * Both editions place this right after a list whose last item announces the counting rules, so the
 * two must stay adjacent.
 */
export const countingRules: Block = { circled: true, list: ['装在同一个原厂盒、袋或塑封内的套装，计为1件。', '各自独立包装、没有共同外包装的商品，每个计为1件。'] }
export const numberLapses = '分箱后原转运单号作废，生成新的转运单号，免费仓储期为30天。'
export const largeSplits = '商品达到200件及以上的指定分箱，请联系在线客服。'
