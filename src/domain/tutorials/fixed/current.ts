/*
 * Assembles one complete `Edition` from the shared texts, the price lists and the service topics
 * written here. The topic constants are built first and gathered in `currentEdition`, where their
 * position decides which sub-tab shows them. Texts use the inline marks that `spansOf` reads, so
 * an unpaired brace or asterisk would appear literally. Sections without a title carry on the
 * subject of the one before them.
 */
import type { Block, Edition, Section } from './blocks'
import { costPicture, headed, servicePicture, tips } from './blocks'
import * as common from './common'
import { manualServices, outerReinforcement } from './priceLists'

/**
 * The tiers repeat those in `common.consolidationFee`, so a price change has to be made in both
 * places. Only parcels that were not bought through the agency count: four such parcels among six
 * leave one beyond the three free ones, which costs 200.
 */
const consolidation: Section[] = [
  { title: '什么是合箱服务', blocks: ['将多个包裹合并为一个包裹发出，并去除各自的外箱，以节省国际运费。'] },
  { title: '合箱收费标准', blocks: ['*1、限时免费合箱*', '所有子包裹均为Brisoma代购包裹时，合箱{免费}。'] },
  { blocks: [
    '*2、阶梯收费合箱*',
    '代购包裹与普通转运包裹一同合箱时，按普通转运包裹的个数阶梯收费。',
    { hasHead: true, table: [['普通包裹', '合箱费'], ['前3个', '免费'], ['第4-9个', '200日元/个'], ['第10个起', '150日元/个']] },
    '*温馨提示：*每次最多合箱32个包裹，超出请分多次申请。',
    '*举例：*',
    { circled: true, list: ['4个包裹中有3个不是代购包裹：{0日元}。', '6个包裹中有4个不是代购包裹：{200日元}。'] },
  ] },
  { title: '纸箱选择', blocks: [
    '合箱时，您可以从三种纸箱方案中任选一种：',
    { list: ['*免费旧纸箱，没有合适的则使用付费新纸箱*', '*免费旧纸箱*', '*付费新纸箱*'] },
    { hasHead: true, table: [['纸箱', '费用'], ['旧纸箱', '免费'], ['新纸箱', '按尺寸100至300日元']] },
  ] },
  { blocks: tips(
    '精致增值一律使用付费新纸箱。',
    '选择第一种方案时，仓库优先使用旧纸箱，没有合适的才改用新纸箱并收费。',
    '旧纸箱的尺寸、材质和重量无法保证，可能带有其他品牌标识或旧面单，破损风险也更高。',
  ) },
]

/**
 * Ends both reinforcement topics with the same three sections. Only the picture of removable items
 * differs, so a change to the wording reaches both topics.
 */
const clutterAndNotices = (clutterPicture: string): Section[] => [
  { title: '去除杂物', blocks: [
    '仓库可按您的勾选去除包裹内不需要的物品，减轻重量和体积。',
    { picture: servicePicture(clutterPicture), label: '可去除的杂物' },
    ...tips(
      '除日本邮政和DHL快递外，所有线路默认去除购物小票。',
      '需要保留包装的商品请勿选择此服务。',
      '仓库只执行已勾选的项目。',
      '如需丢弃商品，请先通过分箱将其单独分为一箱。',
    ),
  ] },
  { title: '运输箱', blocks: [
    '运输箱是卖家寄送商品时使用的外箱。如只需保留其中一部分，请在备注中写明对应的转运单号。',
    { table: [['保留运输箱', '商品连同运输箱一起装箱，保护更好，重量和体积也更大。'], ['不保留运输箱', '拆除运输箱后装箱，更轻、更小。']] },
  ] },
  { title: '注意事项', blocks: [{ list: [
    '已完成的增值服务不可取消或重做。\n{如需二次处理请联系在线客服，可能另行收费。}',
    '商品外包装的破损不支持退货或赔偿。',
    '增值操作后，包裹的重量和体积可能变化。',
    '日本邮政、DHL和Velura线路约需5天处理，Tamsek专线约需7天，节假日顺延。',
    '每个包裹的每项服务限申请一次，如需加急请联系在线客服。',
  ] }] },
]

/**
 * One block shared by the general and the fine topic, so replacing the picture changes both.
 */
const options: Block = { picture: servicePicture('main42_content2_img.png'), label: '增值服务可选项目' }

const general: Section[] = [
  { title: '什么是一般增值', blocks: ['不做加固，保留信封包装，适合不易损坏的商品。'] },
  { title: '一般增值服务内容', blocks: [options, ...tips('打勾的项目可以选择。', '易碎品和液体请选择精致增值。')] },
  ...clutterAndNotices('main42_content3_img.png'),
]

/**
 * The optional outer reinforcement sits in an untitled section of its own, continuing the
 * numbering begun under the third title. Its blocks come from the price lists, which the older
 * edition shows too.
 */
const fine: Section[] = [
  { title: '什么是精致增值', blocks: ['箱内填充防震材料，并逐件加固，适合易碎和贵重的商品。'] },
  { title: '精致增值服务内容', blocks: [options, '*温馨提示：*打勾的项目可以选择。'] },
  { title: '加固服务', blocks: [
    '*1、默认箱内加固（必选项）*',
    { picture: servicePicture('main43_content3_img.png'), label: '箱内加固' },
    ...tips('缓冲材料由仓库根据商品选择。', '缓冲材料会增加重量；易碎品建议再加选箱外加固。'),
  ] },
  { blocks: ['*2、可选箱外加固*', ...outerReinforcement] },
  ...clutterAndNotices('main43_content4_img.png'),
]

/**
 * Names in 【】 without a target in parentheses stay plain text, because `spansOf` makes a link only
 * when a target follows directly. For a specified split, the item count before splitting picks the
 * tier, and its price is multiplied by the boxes: 100 items into 3 boxes cost 1,000 × 3 = 3,000.
 */
const splitting: Section[] = [
  common.splitPrices(),
  { title: '平均分箱', blocks: [
    { list: ['在【包裹管理】中选择【平均分箱】，填写要分成的箱数。', '仓库按体积和重量尽量均分，不保证各箱的种类和数量相同。'] },
    ...tips('平均分箱不支持备注。', '包裹无法分箱时，申请将被驳回，并收取100日元。'),
  ] },
  { title: '指定分箱', blocks: [
    { list: [
      '在【包裹管理】中选择【指定分箱】，填写箱数和商品件数。',
      '在备注中写明每箱要装的商品。\n{例：手办装第1箱，其余装第2箱。}',
      '申请审核通过后，仓库按备注分箱。',
      '费用为分箱前商品件数所在档位的费用乘以箱数。\n{例：100件商品分为3箱，1,000×3 = 3,000日元。}',
      '商品件数按以下规则计算：',
    ] },
    common.countingRules,
    ...tips(
      '适合商品种类较多或有特殊要求的包裹。',
      '找不到指定的商品时，申请将被驳回，并收取100日元。',
      '申报件数与实际件数不在同一档位时，申请将被驳回，并收取100日元。',
    ),
  ] },
  { title: '注意事项', blocks: [{ list: [
    '因填写有误导致分箱失败的，已付费用扣除100日元后退回余额。',
    '使用新纸箱时，按尺寸每个收取100至300日元。',
    common.numberLapses,
    common.largeSplits,
  ] }] },
]

/**
 * `manualServices` is called with two service keys at a time, and the sections group these pairs
 * by subject. In the photo tips, the surcharge goes by the items beyond 200, not by the total: 250
 * items are 50 over, which falls into the 31 to 80 tier and costs 500.
 */
const manual: Section[] = [
  { title: '订单服务', blocks: [manualServices('cancelling', 'newAddress'), manualServices('urgentHandling', 'urgentShipping')] },
  { title: '包裹服务', blocks: [manualServices('reweighing', 'measuring'), manualServices('reopening', 'repacking')] },
  { title: '包裹拍照服务', blocks: [
    manualServices('arrivalPhotos', 'labelPhoto'),
    ...tips(
      '标准版的商品超过80件时，申请将被驳回，需升级为豪华版。',
      '豪华版的商品超过200件时，按超出的件数加收：\n30件以内：300日元\n31至80件：500日元\n81至200件：1000日元\n{例：共250件，超出50件，加收500日元。}',
      '拍照服务不可取消，也不支持重拍。',
      '仓库按固定流程拍摄。',
      '照片中会展示包裹的重量。',
      '商品与订单不符时，拍照费用不予退还。',
      '照片可作为售后维权的凭证。',
      '可通过照片提前查看特典码。',
      '只拆开包裹，不拆商品包装。',
      '仅限单个包裹申请。',
      '因仓库录错快递单号而拍摄面单的，免收费用。',
    ),
  ] },
  { title: '其他服务', blocks: [manualServices('cashOnDelivery', 'returning')] },
]

/**
 * The order of `services` is the order of the sub-tabs, and `sectionsOf` picks a topic by that
 * index, so title and sections must move together. `purchaseFees` gets the waiver alone here,
 * without a price rule before it.
 */
export const currentEdition: Edition = {
  firstTabWidth: '140rpx',
  overview: [
    { blocks: [
      common.twoPayments,
      '{总费用} = 商品金额 + 代购手续费 + 日本国内运费 + 附加服务费 + 国际物流费 + 增值服务费 + 其他费用',
      common.agencyWaiver,
    ] },
    { blocks: [{ picture: costPicture('main1/2.png?v=1'), label: '费用构成图' }] },
  ],
  details: [
    ...common.purchaseFees(common.agencyWaiver),
    headed('仓储服务费', 'main2/6.png', 388, ...common.storageFee),
    { ...headed('合箱手续费', 'main2/7.png', 313, ...common.consolidationFee), isFree: true },
    headed('增值服务费', 'main2/8.png', 255, ...common.valueAddedFee),
  ],
  storage: common.storageRules({ box: '新系统', lines: [
    '包裹在增值操作后进入“待付款”阶段，或在该阶段取消订单，都会重新入库并生成新的转运单号。',
    '*原箱发货的包裹，转运单号不变，仓储天数继续累计。*',
  ] }),
  services: [
    { title: '合箱服务', sections: consolidation },
    { title: '一般增值', sections: general },
    { title: '精致增值', sections: fine },
    { title: '分箱服务', sections: splitting },
    { title: '人工服务', sections: manual },
  ],
}
