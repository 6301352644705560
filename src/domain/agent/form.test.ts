/*
 * Checks the agent's charge, the clean-up of typed amounts and the form of links.
 */
import { expect, it } from 'vitest'
import { agentServiceCharge, linkProblem, typedAmount } from './form'

// The charge rounds up between its limits: 3 % of 7001 is 210.03, so 211.
it.each([[1, 200], [6666, 200], [6667, 201], [7001, 211], [8000, 240], [9999, 300], [50_000, 300]])('a price of %d costs a charge of %d', (price, charge) => {
  expect(agentServiceCharge(price)).toBe(charge)
})

// Reaching the maximum is already told, even where the text stays the same.
it.each([
  ['price', '1,2345', '12,345', false],
  ['price', '12.5', '125', false],
  ['price', '1a2', '12', false],
  ['price', '0', '', false],
  ['price', '999999999', '999,999,999', true],
  ['payPostage', '0', '0', false],
  ['payPostage', '', '', false],
  ['payPostage', '100,000', '99,999', true],
  ['payPostage', '100000円', '', false],
] as const)('%s typed as "%s" becomes "%s"', (field, typed, expected, isTold) => {
  const { text, problem } = typedAmount(field, typed)
  expect([text, Boolean(problem)]).toEqual([expected, isTold])
})

// The scheme must be in lower case and come first, without a space before it.
it.each([['http://a.example', true], ['HTTPS://a.example', false], [' https://a.example', false], ['', false]])('"%s" is a link: %s', (link, isLink) => {
  expect(!linkProblem(link)).toBe(isLink)
})
