/*
 * Fetches reviews and recommendations for a template site's product page, each whenever the id it
 * depends on changes. Recommendations have two sources, the product record and a look-up, and the
 * latest list that isn't empty is shown.
 */
import type { Entry } from '../details/entry'
import type { Product } from '../details/product'
import type { Selection } from '../details/selection'
import type { Comment } from '@/domain/goods/goods'
import type { ListedProduct } from '@/domain/product/product'
import { computed, shallowRef, watch } from 'vue'
import { getAmazonJpComment, getRecommendProducts } from '@/api/templateSites'
import { useApp } from '@/store/app'
import { recordsIn } from '@/utils/recordsIn'

/** Asks whenever there is another id, and takes the answer only while that id holds. A failure leaves what was there. */
function lookUp<Answer>(idOf: () => string | false | undefined, ask: (id: string) => Promise<Answer>, take: (answer: Answer) => void) {
  // The id is compared again on arrival: if it went from A to B meanwhile, A's answer is dropped.
  // A falsy id asks nothing and clears nothing.
  watch(idOf, id => id && ask(id).then(answer => idOf() === id && take(answer), () => {}))
}

/** Amazon's reviews, and what is recommended with the chosen variant. */
export function useTemplateLookUps({ site, siteRecord }: Entry, { goods }: Product, { productSelect }: Selection) {
  const app = useApp()
  const reviews = shallowRef<Comment[]>([])
  const recommended = shallowRef<ListedProduct[]>([])

  // An empty list leaves the earlier recommendations in place.
  function recommend(list: unknown) {
    const records = recordsIn<ListedProduct>(list)
    if (records.length > 0)
      recommended.value = records
  }

  watch(() => goods.value?.related, recommend)
  lookUp(
    () => siteRecord.value.productRecommendSwitch && (productSelect.value?.externalProductId || goods.value?.id),
    externalProductId => getRecommendProducts({ originSite: site.value, externalProductId }),
    recommend,
  )
  // Logging in turns the id from false into the product's, which starts the look-up.
  lookUp(
    () => app.isLogin && goods.value?.site === 'AMAZON' && goods.value.id,
    externalProductId => getAmazonJpComment({ originSite: site.value, externalProductId }),
    answer => reviews.value = recordsIn(answer?.comments),
  )

  return { reply: computed(() => reviews.value), related: computed(() => recommended.value) }
}
