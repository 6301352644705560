/*
 * Checks the registered forms together with the ticket rules that read them. The cases build a
 * form by its address, lay the given answers over those from the address, and then ask which
 * fields are drawn and required, what is missing, whether an upload is pending, or what request
 * results. The expected strings therefore pin down the conditions, the layout and the order of the
 * fields at once, and changing one of these in a form shows up here.
 */
import type { Answers, UploadEntry } from '@/domain/tickets/form'
import type { Query } from '@/platform/pageQuery'
import { describe, expect, it } from 'vitest'
import { firstMissing, isRequired, isShow, isUploading, ticketRequest } from '@/domain/tickets/form'
import { availableLines } from '@/domain/tickets/options'
import { forms } from '.'

/**
 * Builds the spec as a page would for this consult type. The given answers are spread last, so
 * they win over what the address has answered, and answers from the address stay where nothing is
 * given.
 */
function filled(name: string, given: Answers, query: Query = {}) {
  const spec = forms[`/subPackages/service/${name}`]({ query, consultType: given.consultType as number, isNewTransfer: false })
  return { ...spec, answers: { ...spec.answers, ...given } }
}

/**
 * An empty path makes an entry whose upload hasn't ended; a path makes a finished one.
 */
const file = (path: string): UploadEntry => ({ key: path, type: path ? 'end' : 'upload', name: 'a.png', src: 'a', path, progress: 0, tempFilePaths: 'a' })

// A star marks a required field. The names follow the layout, section before cards, not the order
// of checking: for the traditional sales form `cn24` comes after `questionDetail` because it is a
// card there. An empty string means that the consult type asks nothing.
it.each<[string, Answers, string]>([
  ['order-pages/chs', { consultType: 1 }, 'productId* questionDetail* questionImage'],
  ['order-pages/chs', { consultType: 6 }, 'orderId* questionDetail'],
  ['order-pages/chs', { consultType: 13 }, 'orderId* questionDetail* questionImage*'],
  ['order-pages/cht', { consultType: 6 }, 'orderId*'],
  ['order-page', { consultType: 2 }, 'productId* isUrgeShipment* questionDetail'],
  ['order-page', { consultType: 13 }, ''],
  ['package-pages/chs', { consultType: 1, cancelReason: 4 }, 'packageId* cancelReason* otherReasons* questionDetail'],
  ['package-pages/chs', { consultType: 9, cancelReason: 4 }, 'packageId* line* questionDetail* shoppingPictures*'],
  ['package-pages/cht', { consultType: 3 }, 'packageId* questionDetail shoppingPictures'],
  ['package', { consultType: 9 }, ''],
  ['sales-pages/chs', { consultType: 1, line: 5, boxDamaged: 0 }, 'packageId* line* applyService* boxDamaged* goodsDamagedId* cn24* questionDetail* openBoxVideo* goodsDamagedImg*'],
  ['sales-pages/chs', { consultType: 1, boxDamaged: 1 }, 'packageId* line* applyService* boxDamaged* goodsDamagedId* questionDetail* openBoxVideo boxDamagedImg* goodsDamagedImg*'],
  ['sales-pages/chs', { consultType: 5, boxDamaged: 1 }, 'packageId* line* questionDetail* weightMeasurementVideo* weightMeasurementImg*'],
  ['sales-pages/cht', { consultType: 1, line: 1 }, 'packageId* line* applyService* boxDamaged* questionDetail* cn24*'],
  ['sales-pages/cht', { consultType: 2, applyService: 1 }, 'packageId* line* applyService* productId questionDetail* unboxingVideo* nonMatchingItemImage* warehouseActualPhoto'],
  ['sales-page', { consultType: 4, boxDamaged: 0 }, 'packageId* line* packageTotalPrice* shoppingPictures* questionDetail*'],
  ['sales-page', { consultType: 6 }, ''],
  ['feedback-pages/index', { consultType: 2 }, 'productId questionDetail* attachmentsList'],
  ['feedback-pages/index', { consultType: 3 }, 'questionDetail* attachmentsList'],
])('%s with %j asks "%s"', (name, given, expected) => {
  const { fields, layout, answers } = filled(name, given)
  // Going through the layout gives the drawn order. A key whose field is hidden, or which has no
  // field in this variant, adds nothing.
  const drawn = [...layout.section, ...layout.cards ?? []].flatMap(key => fields.filter(field => field.key === key && isShow(field, answers)))
  expect(drawn.map(field => field.key + (isRequired(field, answers) ? '*' : '')).join(' ')).toBe(expected)
})

// A field that is checked but not in the layout could be required without the user ever seeing it.
it.each(Object.entries(forms))('%s draws every field that it checks', (_, form) => {
  const { fields, layout } = form({ query: {}, consultType: null, isNewTransfer: false })
  // The comparison goes one way: a layout may name more keys than there are fields, as the
  // traditional parcel form does with `line`.
  expect([...layout.section, ...layout.cards ?? []]).toEqual(expect.arrayContaining(fields.map(({ key }) => key)))
})

it.each([[1, [4, 5, 7, 10]], [2, [4, 5, 7, 9, 10]], [6, [4, 5, 7]]])('after-sales question %i is about the lines %j', (consultType, values) => {
  expect(availableLines(consultType).map(({ value }) => value)).toEqual(values)
})

describe('before it is sent', () => {
  // Lacks `applyService` on purpose, so that the second case below stops there.
  const asked = { consultType: 1, packageId: 'P1', questionDetail: '碎了', line: 4 }

  // The first gap in the order of the fields is reported: the first case lacks a line as well, but
  // `questionDetail` is checked before it. In the third, 0 counts as an answer for both selects,
  // an undamaged box makes the video required, and an empty list is no video. The prompt differs
  // between typed, chosen and uploaded fields.
  it.each<[Answers, string, string]>([
    [{ consultType: 1, packageId: 'P1' }, 'service.pleaseFillIn', '问题描述'],
    [asked, 'service.pleaseChoose', '申请拍照服务'],
    [{ ...asked, applyService: 0, boxDamaged: 0, openBoxVideo: [] }, 'service.pleaseUpload', '开箱视频'],
  ])('%j lacks: %s %s', (given, prompt, title) => {
    const { fields, answers } = filled('sales-pages/chs', given)
    expect(firstMissing(fields, answers)).toEqual({ prompt, title })
  })

  it.each([[1, true], [2, false]])('order question %i waits for its screenshot: %s', (consultType, waits) => {
    // One finished and one unfinished file. Type 1 shows the screenshots and has to wait; type 2
    // hides them, so the unfinished one doesn't hold the ticket back.
    const { fields, answers } = filled('order-pages/chs', { consultType, questionImage: [file('a'), file('')] })
    expect(isUploading(fields, answers)).toBe(waits)
  })
})

// In the first case the line is 7, so `cn24` stays hidden and its file x is left out, while a, b
// and c are numbered 1 to 3 over two fields. The product ID isn't asked for type 1 either, yet it
// is both sent and described. In the second case the price is hidden for type 6 and left out.
it.each<[string, string, Answers, Query, object]>([
  [
    'files are numbered across fields, choices go by their titles, and a hidden product is told',
    'sales-pages/chs',
    { consultType: 1, packageId: 'P1', line: 7, applyService: 0, boxDamaged: 1, boxDamagedImg: [file('a'), file('b')], goodsDamagedImg: [file('c')], cn24: [file('x')] },
    { externalProductId: 'm1' },
    {
      packageId: 'P1',
      line: 'DHL',
      productId: 'm1',
      attachments: ['a', 'b', 'c'],
      description: '1.包裹号或物流单号:P1\n2.申请拍照服务:否\n3.外箱是否有破损:是\n4.外箱破损图片:文件1,文件2\n5.包裹内部商品破损图片:文件3\n6.破损商品ID:m1\n7.不符物品的商品ID:m1\n会员ID:U1',
    },
  ],
  ['several choices keep the order of choosing', 'sales-pages/chs', { consultType: 6, selectAddedServices: [5, 4], packageTotalPrice: '9' }, {}, { description: '1.哪项增值服务有异议:超级加固,简易加固\n会员ID:U1' }],
  ['an order goes as the product', 'order-pages/chs', { consultType: 2, questionImage: [file('a')] }, { orderId: 'order1' }, { productId: 'order1', description: '1.订单ID:order1\n会员ID:U1' }],
  ['a typed product goes before the order', 'order-pages/chs', { consultType: 1, productId: 'm1' }, { orderId: 'order1' }, { productId: 'm1', description: '1.商品ID:m1\n2.订单ID:order1\n会员ID:U1' }],
  ['the traditional parcel form knows no order', 'package-pages/cht', { consultType: 1, cancelReason: 2 }, { orderId: 'order1' }, { cancelReason: '想繼續合箱', description: '会员ID:U1' }],
  ['older forms describe nothing', 'package', { consultType: 3, shoppingPictures: [file('a')] }, { packageId: 'P1' }, { packageId: 'P1', shoppingPictures: [file('a')], description: '会员ID:U1' }],
])('%s', (_, name, given, query, expected) => {
  const { fields, answers } = filled(name, given, query)
  // The consult type is expected in each request, so it is added here and the cases name only the
  // rest. The member line closes the description without a number.
  expect(ticketRequest(fields, answers, { file: '文件', member: '会员ID:U1' })).toEqual({ consultType: given.consultType, ...expected })
})
