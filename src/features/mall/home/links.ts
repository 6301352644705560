import { goLink } from '@/composables/navigation/goLink'
import { mallLink } from '@/domain/mall/banners'
import { showError } from '@/request/error'

/** Follows the link of a banner or a card, if it has one. */
export const openMallLink = (url?: string, jumpType?: number) => goLink(mallLink(url, jumpType)).catch(showError)
