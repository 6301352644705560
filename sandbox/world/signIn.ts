/*
 * Rewards a daily sign-in with points. There is no separate store of sign-ins: the records, the
 * streak and the check for today are all read back from the points ledger, into which signIn
 * books.
 */
import type { Buying } from './buying'
import type { User } from './users'
import { Refusal } from '../envelope'
import { day, dayOf } from './time'

type Books = Pick<Buying, 'clock' | 'ledger'>

/** The points of each day of the cycle. */
export const signRewards = [5, 5, 10, 10, 15, 20, 50]

/**
 * Booked entries are found again by this title, so both uses must stay the same.
 */
const title = '签到奖励'

/** The newest first. */
export const signRecords = ({ ledger }: Books, user: User) =>
  ledger.of(user, 'points').filter(entry => entry.title === title).map(({ time, amount }) => ({ title, createDay: dayOf(time), number: amount }))

/** A day that is left out ends the cycle. */
export function signState(books: Books, user: User) {
  const days = new Set(signRecords(books, user).map(({ createDay }) => createDay))
  const hasSigned = (daysAgo: number) => days.has(dayOf(books.clock.now() - daysAgo * day))
  const isDaySign = hasSigned(0)
  // Without a sign-in today, counting starts at yesterday, so a streak isn't lost before the day
  // is over.
  let streak = 0
  while (hasSigned(streak + (isDaySign ? 0 : 1)))
    streak++
  // Runs from 1 to 7 and starts over: a streak of 8 gives 1. No streak gives 0.
  return { isDaySign, sumSignDay: days.size, signNum: streak && (streak - 1) % signRewards.length + 1 }
}

export function signIn(books: Books, user: User): number {
  const { isDaySign, signNum } = signState(books, user)
  if (isDaySign)
    throw new Refusal(500, '您今日已签到!')
  // signNum counts the days before today, so it is also the index of today's reward: after 2 days
  // it is 10 points, after 7 it is 5 again.
  const amount = signRewards[signNum % signRewards.length]
  books.ledger.book({ user, amount, title, account: 'points', category: 'reward' })
  return amount
}
