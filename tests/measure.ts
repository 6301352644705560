import { expect, test } from '@playwright/test'

export const median = (values: number[]) => [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)]

/** For `npm run bench`: prints what a test measured, and holds it to its limit. */
export function expectBelow(value: number, limit: number, details = '') {
  console.log(`\n${value.toFixed(2)} (limit ${limit})  ${test.info().title}  ${details}`)
  expect.soft(value, details).toBeLessThanOrEqual(limit)
}
