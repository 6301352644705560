/*
 * Answers two translation addresses with one handler, which translates the texts of the body in
 * their order, and accepts feedback without keeping it.
 */
import type { Routes } from '.'
import { ok } from '../envelope'
import { translate } from '../world/translation'

export const translation: Routes = (server) => {
  for (const url of ['/products/mercari/translate', '/ai/aiTranslate'] as const)
    server.post<{ Body: string[] }>(url, ({ body }) => ok({ info: 'SUCCESS', text: body.map(translate) }))
  server.post('/ai/translation/translationFeedback', () => ok(true))
}
