/*
 * Stores a user's report in the world and takes one from the number that user has left.
 */
import type { Routes } from '.'
import type { UserReport } from '@/api/reports'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

/** Users report goods and sellers, each only so often. */
export const reports: Routes = (server, world) => {
  server.post<{ Body: UserReport }>('/report/userReport', (request) => {
    const { info } = userOf(request, world())
    // Zero and a missing number both refuse, before anything is counted or stored.
    if (!info.canReportNum)
      throw new Refusal(500, '您的举报次数已达到上限')
    info.canReportNum--
    world().reports.push(request.body)
    return ok(true)
  })
}
