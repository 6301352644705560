import type { OrderAgreement } from '@/api/agreements'
import { reactive, watch } from 'vue'
import { confirmOrderAgreement, getOrderAgreementInfo } from '@/api/agreements'
import { useLoad } from '@/composables/loading/load'
import { getStorageSync } from '@/config/storage'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { Debounce } from '@/utils/debounce'

const orderAgreementIds = [4, 5, 6]

const unconfirmed = (agreements: OrderAgreement[]) =>
  agreements.filter(({ id, confirm }) => !confirm && orderAgreementIds.includes(id)).sort((one, other) => one.id - other.id)

/** The notice that a user accepts before ordering. It can't be ticked while the service has an agreement that is unconfirmed. */
export function useOrderNotice() {
  const agreements = useLoad(getOrderAgreementInfo, { immediate: false, silent: true })
  const notice = reactive({
    /** An earlier order ticks it until the service has spoken. */
    isAccepted: Boolean(useApp().userInfo.uid && getStorageSync('checkNoticeStatus_orderconfirm')),
    isHintShown: false,
    isSheetShown: false,
    /** The agreements that are still to be confirmed, in their order. */
    pending: [] as OrderAgreement[],
    /** Asks the service; its page does so whenever it is shown. */
    refresh: agreements.reload,
    toggle,
    confirmNext,
    ensureAccepted,
  })

  function accept() {
    Object.assign(notice, { isAccepted: true, isHintShown: false, isSheetShown: false })
    pointReport.pageReport('点击下单须知选项框_勾选')
  }

  watch(() => agreements.data, (all) => {
    notice.pending = unconfirmed(all ?? [])
    if (notice.pending.length > 0)
      notice.isAccepted = false
    else
      accept()
  }, { flush: 'sync' })

  async function toggle() {
    if (notice.isAccepted) {
      notice.isAccepted = false
      pointReport.pageReport('点击下单须知选项框_取消勾选')
    }
    else if (await agreements.reload()) {
      Object.assign(notice, { isHintShown: false, isSheetShown: notice.pending.length > 0 })
    }
    else if (agreements.error) {
      showError(agreements.error)
    }
  }

  async function confirmNext() {
    const [{ id }] = notice.pending
    await confirmOrderAgreement({ id })
    const rest = notice.pending.filter(agreement => agreement.id !== id)
    // The last one stays to be seen while the sheet leaves.
    if (rest.length > 0)
      notice.pending = rest
    else
      accept()
  }

  const reportRefusal = Debounce(() => pointReport.pageReport('未勾选下单须知_点击结算'), 3200)

  /** Points at the box when it isn't ticked. */
  function ensureAccepted(): boolean {
    if (!notice.isAccepted) {
      notice.isHintShown = true
      reportRefusal()
    }
    return notice.isAccepted
  }

  return notice
}

export type OrderNotice = ReturnType<typeof useOrderNotice>
