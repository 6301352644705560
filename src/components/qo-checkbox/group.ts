import type { InjectionKey } from 'vue'

/** What a group offers the boxes in it. With `notify`, as by default, it tells of the change. */
export interface CheckboxGroup {
  selectedValues: string[]
  setCheckboxChecked: (value: string, notify?: boolean) => void
  removeCheckbox: (value: string, notify?: boolean) => void
}

export const checkboxGroup = 'lCheckboxGroupCtx' as unknown as InjectionKey<CheckboxGroup>
