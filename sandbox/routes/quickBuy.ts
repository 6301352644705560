/*
 * Keeps a user's quick buy settings on the user object itself, as quickBuy. The status route needs
 * a save to have happened first, and saving needs at least one order.
 */
import type { Routes } from '.'
import type { User } from '../world/users'
import type { QuickBuyPreferences } from '@/api/quickBuy'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

export const quickBuy: Routes = (server, world) => {
  const isEligible = (user: User) => world().orders.of(user).length > 0

  server.get('/quick/order/config', (request) => {
    const user = userOf(request, world())
    // Order matters: the saved settings are spread over enabled: false, so that value stands only
    // until the first save.
    return ok({ enabled: false, ...user.quickBuy, eligible: isEligible(user), configured: Boolean(user.quickBuy) })
  })

  /** The first save switches it on. */
  server.post<{ Body: QuickBuyPreferences & { operationType: number } }>('/quick/order/saveOrUpdate', (request) => {
    const user = userOf(request, world())
    const { operationType, skipRiskWarning, ...presets } = request.body
    // operationType must agree with what is stored: 0 for a first save, 1 for a later one. A
    // second save sent with 0 is refused.
    if (!isEligible(user) || operationType !== (user.quickBuy ? 1 : 0))
      throw new Refusal(500, '设置失败，请重试')
    const { enabled = true, preferences } = user.quickBuy ?? {}
    // Presets left out of the request keep their earlier values, and skipRiskWarning falls back to
    // the saved one, then to false. A later save leaves enabled as it was.
    user.quickBuy = { enabled, preferences: { ...preferences, ...presets, skipRiskWarning: skipRiskWarning ?? preferences?.skipRiskWarning ?? false } }
    return ok(true)
  })

  server.post<{ Body: { enabled: boolean } }>('/quick/order/status', (request) => {
    const { quickBuy } = userOf(request, world())
    if (!quickBuy)
      throw new Refusal(500, '请先完成快速购买设置')
    quickBuy.enabled = request.body.enabled
    return ok(true)
  })
}
