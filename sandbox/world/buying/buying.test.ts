/*
 * Checks the buying side of a world from price to photo service. The price cases call `priceOf`
 * directly, while the others start from `setUp`, which takes a single offer through cart,
 * pre-order and order. Each call of `setUp` creates its own world, so a test may move the clock or
 * change payment settings without touching the next.
 */
import type { Purchase } from './prices'
import { describe, expect, it } from 'vitest'
import { ParcelStatus } from '@/domain/orders/states'
import { photoAmounts } from '@/domain/photoService/photoPurchase'
import { createWorld } from '..'
import { day } from '../time'
import { lineOf } from './lines'
import { orderStates } from './orderStates'
import { priceOf } from './prices'

function setUp() {
  const world = createWorld()
  const [user] = world.users.list
  const offer = world.products.search({ site: 'RAKUTEN', onSale: true })[0]
  // Set before the cart line and the order are made from the offer, since expected sums such as
  // 2140 count on it.
  offer.price = 4000
  const item = world.carts.add(user, lineOf(offer))
  // Read before the order is placed, because `held` counts the goods taken as the difference from
  // this number.
  const stock = item.source.variant.stock
  const preOrder = world.preOrders.create(user, { site: offer.site, lines: [world.carts.toBuy(user, item.cartId)] })
  const order = world.orders.place(preOrder, { couponId: 9001, useIntegral: true })
  // A function rather than a value, so that the same three figures can be compared before and
  // after an order lapses.
  const held = () => ({ points: user.info.integral, coupons: user.info.couponCount, taken: stock - item.source.variant.stock })
  return { ...world, user, item, preOrder, order, held }
}

describe('the price', () => {
  const line = (price: number, photoSamplesServiceType = -1) => ({ title: '', image: '', url: '', sku: '', price, count: 1, photo: { photoSamplesServiceType } })
  const tenPercent = { id: 1, name: '', deductionType: 1, discount: 10 }

  // Each row holds a name, the purchase, the deductions and the expected fee. Ten percent of 1234
  // is 123.4, which counts as 124 and leaves 1110; ten percent of 8000 would be 800, but the limit
  // of 500 leaves 7500.
  it.each<[string, Purchase, Parameters<typeof priceOf>[1], number]>([
    ['has the fees of the site and the photo service', { site: 'SURUGA', lines: [line(1000, 3)] }, {}, 1980],
    ['rounds a percentage up', { site: 'mercari', lines: [line(1234)] }, { coupon: tenPercent }, 1110],
    ['keeps to the limit of a coupon', { site: 'mercari', lines: [line(8000)] }, { coupon: { ...tenPercent, maxPrice: 500 } }, 7500],
    ['never falls below nothing', { site: 'mercari', lines: [line(300)] }, { points: 1000 }, 0],
    ['takes points only for services in a promotion', { site: 'SELFSTORE', lines: [line(1000, 0)], isActive: true }, { points: 1000 }, 1000],
  ])('%s', (_, purchase, deductions, payFee) => {
    expect(priceOf(purchase, deductions).payFee).toBe(payFee)
  })
})

describe('an order', () => {
  it('takes goods, coupon and points, and gives them back when it lapses', () => {
    const { order, held, clock, carts, preOrders, preOrder, user, item } = setUp()
    // The coupon takes 500 and the points 1360, which leaves the 2140 that the payment tests below
    // reckon with.
    expect(order.price.payFee).toBe(4000 - 500 - 1360)
    expect(held()).toEqual({ points: 0, coupons: 2, taken: 1 })
    expect(carts.of(user)).not.toContain(item)
    expect(() => preOrders.get(user, preOrder.preOrderNo)).toThrow()
    clock.advance(day + 1)
    expect(order.state).toBe('cancelled')
    expect(held()).toEqual({ points: 1360, coupons: 3, taken: 0 })
  })

  it('is paid once, however its tries overlap', () => {
    const { order, payments, ledger, orders } = setUp()
    payments.settings.providersNotify = false
    // Both tries have to begin before either is finished, because `begin` throws once the invoice
    // is paid, as the third try shows.
    const abandoned = payments.begin(order.invoice, 'weixin')
    const second = payments.begin(order.invoice, 'cardpay')
    payments.finish(abandoned, 'pay')
    payments.finish(second, 'pay')
    expect(() => payments.begin(order.invoice, 'yue')).toThrow('订单已支付')
    expect(() => orders.move(order, 'cancelled')).toThrow()
    // Though both tries were finished as paid, the ledger may hold just one entry, of -2224.
    expect(ledger.paymentsFor(order.orderNo).map(({ amount }) => amount)).toEqual([-(2140 + 84)])
  })

  it('is refunded the way it was paid', () => {
    const { order, orders, user } = setUp()
    // No payment is begun here: the move to "buying" with "yue" takes the 2140 off the balance
    // itself, leaving 50,660.
    orders.move(order, 'buying', 'yue')
    expect(user.info.nowMoney).toBe(52_800 - 2140)
    orders.move(order, 'refunded')
    expect(user.info).toMatchObject({ nowMoney: 52_800, integral: 1360 })
  })

  it('can be made in every state', () => {
    const { orders, user } = setUp()
    // Taken from the table itself, so a state added there is tested without a change here.
    const states = Object.keys(orderStates) as (keyof typeof orderStates)[]
    expect(states.map(state => orders.make(user, state).state)).toEqual(states)
  })
})

describe('a photo service', () => {
  const wish = { serviceType: 1, isUnpack: false }

  it.each([false, true])('costs what its page says; roundUpSwitch: %s', (roundUpSwitch) => {
    const { orders, photoServices, payments, user } = setUp()
    payments.settings.roundUpSwitch = roundUpSwitch
    // The expected surcharge comes from the client's own calculation, so the test fails when the
    // sandbox and the client drift apart.
    const { surcharge } = photoAmounts({ price: 500, points: 0, payType: 'cardpay', rate: 0, roundsUp: roundUpSwitch })
    expect(payments.begin(photoServices.sell(orders.make(user, 'atWarehouse'), wish), 'cardpay').total).toBe(500 + surcharge)
  })

  it.each([
    ['purchaseFailed', undefined],
    ['atWarehouse', ParcelStatus.processing],
    ['atWarehouse', ParcelStatus.signedFor],
    ['shipped', undefined],
  ] as const)('isn\'t sold for goods that can\'t be photographed: %s, parcel %s', (state, parcelStatus) => {
    const { orders, photoServices, user } = setUp()
    // `orders.make` runs inside the closure too, so the message has to match to show that the sale
    // was what failed.
    expect(() => photoServices.sell(orders.make(user, state, { parcelStatus }), wish)).toThrow('该订单无法申请拍照服务')
  })
})
