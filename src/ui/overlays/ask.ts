import { ZMDialog } from './dialog'
import { type DialogProps } from './dialogProps'

/** Tells the user something that he has to take note of; ends once he has. */
export const tell = (title: string, bodyText: string, options?: DialogProps) =>
  new Promise<void>((resolve) =>
    new ZMDialog({ title, bodyText, cancelLabelText: '', ...options, onClosed: resolve }).open(),
  )

/** Asks before something is done; true when the user agrees. The question goes once it is `settled`. */
export function confirm(
  question: Omit<DialogProps, 'confirmCallback' | 'onClosed'>,
  settled?: Promise<unknown>,
) {
  return new Promise<boolean>((resolve) => {
    const dialog = new ZMDialog({
      ...question,
      confirmCallback: () => resolve(true),
      onClosed: () => resolve(false),
    })
    dialog.open()
    void settled?.then(() => dialog.close())
  })
}
