import type { World } from '../world'
import type { PayConfig, PaySwitches } from '@/domain/payment/payment'
import { payTypes } from '@/domain/payment/payTypes'

const promotion = { unionPayActivityStatus: true, unionPayActivityContent: '银联支付，笔笔享积分' }

/** A field for each pay type with whether it is offered, and one with its weight. */
function fieldsOf({ payments }: World, suffix: string) {
  const offered: string[] = payments.settings.offered
  return Object.fromEntries(Object.entries(payTypes).flatMap(([payType, { key }]) => {
    const place = offered.indexOf(payType)
    return [[key + suffix, place < 0 ? 0 : 1], [`${key}Sort`, place < 0 ? null : 100 - place]]
  }))
}

/** For orders; a pre-order's record carries it too. */
export function payConfig(world: World): PayConfig {
  const fields = fieldsOf(world, 'Status')
  return { ...fields, ...promotion, payWeixinOpen: fields.weixinPayStatus ?? 0 }
}

export function paySwitches(world: World): PaySwitches {
  const fields = fieldsOf(world, '')
  return { ...fields, ...promotion, wechatPay: fields.weixinPay ?? 0 }
}
