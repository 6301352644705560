/*
 * Asks behind a loading layer which check-in page is switched on, stores the answer and opens that
 * page for a logged-in user.
 */
import { getSignSwitch } from '@/api/points'
import { useSetting } from '@/store/setting'
import { pointReport } from '@/tracking/pointReport'
import { ensureLogin } from '../account/ensureAuth'
import { whileLoading } from '../loading/whileLoading'
import { uigo } from './uigo'

/** Opens the daily check-in; `source` is where the user tapped. */
export async function goCheckInPage(source = '') {
  if (!ensureLogin())
    return
  // A failure becomes null: the stored setting stays as it was, and the second page below opens.
  const answer = await whileLoading(getSignSwitch, '').catch(() => null)
  if (answer !== null)
    useSetting().setData({ newVersionCheckIn: answer })
  if (source)
    pointReport.event(`checkIn_show_${source}`)
  uigo(answer === 'true' ? '/pages/activity/check_in/index' : '/pages/users/user_sgin/index')
}
