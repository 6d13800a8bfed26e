import { type ReactNode } from 'react'
import { type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

interface Labels {
  title?: string
  titleStyle?: StyleProp<TextStyle>
  bodyText?: string
  bodyTextStyle?: StyleProp<TextStyle>
  backdropColor?: string
}

interface Buttons {
  /**
   * An empty text removes the button. In `UI.Dialog` this works only if the button has neither a
   * callback nor a custom label.
   */
  cancelLabelText?: string
  cancelLabelTextStyle?: StyleProp<TextStyle>
  cancelCallback?(): void
  confirmLabelText?: string
  confirmLabelTextStyle?: StyleProp<TextStyle>
  confirmCallback?(): void
}

export interface DialogOperation {
  label?: ReactNode
  labelText?: string
  labelTextStyle?: StyleProp<TextStyle>
  /** "cancel" looks like a cancel button, anything else like a confirm button. */
  type?: string
  onPress?(item: DialogOperation, index: number): void
}

export interface DialogProps extends Labels, Buttons {
  /** Replaces the title. */
  header?: ReactNode
  /** Replaces the body text. */
  body?: ReactNode
  cancelLabel?: ReactNode
  confirmLabel?: ReactNode
  /** Custom buttons, instead of "cancel" and "confirm". */
  operations?: DialogOperation[]
  operationsLayout?: 'row' | 'column'
  onOpened?(): void
  onClosed?(): void
}

export interface TopDialogProps extends Labels, Buttons {
  containerStyle?: StyleProp<ViewStyle>
  cancelLabelStyle?: StyleProp<ViewStyle>
  confirmLabelStyle?: StyleProp<ViewStyle>
}

export interface TopTipProps extends Labels {
  containerStyle?: StyleProp<ViewStyle>
  /** Called when the user taps the tip, which also closes it. */
  onPress?(): void
}
