import type { Entry, PickerItem } from '@/domain/search/filters'

/** What every picker is given. It is made anew for each opening, and tells of `change` and then `closed`. */
export interface PickerProps {
  site: string
  item: PickerItem
  selected: Entry[]
}
