/*
 * Feeds `findOwnNumber` and `getCarrierToken` a queue of carrier answers and checks what they make
 * of them. The order in a row is therefore the order of the calls: init, environment check and
 * look-up for the number, login first for the token.
 */
import { expect, it, vi } from 'vitest'
import { askCarrier } from '@/platform/carrierLogin'
import { pointReport } from '@/tracking/pointReport'
import { findOwnNumber, getCarrierToken } from './carrier'

// The result codes stay real, as `carrier.ts` compares the answers with them.
vi.mock('@/platform/carrierLogin', async original => ({ ...await original<object>(), askCarrier: vi.fn() }))

/** The carrier gives these answers in turn; gives what is reported of them. */
function answering(...answers: object[]) {
  vi.mocked(askCarrier).mockImplementation(async () => answers.shift() as never)
  return vi.spyOn(pointReport, 'pageReport').mockImplementation(() => {})
}

it.each([
  [[{ code: 8004 }], undefined],
  [[{ code: 8000 }, { enable: false }], undefined],
  [[{ code: 8000 }, { enable: true }, { code: 7001 }], undefined],
  [[{ code: 8000 }, { enable: true }, { code: 7000, operatorType: 'CT', mobile: '133****0000' }], { mobile: '133****0000', slogan: '天翼账号提供认证服务' }],
  [[{ code: 8000 }, { enable: true }, { code: 7000, operatorType: 'other' }], { mobile: '未知手机号', agreementUrl: '' }],
])('after the answers %j the number is %j', async (answers, expected) => {
  answering(...answers)
  expect(await findOwnNumber()).toEqual(expected && expect.objectContaining(expected))
})

// After 6005 the number is looked up again and the login repeated: 6005, 7000, 6000 gives
// `vouched`. A second 6005 gives nothing, since the repeat may not renew.
it.each([
  [[{ code: 6000, loginToken: 'vouched' }], 'vouched'],
  [[{ code: 6002 }], undefined],
  [[{ code: 6005 }, { code: 7000 }, { code: 6000, loginToken: 'vouched' }], 'vouched'],
  [[{ code: 6005 }, { code: 7001 }], undefined],
  [[{ code: 6005 }, { code: 7000 }, { code: 6005 }], undefined],
])('after the answers %j the token is %s, and in no report', async (answers, expected) => {
  const reports = answering(...answers)
  expect(await getCarrierToken()).toBe(expected)
  expect(JSON.stringify(reports.mock.calls)).not.toContain('vouched')
})
