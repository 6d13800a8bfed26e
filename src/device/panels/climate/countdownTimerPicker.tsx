import { lan_str } from '@/i18n'
import { TimeSelectModal, type TimeSelectModalProps } from '@/ui'

interface CountdownTimerPickerProps extends Omit<TimeSelectModalProps, 'removal'> {
  /** Called when the user deletes the timer. */
  cancelClickFun?(): void
}

/** Picker for the time of day at which a device switches itself on or off. */
export const CountdownTimerPicker = ({ cancelClickFun, ...picker }: CountdownTimerPickerProps) => (
  <TimeSelectModal
    {...picker}
    removal={{ label: lan_str('device_delete_timing'), onPress: () => cancelClickFun?.() }}
  />
)
