import { getOrderAgreementInfo } from '@/api/agreements'

/** The agreement by which users allow their data to cross the border. */
const id = 6

export const getAuthorization = async () => (await getOrderAgreementInfo())?.find(agreement => agreement.id === id) ?? null
