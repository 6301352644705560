import type { Mode } from '@/domain/subscriptions/form'
import { uigo } from '@/composables/navigation/uigo'
import { modes } from '@/domain/subscriptions/form'

const path = '/subPackages/pagesB/subscribe_operation/index'

/** `orderNo` is that of the order that waits to be paid. */
export const openOrderPage = (mode: Mode, id?: number, orderNo?: string) =>
  uigo(mode === 'add' ? path : { path, data: { id, type: modes.indexOf(mode), orderNo } })
