import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { checkoutAddress } from '@/tracking/purchase/journey'

/** The checkout that waits for an address, if one does. Links say "0" for none. */
export function useCheckout() {
  const { preOrderNo: given, siteValue } = useQuery()
  const preOrderNo = given && given !== '0' ? given : undefined
  const handOver = (addressId: number, more: { is_address?: 1 } = {}) =>
    uigo({ type: 'closePageGo', path: checkoutAddress('/pages/users/order_confirm/index', { ...more, preOrderNo, addressId, siteValue }) })
  return { preOrderNo, siteValue, handOver }
}
