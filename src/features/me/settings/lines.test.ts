/*
 * Checks that chosen lines reach the request host and the transfer domain and outlive a restart,
 * and which typed hosts pass as a custom line.
 */
import { expect, it, vi } from 'vitest'
import { getRuntimeRequestDomain } from '@/config/configs'
import { PROD_COM_API, TRANSFER_DOMAIN_B } from '@/config/hosts'
import { useSetting } from '@/store/setting'
import { restart } from '../../../../tests/stores'
import { isCustomLine, takeNetworkLine, takeTransferLine } from './lines'

it('takes the chosen lines at once, and after a restart', () => {
  // `takeNetworkLine` emits an event through `uni`, so the emitter is stubbed first.
  uni.$emit = vi.fn()
  restart()
  takeNetworkLine('2')
  takeTransferLine('b')
  // A function, so that each check reads the hosts anew, also after the restart.
  const hosts = () => [getRuntimeRequestDomain(), useSetting().transferDomain]
  expect(hosts()).toEqual([PROD_COM_API, TRANSFER_DOMAIN_B])
  restart()
  expect(hosts()).toEqual([PROD_COM_API, TRANSFER_DOMAIN_B])
})

it('takes only a secure host without port or path for a line', () => {
  // After the first, each breaks one rule: no https, a trailing slash, a port, a last label of
  // digits, a user name.
  const typed = ['https://api-2.shop.example', 'http://shop.example', 'https://shop.example/', 'https://shop.example:8443', 'https://10.0.0.1', 'https://a@shop.example']
  expect(typed.filter(isCustomLine)).toEqual([typed[0]])
})
