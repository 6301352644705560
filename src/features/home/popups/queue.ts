import type { PopupQueueEntry } from './order'
import { sleep } from '@/utils/sleep'

/** A pop-up as the queue sees it. Once it has opened, its owner tells the queue when it has `closed`. */
export interface Member {
  /** Whether it has a reason to show. A failure counts as no. */
  checkCondition: () => boolean | Promise<boolean>
  /** Tells whether it opened. */
  open: () => boolean | Promise<boolean>
}

interface Surroundings {
  loadLevels: () => Promise<PopupQueueEntry[][]>
  memberOf: (key: string) => Member | undefined
  isInFront: () => boolean
  onOpened: (key: string) => void
}

/** For the last one to fade, and for a page that it leads to to open. */
const pause = 300

/** Shows pop-ups one at a time: of each level the first that has a reason. */
export function createPopupQueue({ loadLevels, memberOf, isInFront, onOpened }: Surroundings) {
  let lastRun = 0
  let hasFailed = false
  let current: { key: string, isOfRun: boolean, close: () => void, over: Promise<void> } | undefined

  async function attempt<Answer>(ask: () => Answer | Promise<Answer>, otherwise: NonNullable<Answer>): Promise<NonNullable<Answer>> {
    try {
      return await ask() ?? otherwise
    }
    catch {
      hasFailed = true
      return otherwise
    }
  }

  async function present(key: string, isOfRun: boolean) {
    let close!: () => void
    const over = new Promise<void>(done => close = done).then(() => sleep(pause)).then(() => current = undefined)
    current = { key, isOfRun, close, over }
    if (await attempt(() => memberOf(key)?.open(), false))
      onOpened(key)
    else
      close()
    await over
  }

  /** Asks a member once the screen is free, and shows it if it is still wanted then. Resolves when it has gone, and tells whether it had its turn. */
  async function offer(key: string, isWanted: () => boolean, isOfRun = false): Promise<boolean> {
    // When another one opens during the question, the answer may be out of date by the time it closes.
    for (;;) {
      if (current) {
        await current.over
        continue
      }
      if (!isWanted() || !await attempt(() => memberOf(key)?.checkCondition(), false) || !isWanted())
        return false
      if (!current) {
        await present(key, isOfRun)
        return true
      }
    }
  }

  return {
    /** Begins at the lowest level, in place of any earlier run; unless that one is showing something, and then goes on. */
    async start() {
      if (current?.isOfRun)
        return
      hasFailed = false
      const run = ++lastRun
      const isWanted = () => run === lastRun && isInFront()
      for (const level of await attempt(loadLevels, [])) {
        for (const { uniqueKey } of level) {
          if (await offer(uniqueKey, isWanted, true))
            break
        }
      }
    },
    /** Whether something couldn't be asked since the last start. */
    hasFailed: () => hasFailed,
    /** Gives a pop-up that isn't part of the staff's order the next free moment while the page is in front. */
    offer: (key: string, isWanted = isInFront) => offer(key, isWanted),
    /** Tells whether it was this one that the queue had opened: some show on other pages too. */
    closed(key: string): boolean {
      if (current?.key !== key)
        return false
      current.close()
      return true
    },
  }
}
