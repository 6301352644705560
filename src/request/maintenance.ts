import { topPage } from '@/platform/topPage'
import { addQuery } from '@/utils/address'

const page = 'subPackages/pagesB/maintenance/index'
let isOnTheWay = false

/** The service is closed, for all or for where the user is: a page that says so takes the place of this one. */
export async function showMaintenance(query: { message: string } | { type: 'hkmt' }) {
  if (isOnTheWay || topPage() === page)
    return
  isOnTheWay = true
  try {
    await uni.redirectTo({ url: addQuery(`/${page}`, query) })
    uni.hideLoading()
  }
  catch (error) {
    console.error(error)
  }
  isOnTheWay = false
}
