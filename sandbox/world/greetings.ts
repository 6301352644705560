import type { World } from '.'
import type { AgreementReminder } from '@/api/agreements'
import type { VersionConfig } from '@/api/configuration'
import type { GuidePage } from '@/domain/guide/guide'
import { pictureUrl } from '../pictures/address'
import { chinaTime, day } from './time'

/** What may pop up on the home page. At first nothing has a reason to. */
export const createGreetings = () => ({
  version: { version: 40_031, versionName: '4.0.31', minVersion: 40_000, updateMsg: '修复已知问题', updateUrl: 'https://download.brisoma.example/app' } as VersionConfig,
  isAnniversary: false,
  /** The pages that users are shown around, each once. */
  guides: new Set<GuidePage>(['order_confirm']),
  /** What each user is told until they have answered. */
  changedAgreements: undefined as Omit<AgreementReminder, 'mandatoryAgreementRemind'> | undefined,
})

/** What visitors of the demo meet: the offer for guests, a float, and after the login the guide. */
export function greet({ campaigns, greetings, settings: { groups }, clock }: World) {
  const showTime = [chinaTime(clock.now() - 3 * day), chinaTime(clock.now() + 30 * day)]
  greetings.guides.add('index')
  campaigns.ranking.activity.limitLang = 'CN'
  groups.newHomePopup = [{ id: 861, type: 'gift', url: pictureUrl('snack', 4), title: '新人专享礼包，登录即领', visible: true, showTime }]
  groups.newHomeBuoy = [
    { id: 851, name: '邀请有礼', url: pictureUrl('plush', 7), link: '/subPackages/pages/invite/index', configStatus: true, loginRequired: 1, showTime, channels: ['APP'] },
  ]
}
