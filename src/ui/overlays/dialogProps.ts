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
  /** The empty text leaves the button out. */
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
  /** Stands in place of the title row. */
  header?: ReactNode
  /** Stands in place of the body text. */
  body?: ReactNode
  cancelLabel?: ReactNode
  confirmLabel?: ReactNode
  /** When there are any, the buttons are exactly these. */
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
  /** A tap closes the tip, then this runs. */
  onPress?(): void
}
