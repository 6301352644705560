/*
 * Stores a buyer's answers on the user object and reads them back, under a key made of the product
 * number and barCode with a space between. Both routes must build that key alike, or saved answers
 * are not found again.
 */
import type { Routes } from '.'
import type { SellerAnswers } from '@/api/products'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { wantedOffer } from '../wanted'

/** What buyers answer to the questions of Rakuten's shops, kept for each variant. */
export const sellerNotes: Routes = (server, world) => {
  server.get<{ Querystring: { productId: string, barCode: string } }>('/products/rakuten/additionInfo', (request) => {
    const additionalInfos = userOf(request, world()).sellerAnswers?.[`${request.query.productId} ${request.query.barCode}`]
    return ok(additionalInfos ? { additionalInfos } : null)
  })

  server.post<{ Body: SellerAnswers }>('/products/rakuten/saveInfo', (request) => {
    const user = userOf(request, world())
    const { productId, externalProductId = '', barCode, additionalInfos } = request.body
    // Without a productId the number is looked up from the externalProductId, and it is returned
    // so that the caller can ask for the answers by it later.
    const id = productId ?? wantedOffer(world(), 'RAKUTEN', externalProductId).number
    // Replaces the answers of this variant whole and leaves the others as they are.
    user.sellerAnswers = { ...user.sellerAnswers, [`${id} ${barCode}`]: additionalInfos }
    return ok(id)
  })
}
