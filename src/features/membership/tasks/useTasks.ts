/*
 * Loads the member's tasks at each visit and handles the two taps on a task: `start` leads to
 * where it is done, `claim` collects its reward. Both report the tap first. The centre passes in
 * how to open a task and what to refresh after a reward, so this code serves different centres.
 */
import type { LevelTask } from '@/domain/membership/membership'
import { onShow } from '@dcloudio/uni-app'
import { completeTheTask, getTaskList } from '@/api/membership'
import { useLoad } from '@/composables/loading/load'
import { withRecheck } from '@/composables/loading/recheck'
import { getReportTaskType } from '@/domain/membership/tasks'
import { errorMessage } from '@/request/error'
import { pointReport } from '@/tracking/pointReport'
import { sleep } from '@/utils/sleep'

/**
 * With the default of 3 there are up to four requests, with a pause before each repeat. The error
 * of the last one is thrown.
 */
async function fetchTasks(retries = 3): Promise<LevelTask[]> {
  try {
    return await getTaskList()
  }
  catch (error) {
    if (!retries)
      throw error
    await sleep(1000)
    return fetchTasks(retries - 1)
  }
}

interface Centre {
  /** Leads to where the task is done. */
  open: (task: LevelTask) => unknown
  /** The member has grown. */
  rewarded: () => Promise<unknown>
}

export type Tasks = ReturnType<typeof useTasks>

/** The member's tasks, loaded at each visit. */
export function useTasks(centre: Centre) {
  // The wrapping arrow keeps `retries` at its default, whatever `useLoad` may pass to its
  // function.
  const list = useLoad(() => fetchTasks(), { immediate: false })
  onShow(list.reload)

  const named = ({ taskNo, id, name }: LevelTask) => ({ 任务id: taskNo || id || '', 任务名称: name || '' })

  function start(task: LevelTask) {
    pointReport.event('vip_task_go_complete_click', { ...named(task), 任务类型: getReportTaskType(task) })
    pointReport.event('vip_do_task_click')
    return centre.open(task)
  }

  async function claim(task: LevelTask) {
    pointReport.event('vip_task_reward_claim_click', { ...named(task), 任务类型: getReportTaskType(task) })
    // Asks the server afresh instead of reading `list`, which still shows the state before the
    // claim. A task that has left the list counts as claimed too.
    const findClaimed = async () => !(await getTaskList()).some(({ levelTaskType, hasReward }) => levelTaskType === task.levelTaskType && hasReward)
    try {
      await withRecheck(() => completeTheTask(task.levelTaskType), findClaimed, list.reload)
    }
    catch (error) {
      pointReport.event('vip_task_reward_claim_result', { ...named(task), 结果: 'fail', 失败错误码: errorMessage(error) })
      // Thrown on after the report, so that the caller learns of the failure and the refresh below
      // is skipped.
      throw error
    }
    pointReport.event('vip_task_reward_claim_result', { ...named(task), 结果: 'success', 失败错误码: '' })
    await Promise.all([list.reload(), centre.rewarded()])
  }

  return { list, start, claim }
}
