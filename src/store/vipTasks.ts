import type { LevelTask } from '@/domain/membership/membership'
import { defineStore } from 'pinia'
import { browseTaskCompleted, browseTaskStarts, getTaskList } from '@/api/membership'
import { useApp } from './app'

type TaskType = 'VIEW_PRODUCT' | 'VIEW_ARTICLE'

interface BrowseTask {
  /** The user has taken it up, until `time` in milliseconds. */
  status: boolean
  time: number
  /** What was looked at. */
  value: string[]
  limitNum: number
  completeNum: number
}

/** How long a look has to last, in milliseconds. */
const enough = 6000
const mostLooksADay = 10

const start = (): BrowseTask => ({ status: false, time: 0, value: [], limitNum: 0, completeNum: 0 })

const progressOf = ({ viewList, limitNum, completeNum }: LevelTask) =>
  ({ value: viewList?.map(String) ?? [], limitNum: limitNum ?? 0, completeNum: completeNum ?? 0 })

const isBrowseTask = (type: string): type is TaskType => type === 'VIEW_PRODUCT' || type === 'VIEW_ARTICLE'

const wouldCount = ({ status, time, value, limitNum, completeNum }: BrowseTask, key: string) => useApp().userInfo.isVipV2
  ? status && time > Date.now() && !value.includes(key) && value.length < mostLooksADay
  : completeNum < limitNum

/** The number of the look that is going on, and when it is enough. */
let look = 0
let end: ReturnType<typeof setTimeout>

/** What members look at for growth value. */
export const useVipTasks = defineStore('vipStore', {
  state: () => ({
    VIEW_PRODUCT: start(),
    VIEW_ARTICLE: start(),
    /** A look that counts is going on. */
    visible: false,
  }),

  persist: { vipStore: ['VIEW_PRODUCT', 'VIEW_ARTICLE'] },

  actions: {
    async getVipTask() {
      const { token, isLogin } = useApp()
      const tasks = isLogin ? await getTaskList() : []
      for (const task of useApp().token === token ? tasks : []) {
        if (isBrowseTask(task.levelTaskType))
          Object.assign(this[task.levelTaskType], progressOf(task))
      }
    },
    /** The user takes a task up for the rest of the day. */
    setTaskSwitch(task: LevelTask) {
      if (isBrowseTask(task.levelTaskType))
        this[task.levelTaskType] = { ...progressOf(task), status: true, time: new Date().setHours(24, 0, 0, 0) }
    },
    /** The user begins to look at a product or article, or leaves it (without `status`). What fails doesn't count. */
    async changeTask({ type, status, key = '' }: { type: TaskType, status: boolean, key?: number | string }) {
      const own = ++look
      const view = { id: key, type }
      clearTimeout(end)
      this.visible = false
      if (!status || !wouldCount(this[type], String(key)))
        return
      const hasBegun = await browseTaskStarts(view).then(() => true, () => false)
      if (!hasBegun || own !== look)
        return
      this.visible = true
      end = setTimeout(() => {
        this.visible = false
        browseTaskCompleted(view).then(() => {
          this[type].value.push(String(key))
          this[type].completeNum++
        }, () => {})
      }, enough)
    },
  },
})
