import { ZMDialog } from './dialog'
import { type DialogProps } from './dialogProps'

/** Dialog with only an OK button; resolves when it is closed. */
export const alert = (title: string, bodyText: string, options?: DialogProps) =>
  new Promise<void>((resolve) =>
    new ZMDialog({ title, bodyText, cancelLabelText: '', ...options, onClosed: resolve }).open(),
  )

/**
 * Confirmation dialog: resolves with true if the user agrees, and with false if the user cancels.
 * Resolves with undefined if the dialog is closed without an answer: for instance because the user
 * accepts a call, or once `closeWhen` resolves.
 */
export function confirm(
  question: Omit<DialogProps, 'cancelCallback' | 'confirmCallback' | 'onClosed'>,
  closeWhen?: Promise<unknown>,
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
    void closeWhen?.then(() => dialog.close())
  })
}
