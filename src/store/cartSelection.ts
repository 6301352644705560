import { defineStore } from 'pinia'
import { ref } from 'vue'

/** What the user has ticked in the cart. It lasts for one run. */
export const useCartSelection = defineStore('cartSelection', () => {
  /** Counted, not flagged: each cart that is alive compares it with what it saw last. */
  const ordersCreated = ref(0)

  /** For whoever creates an order: the cart then loads again, and drops what was bought. */
  const markOrderCreated = () => ordersCreated.value++

  return { ordersCreated, markOrderCreated }
})
