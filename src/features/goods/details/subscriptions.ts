import type { Product } from './product'
import type { Goods } from '@/domain/goods/goods'
import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { useApp } from '@/store/app'
import { useMark } from '../mark'

const hearsOfSeller = (goods?: Goods) => Boolean(goods?.mercari?.isSellerSubscribe)
const priceWish = (goods?: Goods) => goods?.mercari?.isProductSubscribe ? goods.mercari.productSubscribeId ?? 0 : undefined

/** What the user has subscribed to on Mercari, where the product's record tells so. */
export function useSubscriptions({ goods, askAgain }: Product) {
  const app = useApp()
  const seller = useMark(false)
  const price = useMark<number | undefined>(undefined)

  // A refresh that says the same as before doesn't undo what the user did since.
  watch([() => hearsOfSeller(goods.value), () => app.isLogin], ([hears, isLogin]) => seller.set(isLogin && hears))
  watch([() => priceWish(goods.value), () => app.isLogin], ([wish, isLogin]) => price.set(isLogin ? wish : undefined))

  // It may have changed on another page.
  onShow(() => {
    if (!goods.value?.mercari || !app.isLogin)
      return
    const newer = askAgain()
    Promise.allSettled([seller.lookUp(async () => hearsOfSeller(await newer)), price.lookUp(async () => priceWish(await newer))])
  })

  return {
    /** The user hears of what the seller offers next. */
    isSellerSubscribe: seller.current,
    setSellerSubscribe: seller.set,
    /** The subscription to a lower price; absent when there is none. */
    productSubscribeId: price.current,
    setProductSubscribe: price.set,
  }
}
