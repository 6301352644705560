interface Press { index: number, value?: string }
type Show<Rest extends unknown[]> = (text: string, done?: (press: Press) => void, ...rest: Rest) => void

/** Shows the buttons of a dialog in the other order, and tells of a press as if they stood as asked. */
const tradeButtons = <Rest extends unknown[]>(show: Show<Rest>): Show<Rest> => (text, done, ...rest) => {
  const { length } = rest[rest.length - 1] as string[]
  // The back key closes a dialog with -1, which has to stay the cancel that it is.
  const tell = (press: Press) => done?.({ ...press, index: press.index < 0 ? press.index : length - 1 - press.index })
  show(text, tell, ...rest.map(part => Array.isArray(part) ? [...part].reverse() : part) as Rest)
}

/**
 * Android puts the first button of its dialogs where iOS has the last one. The framework draws `uni.showModal`
 * with these dialogs; trading the buttons there has every caller's dialog confirm on the same side on all phones.
 */
export function tradeDialogButtons(dialogs: Pick<PlusNativeUI, 'confirm' | 'prompt'>) {
  dialogs.confirm = tradeButtons(dialogs.confirm.bind(dialogs))
  dialogs.prompt = tradeButtons(dialogs.prompt.bind(dialogs))
}
