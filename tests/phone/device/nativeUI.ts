/*
 * Keeps messages and open dialogs in two lists instead of drawing them, so that a test can read
 * them and answer. Confirmations, prompts and action sheets all become the same kind of dialog,
 * which waits in the list until its button is pressed and then calls back into the engine.
 */
import type { Callback, Engine } from './engine'

export interface Dialog {
  title: string
  text: string
  buttons: string[]
  /** Presses the button with this text; a prompt is given `value`. */
  press: (button: string, value?: string) => void
}

/** What phones draw themselves, above all views: messages, dialogs and action sheets. */
export function createNativeUI(engine: Engine) {
  const toasts: string[] = []
  const dialogs: Dialog[] = []

  function ask(title: string, text: string, buttons: string[], done: Callback) {
    const dialog: Dialog = {
      title,
      text,
      buttons,
      press(button, value = '') {
        if (!buttons.includes(button))
          throw new Error(`The dialog "${title}" has no button "${button}", only ${buttons.join(', ')}.`)
        // It leaves the list before the client hears of it, so a dialog opened by the callback
        // isn't mixed up with this one.
        dialogs.splice(dialogs.indexOf(dialog), 1)
        engine.call(done, { index: buttons.indexOf(button), value })
      },
    }
    dialogs.push(dialog)
  }

  const nativeUI = {
    toast: (text: string) => void toasts.push(text),
    showWaiting(text: string) {
      if (text)
        toasts.push(text)
      return { close() {}, setTitle() {} }
    },
    confirm: (text: string, done: Callback, title: string, buttons: string[]) => ask(title, text, [...buttons], done),
    prompt: (text: string, done: Callback, title: string, _hint: string, buttons: string[]) => ask(title, text, [...buttons], done),
    // Cancel comes first and has index 0, so the first entry of the sheet answers with 1.
    actionSheet: ({ title, cancel, buttons }: { title: string, cancel: string, buttons: { title: string }[] }, done: Callback) =>
      ask(title, '', [cancel, ...buttons.map(button => button.title)], done),
  }
  return { nativeUI, toasts, dialogs }
}
