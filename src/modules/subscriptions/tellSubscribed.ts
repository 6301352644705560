import type { Subscribed } from '@/api/subscriptions'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** Confirms a subscription, and offers the settings to a user whom no notice would reach. */
export async function tellSubscribed({ setSubscribe }: Pick<Subscribed, 'setSubscribe'>) {
  const title = $t('subscribe.subscribeSuccess')
  if (setSubscribe)
    tw(title)
  else if (await confirm({ title, text: $t('subscribe.subscribeSetNo'), confirmText: $t('subscribe.goTo') }))
    uigo('/pages/users/user_subscribe_setting/index')
}
