import type { OrderRecord } from '@/domain/orders/order'
import type { Amount } from '@/domain/product/product'
import { formatNumberWithCommas } from '@/domain/money/price'
import { $t } from '@/locale'

export const unitOf = ({ currency }: Pick<OrderRecord, 'currency'>) => $t(currency === 'JPY' ? 'common.JPY' : 'common.CNY')

export const whole = (amount?: Amount) => Math.trunc(Number(amount ?? 0))

export const aboutYuan = (amount?: Amount | false) => amount ? `${$t('common.about')}${formatNumberWithCommas(amount)}${$t('common.CNY')}` : ''

/** What follows an amount: " (约60人民币)", or nothing. */
export const yuanHint = (amount?: Amount | false) => amount ? ` (${aboutYuan(amount)})` : ''

/** JKO Pay takes Taiwan dollars. Some answers have the type in place of its name. */
export const showsYuan = ({ payType, payTypeStr }: Pick<OrderRecord, 'payType' | 'payTypeStr'>) => payType !== 'jkopay' && payTypeStr !== 'jkopay'

/** Only these take yuan, and give yuan back. */
export const isPaidInYuan = (payType?: string) => payType === 'alipay' || payType === 'weixin'
