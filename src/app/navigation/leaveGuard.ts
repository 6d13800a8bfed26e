import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

let isSettled = false

/**
 * Leaves a page whose edits are saved or given up. None of the pages that close by it asks, also not the
 * one from which this one was opened.
 */
export function leaveFreely(leave: () => void) {
  isSettled = true
  try {
    leave()
  } finally {
    isSettled = false
  }
}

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

/** Asks before a page with unsaved edits is left, whichever way that happens. */
export function useLeaveGuard(isChanged: boolean) {
  const navigation = useNavigation()

  useEffect(() => {
    if (!isChanged) return
    let question: ReturnType<typeof askToLeave> | undefined
    const stop = navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data
      // A reset is no wish of the user's: he was signed out, or the house is gone.
      if (isSettled || action.type === 'RESET') return
      event.preventDefault()
      question = askToLeave(() => leaveFreely(() => navigation.dispatch(action)))
    })
    return () => {
      stop()
      // A save that was under way may have closed the page: there is nothing left to ask.
      question?.close()
    }
  }, [isChanged, navigation])
}
