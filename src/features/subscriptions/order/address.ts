import type { Mode } from '@/domain/subscriptions/form'
import { uigo } from '@/composables/navigation/uigo'
import { modes } from '@/domain/subscriptions/form'

const path = '/subPackages/pagesB/subscribe_operation/index'

export const openOrderPage = (mode: Mode, id?: number) => uigo(mode === 'add' ? path : { path, data: { id, type: modes.indexOf(mode) } })
