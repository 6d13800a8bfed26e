import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { lan_str, type TextKey } from '@/i18n'
import { Button, Colors, Keypad, PasscodeDots, Space, Text, Type, useBusy } from '@/ui'

interface PasscodeFormProps {
  /** Returns the error to show, if any. */
  onPasscode(passcode: string): Promise<TextKey | undefined | void>
  /** Label of a separate confirm button; without it, the keypad has a confirm key. */
  confirmLabel?: string
}

/**
 * Form to type the passcode of a lock. The passcode is only in this component's state, so it is
 * discarded with the form.
 */
export function PasscodeForm({ onPasscode, confirmLabel }: PasscodeFormProps) {
  const [typed, setTyped] = useState('')
  const [error, setError] = useState<TextKey>()
  const [isBusy, run] = useBusy()

  const confirm = () =>
    run(async () => {
      setError(undefined)
      const wrong = await onPasscode(typed)
      setTyped('')
      if (wrong) setError(wrong)
    })

  return (
    <View style={styles.form}>
      <PasscodeDots count={typed.length} />
      {confirmLabel && (
        <Button
          label={confirmLabel}
          busy={isBusy}
          disabled={!typed}
          style={styles.button}
          onPress={confirm}
        />
      )}
      <View style={styles.line}>
        {isBusy && !confirmLabel && <ActivityIndicator color={Colors.green} />}
        {error && (
          <Text role="alert" style={styles.error}>
            {lan_str(error)}
          </Text>
        )}
      </View>
      <Keypad
        disabled={isBusy}
        onChange={setTyped}
        onConfirm={confirmLabel ? undefined : () => void confirm()}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { paddingBottom: Space.s },
  button: { marginHorizontal: Space.xl },
  line: {
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.l,
  },
  error: { ...Type.body, color: Colors.red, textAlign: 'center' },
})
