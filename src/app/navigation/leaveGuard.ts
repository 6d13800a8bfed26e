import { useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'

import { lan_str } from '@/i18n'
import { UI } from '@/ui/overlays'

const askToLeave = (leave: () => void) =>
  new UI.Dialog({
    title: lan_str('smart_exit_editing'),
    bodyText: lan_str('smart_exit_editing_hint'),
    operations: [
      { type: 'cancel', labelText: lan_str('smart_give_up_saving'), onPress: leave },
      { labelText: lan_str('smart_continue_editing') },
    ],
  }).open()

/**
 * Asks before a page with unsaved edits is left, whichever way that happens. Gives a function to call
 * when the edits are saved: then the page may close without a question.
 */
export function useLeaveGuard(isChanged: boolean) {
  const navigation = useNavigation()
  const mayLeave = useRef(false)
  const release = useCallback(() => {
    mayLeave.current = true
  }, [])

  useEffect(() => {
    mayLeave.current = false
    if (!isChanged) return
    return navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data
      // A reset is no wish of the user's: he was signed out, or the house is gone.
      if (mayLeave.current || action.type === 'RESET') return
      event.preventDefault()
      askToLeave(() => {
        release()
        navigation.dispatch(action)
      })
    })
  }, [isChanged, navigation, release])

  return release
}
