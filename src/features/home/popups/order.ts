import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

/** A pop-up as the staff put it into the queue. Its names are for the reports alone. */
export interface PopupQueueEntry {
  uniqueKey: string
  levelId: number | string
  sort?: number | string
  status?: unknown
  type?: string
  id?: number | string
  name?: string
  title?: string
}

function entryIn(value: unknown): PopupQueueEntry[] {
  const entry = parseJson(value)
  if (isRecord(entry))
    return entry.status ? [entry as unknown as PopupQueueEntry] : []
  console.warn(`解析弹窗数据失败: ${value}`)
  return []
}

const levelOf = ({ levelId }: PopupQueueEntry) => Number(levelId) || 0
const placeOf = ({ sort }: PopupQueueEntry) => Number(sort) || 0

/** The pop-ups that are switched on, level by level and in their order. */
export function levelsOf(records: Record<string, unknown>[]): PopupQueueEntry[][] {
  const entries = records
    .flatMap(record => Object.entries(record))
    .flatMap(([field, value]) => field.startsWith('popup') ? entryIn(value) : [])
    .sort((one, other) => levelOf(one) - levelOf(other) || placeOf(one) - placeOf(other))
  return [...new Set(entries.map(levelOf))].map(level => entries.filter(entry => levelOf(entry) === level))
}

const typeNames: Partial<Record<string, string>> = {
  customPopUpWindow: '自定义弹窗',
  birthdayPopupRef: '生日弹窗',
  rankingActivityPopupRef: '冲榜活动弹窗',
  anniversaryPopupRef: '周年庆弹窗',
  privacyDialogRef: '隐私政策弹窗',
  noticeAuthDialogRef: '消息通知弹窗',
}

type Names = Partial<Pick<PopupQueueEntry, 'type' | 'id' | 'name' | 'title'>>

/** What reports tell of a pop-up. The staff's notice has names of its own. */
export function getPopupInfo(key: string, entry: Names = {}, noticeConfig: Names & { tokenStr?: string } = {}) {
  const notice = key === 'customPopUpWindow' ? noticeConfig : {}
  const type = entry.type || notice.type || typeNames[key] || '弹窗'
  return {
    弹窗类型: type,
    弹窗ID: String(notice.id || entry.id || key),
    弹窗名称: entry.name || entry.title || notice.name || notice.title || notice.tokenStr || type,
  }
}
