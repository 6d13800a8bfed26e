import { useNavigation, type NavigationAction } from '@react-navigation/native'
import { useEffect } from 'react'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

let isPromptOff = false

/**
 * Runs `leave`, which closes pages, without showing the "unsaved changes" prompt of these pages.
 * For edits that are already saved or discarded, and for pages of a house that the user no longer
 * belongs to.
 */
export function leaveWithoutPrompt(leave: () => void) {
  isPromptOff = true
  try {
    leave()
  } finally {
    isPromptOff = false
  }
}

/**
 * Whether a page closes without a prompt and without saving. Always true for a reset of the
 * navigation, as the session has ended then.
 */
export const skipsPrompt = ({ type }: NavigationAction) => isPromptOff || type === 'RESET'

function askToLeave(leave: () => void) {
  const question = new UI.Dialog({
    title: lan_str('smart_exit_editing'),
    bodyText: lan_str('smart_exit_editing_hint'),
    operations: [
      { type: 'cancel', labelText: lan_str('smart_give_up_saving'), onPress: leave },
      { labelText: lan_str('smart_continue_editing') },
    ],
  })
  question.open()
  return question
}

/** Open pages with unsaved edits. */
const edited = new Set<object>()

/**
 * Calls `goOn`, but first asks the user if open pages have unsaved edits. For navigation that
 * closes all pages, such as a switch of houses.
 */
export function confirmDiscardEdits(goOn: () => void) {
  if (edited.size) askToLeave(goOn)
  else goOn()
}

/**
 * Registers this page's unsaved edits, so that `confirmDiscardEdits` asks about them. Pages that
 * save when they close only need this hook; others use `useLeaveGuard`.
 */
export function useUnsaved(isChanged: boolean) {
  useEffect(() => {
    if (!isChanged) return
    const page = {}
    edited.add(page)
    return () => void edited.delete(page)
  }, [isChanged])
}

/** Asks the user before a page with unsaved edits is closed, however it is closed. */
export function useLeaveGuard(isChanged: boolean) {
  const navigation = useNavigation()
  useUnsaved(isChanged)

  useEffect(() => {
    if (!isChanged) return
    let question: ReturnType<typeof askToLeave> | undefined
    const stop = navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data
      if (skipsPrompt(action)) return
      event.preventDefault()
      question = askToLeave(() => leaveWithoutPrompt(() => navigation.dispatch(action)))
    })
    return () => {
      stop()
      // Closes a prompt that is still open: a save that was in progress may have closed the page.
      question?.close()
    }
  }, [isChanged, navigation])
}
