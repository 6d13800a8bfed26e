import { ZMDialog } from './dialog'
import { type DialogProps } from './dialogProps'

/** Dialog with only an OK button; resolves when it is closed. */
export const alert = (title: string, bodyText: string, options?: DialogProps) =>
  new Promise<void>((resolve) =>
    new ZMDialog({ title, bodyText, cancelLabelText: '', ...options, onClosed: resolve }).open(),
  )

/**
 * Asks before something is done: true when the user agrees, false when he cancels. Undefined when the question
 * was closed without an answer, as when he accepts a call, or once it is `settled`.
 */
export function confirm(
  question: Omit<DialogProps, 'cancelCallback' | 'confirmCallback' | 'onClosed'>,
  settled?: Promise<unknown>,
) {
  return new Promise<boolean | undefined>((resolve) => {
    const hasCancel = question.cancelLabelText !== ''
    const dialog = new ZMDialog({
      ...question,
      cancelCallback: hasCancel ? () => resolve(false) : undefined,
      confirmCallback: () => resolve(true),
      onClosed: () => resolve(undefined),
    })
    dialog.open()
    void settled?.then(() => dialog.close())
  })
}
