import { lan_str } from '@/i18n'
import { TimeSelectModal, type TimeSelectModalProps } from '@/ui'

interface CountdownTimerPickerProps extends Omit<TimeSelectModalProps, 'removal'> {
  /** The user wants no timer any more. */
  cancelClickFun?(): void
}

/** Asks at what time of day a device switches itself. */
export const CountdownTimerPicker = ({ cancelClickFun, ...picker }: CountdownTimerPickerProps) => (
  <TimeSelectModal
    {...picker}
    removal={{ label: lan_str('device_delete_timing'), onPress: () => cancelClickFun?.() }}
  />
)
