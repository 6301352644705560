import type { Clock } from '../clock'
import type { User } from '../users'

export interface Entry {
  user: User
  /** Yen of the balance, points, or yen that went through a pay provider. */
  account: 'balance' | 'points' | 'provider'
  /** Below 0 when the user gave it. */
  amount: number
  category: 'payment' | 'refund' | 'recharge' | 'reward' | 'adjustment'
  title: string
  orderNo?: string
  time: number
}

/** Every movement of money and points. A user's `nowMoney` and `integral` are its sums, and change nowhere else. */
export function createLedger(clock: Clock) {
  const entries: Entry[] = []

  /** The newest first. */
  const of = (user: User, account: Entry['account']) =>
    entries.filter(entry => entry.user === user && entry.account === account).reverse().sort((one, other) => other.time - one.time)

  const sum = (user: User, account: Entry['account'], counts: (entry: Entry) => boolean = () => true) =>
    of(user, account).filter(counts).reduce((total, { amount }) => total + amount, 0)

  function book(entry: Omit<Entry, 'time'>) {
    if (entry.amount === 0)
      return
    entries.push({ ...entry, time: clock.now() })
    const { user } = entry
    user.info.nowMoney = sum(user, 'balance')
    user.info.integral = sum(user, 'points')
  }

  return {
    of,
    sum,
    book,
    /** Each time that money was taken for an order, from whichever account. */
    paymentsFor: (orderNo: string) =>
      entries.filter(entry => entry.orderNo === orderNo && entry.category === 'payment' && entry.account !== 'points'),
    /** For tests that need a certain balance, or so many points. */
    adjust(user: User, account: 'balance' | 'points', total: number) {
      book({ user, account, amount: total - sum(user, account), category: 'adjustment', title: '系统调整' })
    },
  }
}

export type Ledger = ReturnType<typeof createLedger>
