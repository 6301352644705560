/*
 * Assembles the other `Edition`, which has six service topics and fee sections of its own for
 * cross-border handling and warehouse operation. Shared texts come from `common` and `priceLists`,
 * and the rest is written here. Several topics reuse the same closing notes, so those constants
 * must be defined before the topics that hold them. `olderEdition` then fixes the order of tabs
 * and sub-tabs.
 */
import type { Edition, Section } from './blocks'
import { costPicture, headed, tips } from './blocks'
import * as common from './common'
import { itemReinforcement, manualServices, outerReinforcement } from './priceLists'

/**
 * Kept as a bare list, apart from `notes`, so that `clutter` can add these items to its own notes
 * instead of showing a second section.
 */
const sharedNotes = [
  '增值操作后，包裹的重量和体积可能变化。\n例如：袋装改为纸箱、加固、使用封箱胶带。',
  '增值服务按申请顺序处理，通常需要1至3个工作日，节假日和活动期间可能延长。',
  '{如需加急，请在【订单管理】中点击订单的【加急】。}',
]
/**
 * The same section object ends the reinforcement, carton and manual topics, so an edit here shows
 * in all three.
 */
const notes = headed('注意事项', 'main4/4/title1.png', 240, { list: sharedNotes })

/**
 * The position of a label picks its picture: the first gets `1.png`, the fifth `5.png`. Reordering
 * or inserting labels without renaming the pictures would put wrong names under them.
 */
const reinforcement: Section[] = [
  headed('包装加固', 'main4/1/title1.png', 240, ...outerReinforcement, itemReinforcement),
  { blocks: ['简单加固', '超级加固', '捆绑带加固', '防水膜加固', '单独加固'].map((label, at) => ({ picture: costPicture(`main4/1/${at + 1}.png?v=1`), label })) },
  notes,
]

/**
 * The pointer to the full rules is a block of its own after the list, so it is not shown as one
 * more list item.
 */
const photos: Section[] = [
  headed(
    '拍照服务',
    'main4/2/title1.png',
    240,
    { picture: costPicture('main4/2/1.png?v=2'), label: '基础版和标准版的价格' },
    { picture: costPicture('main4/2/2.png?v=3'), label: '高级版和豪华版的价格' },
  ),
  headed('注意事项', 'main4/2/title2.png', 240, { list: [
    '自北京时间2024年4月5日00:00起，已入库的包裹不再支持购买基础拍照服务（200日元/次）。',
    '所选拍照服务与实际需求不符的，仓库不予拍摄，费用退回，订单随即确认收货。',
    '{建议下单时一并购买拍照服务：仓库会优先拍摄，您能更早看到照片。}',
    '入库后12小时内仍可在App中补买拍照服务，逾期将自动确认收货。已购买拍照服务的订单，在照片确认前不会自动确认收货。',
    '照片回传前请勿申请发货，否则拍照任务将被取消，费用退回。\n{本条于2024年4月1日更新。}',
    '请在12小时内确认照片，逾期将自动确认收货（煤炉、Rakuma和DIzivavAdiru Fleamarket的订单随之完成交易）。如有异议，请点击【申请售后】并在24小时内联系在线客服；确认收货后不再提供售后。',
    '【申请售后】之后，该包裹无法在转运平台发货。',
  ] }, '完整规则请查看【日本仓-拍照服务】(photoRules)'),
]

/**
 * Each upper bound belongs to the cheaper tier: length, width and height adding up to 120 cm cost
 * 200, and 121 cm cost 300.
 */
const cartons: Section[] = [
  headed('免费旧纸箱服务', 'main4/3/1.png', 665, { list: [
    '仓库会尽量使用合适的旧纸箱。',
    '商品形状特殊、纸箱无法裁剪、纸箱印有其他品牌或旧纸箱不足时，改用付费新纸箱。',
    '仓库以合箱后体积最小为原则选择纸箱。',
    '如有异议，请凭开箱视频联系客服。',
  ] }),
  headed('新纸箱服务', 'main4/3/2.png', 324, '使用全新纸箱打包，更结实、更整洁。', '{纸箱费用按纸箱的尺寸收取。}', { hasHead: true, table: [
    ['包裹长宽高合计 (单位cm)', '费用 (日元)'],
    ['90以下 (含90)', '100'],
    ['90-120 (含120)', '200'],
    ['120-180 (含180)', '300'],
    ['180以上', '400'],
  ] }),
  headed('旧纸箱的风险', 'main4/3/3.png', 324, '{选择旧纸箱，即表示您接受以下三项风险：}', { list: [
    '旧纸箱的尺寸、材质和重量无法保证，由此造成的运费跨档、破损或丢失由您承担。',
    '旧纸箱带有其他品牌标识或旧面单属正常情况；因此被海关退回的，更换新纸箱的费用由您承担。',
    '旧纸箱不足时合箱可能延迟，客服只能代为催促仓库。',
  ] }),
  notes,
]

/**
 * An even split needs a count that divides without remainder: 4 items fit 2 boxes, while 7 in 3
 * boxes would leave one over. The extra example after the counting rules applies them to badges:
 * an unopened box of ten counts as 1, ten loose ones as 10.
 */
const splitting: Section[] = [
  common.splitPrices('?v=2'),
  { title: '平均分箱', blocks: [
    { list: ['在【包裹管理】中选择【平均分箱】，填写要分成的箱数，例如2。', '填写每一箱的订单信息，审核通过后仓库开始分箱。'] },
    ...tips(
      '仅适用于种类和价值都相同的商品。',
      '件数须能整除：4件可以分为2箱，7件不能分为3箱。',
      '因商品不同、件数不能整除或只有一件而被仓库驳回的，收取100日元仓库操作费。',
      '不支持备注，如有特殊要求请选择【指定分箱】。',
    ),
  ] },
  { title: '指定分箱', blocks: [
    { list: [
      '选择【指定分箱】，添加包裹数量和商品信息，并在备注中写明分法。',
      '审核通过后仓库开始分箱。',
      '易碎品免费加固；CD、徽章、立牌、卡片等非易碎品不支持备注加固。',
      '仓库会拍摄多张平铺照片以核对件数，并尽量还原卖家的包装。',
      '商品件数按以下规则计算：',
    ] },
    common.countingRules,
    '{例：一盒未拆封的10枚徽章计为1件，10枚散装徽章计为10件。}',
    ...tips(
      '适合商品种类较多、件数不限或有特殊要求的包裹。',
      '找不到商品、单件商品无法拆分、要求无法实现，或申报件数与实际件数不在同一档位时，申请将被驳回，并收取100日元仓库操作费。',
      '支持的拆分：如CD只保留卡片、杂志只保留附录，请在备注中写明。',
      '不支持的拆分：如裁下杂志的单页、拆解商品本体，请先咨询在线客服。',
    ),
  ] },
  { title: '注意事项', blocks: [{ list: [common.numberLapses, common.largeSplits] }] },
]

/**
 * Offers the same twelve services as the current edition, but in one untitled section and in other
 * pairs, without headings by subject.
 */
const manual: Section[] = [
  { blocks: ['转运付费服务属于附加服务，请通过【Quorvel客服人员】(service)申请。'] },
  { blocks: [
    manualServices('cashOnDelivery', 'urgentHandling'),
    manualServices('reweighing', 'cancelling'),
    manualServices('newAddress', 'reopening'),
    manualServices('repacking', 'arrivalPhotos'),
    manualServices('labelPhoto', 'returning'),
    manualServices('urgentShipping', 'measuring'),
  ] },
  notes,
]

/**
 * The shared notes are spread into the second list, so they follow this topic's own two rules as
 * ordinary items.
 */
const clutter: Section[] = [
  headed('免费去除杂物', 'main4/5/title1.png', 300, '目前提供：', { list: [
    '去除鞋盒',
    '去除广告传单',
    '去除杂志',
    '去除购物小票（发票）',
    '去除衣架',
    '去除礼品袋等赠品',
    '去除外层信封（所有信封一并去除，不支持指定保留）',
    '按线路规则去除多余的锂电池（建议在发货指示中勾选电池安装服务）',
  ] }),
  headed('注意事项', 'main4/5/title2.png', 240, { list: [
    '自营专线默认去除购物小票。',
    '仓库只去除以上已勾选的物品，其他要求即使备注也无效。如需丢弃指定商品，请先通过指定分箱将其单独分为一箱，再申请废弃。',
    ...sharedNotes,
  ] }),
]

/**
 * The tax limit is a threshold, not an allowance: 50 yuan of tax is waived, but 60 yuan is due in
 * full, not just the 10 above it.
 */
const crossBorderFee = headed('跨境综合服务费', 'main2/title6.png', 280, { list: [
  '{跨境综合服务费包含申报、清关和税费处理服务。}\n线路规则中以人民币金额判断的，以购买时实际支付的人民币为准，支付活动的优惠不计入申报金额。',
  'Tamsek专线和Tamsek KR线由承运方清关：税费50元以内（含）免征，超过50元全额缴纳。\n日本邮政（EMS、空运、海运）、韩国邮政EMS和DHL的包裹被抽检时，由收件人清关并承担费用。',
  '实际费用因商品价值而异，详见【我的→使用说明→物流线路】(lines)',
] })

/**
 * Unlike the current edition, this one passes the agency fee rules before the waiver. The 3% is
 * capped: goods for 10,000 yen would give 300, while goods for 40,000 would give 1,200 and are
 * held at 1,000. The order of `services` sets the sub-tab indexes.
 */
export const olderEdition: Edition = {
  firstTabWidth: '160rpx',
  overview: [
    { blocks: [
      common.twoPayments,
      '{总费用} = 商品金额 + 日本国内运费 + 附加服务费 + 国际物流费 + 仓库操作费 + 增值服务费（可选） + 跨境综合服务费（如有）',
      '{公测期间免代购手续费和合箱手续费（人工代购除外）。}',
    ] },
    { blocks: [{ picture: costPicture('main1/v2.png?v=1'), label: '费用构成图' }, { line: '什么是跨境综合服务费', link: 'crossFees', hasIcon: true }] },
  ],
  details: [
    ...common.purchaseFees('单件商品低于7000日元：200日元。', '单件商品高于7000日元：商品金额的3%，最高1000日元。', common.agencyWaiver),
    crossBorderFee,
    headed('仓储服务费', 'main2/title7.png', 400, ...common.storageFee),
    { ...headed('合箱手续费', 'main2/title8.png', 313, ...common.consolidationFee), isFree: true },
    headed('仓库操作费', 'main2/title9.png', 313, '固定收取{200日元}，用于包裹的基础操作：', { list: ['入库登记和称重', '商品核对和登记', '贴标和上架'] }),
    headed('增值服务费', 'main2/title10.png', 255, ...common.valueAddedFee),
  ],
  storage: common.storageRules({ box: '仓储费计算方式', lines: [
    '*增值发货*：包裹会被拆开，操作完成后原转运单号作废，新单号进入“待付款”阶段。原仓储天数停止累计，新订单另有30天免费期供您确认付款。',
    '*原箱发货*：转运单号不变，仓储天数从首次入库起继续累计。',
  ] }),
  services: [
    { title: '包装加固', sections: reinforcement },
    { title: '拍照服务', sections: photos },
    { title: '纸箱服务', sections: cartons },
    { title: '分箱服务', sections: splitting },
    { title: '人工增值', sections: manual },
    { title: '去除杂物', sections: clutter },
  ],
}
