/*
 * Checks how the service's answer becomes settings, for one kind of phone or the other.
 */
import { expect, it } from 'vitest'
import { KOREA_DOMAIN } from '@/config/hosts'
import { setTransferLineMode } from '@/config/lines'
import { settingsFrom } from './switches'

it('only "true" switches on, and what can\'t be read counts as nothing', () => {
  // A real `true` isn't the text "true", so that switch stays off, and the cut-off list is read as
  // an empty one.
  const answer = { quickBuySwitch: true as never, showCamera: 'true', use_yiqia_ios: 'true', workOrderEnv: '["chs', transferDomain: 'https://a.example' }
  expect(settingsFrom(answer, true)).toMatchObject({
    quickBuySwitch: false,
    showCamera: true,
    riskSwitch: false,
    use_yiqia: true,
    workOrderEnv: [],
    goodsImageLongpress: true,
    transferDomain: 'https://a.example',
    koreaDomain: KOREA_DOMAIN,
  })
  expect(settingsFrom({ ...answer, workOrderEnv: '["chs"]' }, false)).toMatchObject({ use_yiqia: false, workOrderEnv: ['chs'] })
  expect(settingsFrom({}, false)).not.toHaveProperty('transferDomain')

  // A line chosen by hand keeps the service's `transferDomain` out.
  setTransferLineMode('b')
  expect(settingsFrom(answer, true)).not.toHaveProperty('transferDomain')
})
