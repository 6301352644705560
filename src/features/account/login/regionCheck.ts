import type { Area } from '@/domain/account/areas'
import { computed, reactive } from 'vue'
import { isNewUser } from '@/api/login'
import { areaChoices } from '@/domain/account/areas'

/** The area that the service may want a new user to choose before he logs in by a code. */
export function useRegionCheck() {
  const region = reactive({ countryList: [] as Area[], areaCode: 'CN', areaName: '', showCountryPopup: false })
  const isAreaMissing = computed(() => region.countryList.length > 0 && !region.areaCode)

  async function checkRegion(account: string) {
    region.countryList = areaChoices(await isNewUser({ account }).catch(() => null) ?? [])
    region.showCountryPopup = region.countryList.length > 0
    if (!region.showCountryPopup)
      Object.assign(region, { areaCode: '', areaName: '' })
  }

  return { region, isAreaMissing, checkRegion }
}
