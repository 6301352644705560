import { defineStore } from 'pinia'

/** Colours and addresses of pictures, by section and name. */
export type Skin = Partial<Record<string, Record<string, string>>>

/** How the check-in game looks; the service sends it with the game, and the next visit begins with it. */
export const useCheckInSkin = defineStore('checkInSkin', {
  state: () => ({ skin: {} as Skin }),

  persist: { checkInSkin: 'skin' },

  actions: {
    applySkin(skin?: Skin | null) {
      this.skin = skin ?? {}
    },
  },
})
