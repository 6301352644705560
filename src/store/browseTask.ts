import { defineStore } from 'pinia'
import { browseTaskCompleted } from '@/api/membership'
import { isSameSite } from '@/domain/sites/siteList'

/** An activity asks the user to look at a number of products. */
export interface ActivityTask {
  userTaskId: number | string
  previewProductNum: number | string
  /** Seconds for each product. */
  duration?: number | string
  /** Only the products of this site count. */
  originSite?: string
  viewedProductIds?: (number | string)[]
}

export const useBrowseTask = defineStore('browseTask', {
  state: () => ({
    info: {} as Partial<Omit<ActivityTask, 'viewedProductIds'>>,
    browsed: [] as string[],
  }),

  getters: {
    hasTask: ({ info }) => Boolean(info.userTaskId),
    userTaskId: ({ info }) => info.userTaskId ?? '',
    previewProductNum: ({ info }) => Number(info.previewProductNum) || 0,
    browseDuration: ({ info }) => Number(info.duration) || 6,
    viewedCount(): number {
      return Math.min(this.previewProductNum, this.browsed.length)
    },
    isBrowsed: ({ browsed }) => (id: number | string) => browsed.includes(String(id)),
    canBrowse(): (id: number | string, site: string) => boolean {
      return (id, site) => this.hasTask
        && id !== ''
        && (!this.info.originSite || isSameSite(this.info.originSite, site))
        && !this.isBrowsed(id)
        && this.browsed.length < this.previewProductNum
    },
  },

  actions: {
    setTask({ viewedProductIds = [], ...info }: ActivityTask) {
      this.info = info
      this.browsed = viewedProductIds.map(String)
    },
    clearTask() {
      this.info = {}
      this.browsed = []
    },
    /** A product was looked at long enough. It counts at once, and no longer when the service doesn't take it. */
    async completeBrowse({ key, type }: { key: number | string, type: string }): Promise<boolean> {
      const id = String(key)
      if (!id || this.browsed.includes(id))
        return false
      const { info } = this
      this.browsed.push(id)
      try {
        await browseTaskCompleted({ id: key, type, userTaskId: info.userTaskId })
        return true
      }
      catch {
        // Another task may have begun meanwhile.
        if (this.info === info)
          this.browsed = this.browsed.filter(other => other !== id)
        return false
      }
    },
  },
})
