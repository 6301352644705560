/*
 * Checks by tables how an answer of the service becomes a review state, and how a product's id
 * becomes the one appeals use.
 */
import { expect, it } from 'vitest'
import { externalProductId, reviewState } from './review'

// An absent `isSubmit` doesn't count as false: the first two rows share status 3, but only the
// first stops before it.
it.each([
  [{ isSubmit: false, status: 3, isCurrentUser: true }, 'unSubmitted'],
  [{ status: 3, isCurrentUser: true }, 'aiPendingSelf'],
  [{ status: 3, isCurrentUser: false }, 'aiPendingOther'],
  [{ status: 5, isCurrentUser: true }, 'aiUncertainSelf'],
  [{ status: 5, isCurrentUser: false }, 'aiPendingOther'],
  [{ status: 4, isSubmit: true }, 'aiRejected'],
  [{ status: 0, isCurrentUser: true }, 'manualPending'],
  [{ status: 2 }, 'manualRejected'],
  [{ status: 1, isSynchronization: true }, 'manualApproved'],
  [{ status: 1, isSynchronization: false }, 'manualApprovedOverTime'],
  [{ status: 9, isSubmit: true }, 'unknown'],
])('%j is %s', (appeal, state) => expect(reviewState(appeal)).toBe(state))

// The query has to go before the closing slash: the other way round, the first row would lose the
// slash of `?from=a/` and keep the one after `item`.
it.each([
  ['RAKUTEN', 'https://rakuten.example/shop/item/?from=a/', 'shop/item'],
  ['RAKUTEN', 'shop/item', 'shop/item'],
  ['mercari', 'https://rakuten.example/shop/item/', 'https://rakuten.example/shop/item/'],
])('at %s, appeals know %s as %s', (site, id, known) => expect(externalProductId(id, site)).toBe(known))
