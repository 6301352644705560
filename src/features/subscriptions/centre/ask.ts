import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'

/**
 * Resolves as `confirm` does; callers go on only when it's truthy.
 */
export const ask = (title: string, text: string) => confirm({ title, text, confirmText: $t('subscribe.confirm'), cancelText: $t('subscribe.cancel') })
