import { addQuery } from '@/utils/address'

type Reason = { message: string } | { type: 'hkmt' }

const page = 'subPackages/pagesB/maintenance/index'
let isOnTheWay = false

async function open(reason: Reason) {
  isOnTheWay = true
  try {
    await uni.redirectTo({ url: addQuery(`/${page}`, reason) })
    uni.hideLoading()
  }
  catch (error) {
    console.error(error)
  }
  isOnTheWay = false
}

/**
 * The service is closed, for all or for where the user is: a page that says so takes the place of this one. Who has
 * seen it and went on from there, to the customer service for one, stays where he is. Tells whether the page comes.
 */
export function showMaintenance(reason: Reason): boolean {
  if (!isOnTheWay && !getCurrentPages().some(({ route }) => route === page))
    open(reason)
  return isOnTheWay
}
