import { useNavigation, type NavigationAction } from '@react-navigation/native'
import { useEffect } from 'react'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

let isPromptOff = false

/**
 * Leaves a page whose edits are saved or given up, or what was open of a house that is gone. None of the
 * pages that close by it asks, also not the one from which this one was opened.
 */
export function leaveWithoutPrompt(leave: () => void) {
  isPromptOff = true
  try {
    leave()
  } finally {
    isPromptOff = false
  }
}

/** Whether nothing is left to ask or to save. A reset is no wish of the user's: he was signed out. */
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

/** The open pages with unsaved edits. */
const edited = new Set<object>()

/** For what none of them outlives, such as another house: done at once, or when the user gives them up. */
export function confirmDiscardEdits(goOn: () => void) {
  if (edited.size) askToLeave(goOn)
  else goOn()
}

/** Has `endEdits` ask for a page's unsaved edits. Alone, it is for a page that saves as it is left. */
export function useUnsaved(isChanged: boolean) {
  useEffect(() => {
    if (!isChanged) return
    const page = {}
    edited.add(page)
    return () => void edited.delete(page)
  }, [isChanged])
}

/** Asks before a page with unsaved edits is left, whichever way that happens. */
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
      // A save that was under way may have closed the page: there is nothing left to ask.
      question?.close()
    }
  }, [isChanged, navigation])
}
