import type { InjectionKey } from 'vue'

/** How a picture tells the page that waits for it that it has loaded or failed. */
export const pictureSettled: InjectionKey<(picture: string) => void> = Symbol('pictureSettled')
