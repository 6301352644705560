import { onScopeDispose, shallowReactive } from 'vue'
import { useIsHere } from '@/composables/ui/isHere'

/** One question to the user. It has one answer; whatever comes later is dropped. */
export interface Opening<Request, Answer> {
  readonly request: Request
  readonly isOpen: boolean
  answer: (answer: Answer) => void
}

export interface Sheet<Request, Answer> {
  /** The latest; it stays after its answer, so that the sheet can leave with its content. */
  readonly opening?: Opening<Request, Answer>
  open: (request: Request) => Promise<Answer>
  dismiss: () => void
}

/** What a page asks through a sheet. A new opening, and leaving the page, answer the waiting one as `dismissed`. */
export function useSheet<Request, Answer>(dismissed: Answer): Sheet<Request, Answer> {
  const isHere = useIsHere()
  const sheet = shallowReactive({ opening: undefined as Opening<Request, Answer> | undefined, open, dismiss })

  function dismiss() {
    sheet.opening?.answer(dismissed)
  }

  function open(request: Request): Promise<Answer> {
    dismiss()
    return new Promise((resolve) => {
      if (!isHere())
        return resolve(dismissed)
      const opening = shallowReactive({
        request,
        isOpen: true,
        answer(answer: Answer) {
          opening.isOpen = false
          resolve(answer)
        },
      })
      sheet.opening = opening
    })
  }

  onScopeDispose(dismiss)
  return sheet
}
