import type { Tasks } from './useTasks'
import { onHide, onShow } from '@dcloudio/uni-app'
import { ref, watchEffect } from 'vue'
import { completeTask } from '@/api/membership'
import { isFinished, PUSH_TASK, pushTaskOf } from '@/domain/membership/tasks'
import { useNotice } from '@/store/notice'

/** Reports the task for notices as done once they are on: only while the page is shown, and once a visit. */
export function usePushTask({ list }: Tasks) {
  const notice = useNotice()
  const mayReport = ref(false)
  onShow(() => mayReport.value = true)
  onHide(() => mayReport.value = false)

  watchEffect(() => {
    const task = pushTaskOf(list.data ?? [])
    if (!mayReport.value || !notice.status || !task || task.hasReward || isFinished(task))
      return
    mayReport.value = false
    completeTask({ id: PUSH_TASK, type: PUSH_TASK }).then(list.reload, console.warn)
  })
}
