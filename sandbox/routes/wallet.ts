/*
 * Shows the balance and its bills and starts recharges. Sums and bills both come from the ledger's
 * balance entries, where spending is negative, and the answers recast that sign for the client. A
 * recharge is created among the payments and handed to startPayment, whose result is the answer.
 */
import type { Routes } from '.'
import type { Entry } from '../world/buying/ledger'
import type { BillRecord, RechargeOrder } from '@/api/wallet'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { groupsOf, pageOf } from '../page'
import { startPayment } from '../paying'
import { yuanPerYen } from '../world/money'
import { chinaTime } from '../world/time'

const rechargeAttention = ['1. 余额以日元计，可用于支付商品订单及各项服务费用。', '2. 充值成功后余额即时到账，不可转赠，不可提现。', '3. 如长时间未到账，请联系在线客服。']

/**
 * Expenditure goes by sign but income by category, so a positive entry of another category, such
 * as a refund, shows up under `all` alone.
 */
const billTypes: Record<string, (entry: Entry) => boolean> = {
  all: () => true,
  expenditure: ({ amount }) => amount < 0,
  income: ({ category }) => category === 'recharge',
}

/**
 * The sign moves into `pm`: an amount of -500 becomes the number 500 with `pm` false.
 */
function billRecord({ title, amount, category, time }: Entry): BillRecord {
  return { title, category: category === 'payment' ? '余额' : '', pm: amount > 0, number: Math.abs(amount), currency: '日元', add_time: chinaTime(time) }
}

/** The balance, its bills, and recharging it. */
export const wallet: Routes = (server, world) => {
  server.get('/user/balance', (request) => {
    const user = userOf(request, world())
    const sumOf = (...categories: Entry['category'][]) => world().ledger.sum(user, 'balance', ({ category }) => categories.includes(category))
    // Payments are negative and refunds positive, so the negated sum is the net spending: -1000
    // and a refund of 300 give 700.
    return ok({ nowMoney: user.info.nowMoney, recharge: sumOf('recharge'), orderStatusSum: -sumOf('payment', 'refund') })
  })

  server.get<{ Querystring: { page: string, limit: string, type: string } }>('/recharge/bill/record', (request) => {
    const entries = world().ledger.of(userOf(request, world()), 'balance').filter(billTypes[request.query.type] ?? billTypes.all)
    const { list, totalPage } = pageOf(entries.map(billRecord), request.query)
    // Grouping comes after paging, so a day that runs over the end of a page appears on both
    // pages.
    return ok({ totalPage, list: groupsOf(list, ({ add_time }) => add_time.slice(0, 10)).map(([date, list]) => ({ date, list })) })
  })

  server.get('/recharge/index', () => ok({ rechargeQuota: [{ id: 1 }], rate: yuanPerYen, rechargeAttention }))

  server.post<{ Body: RechargeOrder }>('/recharge/all', (request) => {
    const user = userOf(request, world())
    const { price, from, payType = 'weixin', cardPayToken } = request.body
    // No conversion takes place: 0, 0.5 and the text `'100'` are all refused.
    if (!Number.isInteger(price) || price <= 0)
      throw new Refusal(500, '充值金额不正确')
    return ok(startPayment(request, world(), world().payments.recharge(user, price), { payType, payChannel: from, cardPayToken }))
  })
}
