/*
 * Shows a titled sheet around any inputs, with a button at each end of its header. The owner opens
 * the sheet through `ref`, and this component closes it through the same ref. A confirm first
 * passes through `useFlushedConfirm`, then through `onConfirm`, whose result decides whether the
 * sheet closes. Cancel, escape and the removal button all close it without calling `onConfirm`.
 */
import { type ReactNode, type RefObject } from 'react'
import { StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { HeaderButton } from '../headerButton'
import { ImageRegistry } from '../pictures'
import { Pressable } from '../pressable'
import { SheetHeader, TitledModalBox, type ModalControl } from '../sheets'
import { Text } from '../text'

import { useFlushedConfirm } from './flushedConfirm'

export interface PickerSheetProps {
  /**
   * Shared with the owner: the sheet is opened from outside with `ref.current.open()`, and `close`
   * below uses the same object.
   */
  ref: RefObject<ModalControl | null>
  title: string
  /** Called when the user confirms; return false to keep the sheet open. */
  onConfirm(): boolean | void
  /**
   * `cancelable` and `needScroll` aren't read here. They reach `TitledModalBox` through `rest`.
   */
  cancelable?: boolean
  needScroll?: boolean
  /** Button that removes the current setting, in place of the cancel button. */
  removal?: { label: string; onPress(): void }
  children: ReactNode
}

/** Sheet with wheels or other inputs, and buttons to confirm and cancel. */
export function PickerSheet({
  ref,
  title,
  onConfirm,
  removal,
  children,
  ...rest
}: PickerSheetProps) {
  // Reads the ref at the time of the press, so it does nothing while no sheet is mounted.
  const close = () => ref.current?.close()
  // A wheel reports its row only after it has been idle for a moment, and until then keeps it in
  // `pendingInputs` of the same module. Without the hook, a confirm during a turn would use the
  // row from before the turn.
  const confirm = useFlushedConfirm(() => {
    // Only a literal `false` keeps the sheet open. Handlers that return nothing give `undefined`,
    // which closes it.
    if (onConfirm() !== false) close()
  })
  const { smart_modal_cancel_icon, smart_modal_select_icon } = ImageRegistry.smart
  // With `removal` there is no cancel button, but `onEscape` still closes the sheet without a
  // change.
  const start = removal ? (
    <Pressable
      role="button"
      style={styles.removal}
      hitSlop={8}
      onPress={() => {
        // Closes before the handler runs, so a dialog or a page that the handler opens doesn't
        // compete with this sheet.
        close()
        removal.onPress()
      }}
    >
      <Text style={styles.removalText} numberOfLines={2}>
        {removal.label}
      </Text>
    </Pressable>
  ) : (
    <HeaderButton label={lan_str('app_cancel')} picture={smart_modal_cancel_icon} onPress={close} />
  )
  return (
    <TitledModalBox
      {...rest}
      ref={ref}
      titleStr={title}
      onEscape={close}
      titleElement={
        <SheetHeader
          title={title}
          start={start}
          end={
            <HeaderButton
              label={lan_str('app_determine')}
              picture={smart_modal_select_icon}
              onPress={confirm}
            />
          }
        />
      }
    >
      {children}
    </TitledModalBox>
  )
}

/**
 * The radius of 15 is half of `minHeight`, so a label of one line gets fully round ends. A label
 * of two lines may grow taller; its width is at most 112 - 2 * 10 = 92.
 */
const styles = StyleSheet.create({
  removal: {
    marginStart: 12,
    minHeight: 30,
    maxWidth: 112,
    justifyContent: 'center',
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 15,
    backgroundColor: '#FDE9E9',
  },
  removalText: { color: Colors.red, fontSize: 13, textAlign: 'center' },
})
