import type { Load } from '@/composables/loading/load'
import { nextTick, watch } from 'vue'

/** The id of the place to which a centre scrolls for its tasks. */
export const TASKS_ID = 'growth-tasks'

let isRequested = false

/** The centre that is shown next opens at its tasks. */
export function requestTasks() {
  isRequested = true
}

export function onTasksRequest(member: Load<unknown>, tasks: Load<unknown>, scroll: () => void) {
  // Without the tasks the page would be too short to scroll there.
  watch([() => member.data, () => tasks.state], async () => {
    if (!isRequested || !member.data || tasks.state === 'loading')
      return
    isRequested = false
    await nextTick()
    scroll()
  })
}
