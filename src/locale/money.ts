import { formatNumberWithCommas } from '@/domain/money/price'
import { $t } from './index'

/** An amount as people read it: "1,200日元". */
export const yen = (amount?: number | string | null) => `${formatNumberWithCommas(amount || 0)}${$t('common.JPY')}`
