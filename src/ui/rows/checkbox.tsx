import { Picture } from '../picture'
import { PictureButton } from '../pictureButton'
import { ImageRegistry } from '../pictures'

const { common } = ImageRegistry
const pictureOf = (value: boolean) =>
  value ? common.icon_checkbox_selected : common.icon_checkbox_default

interface CheckboxProps {
  value: boolean
  onValueChange(value: boolean): void
  label: string
  size?: number
  disabled?: boolean
}

/** Checkbox that the user presses directly. For a row that is pressed as a whole, use `RowCheck`. */
export const Checkbox = ({ value, onValueChange, size = 18, ...props }: CheckboxProps) => (
  <PictureButton
    {...props}
    role="checkbox"
    aria-checked={value}
    picture={pictureOf(value)}
    size={size}
    onPress={() => onValueChange(!value)}
  />
)

/**
 * Picture of a checkbox, which can't be pressed itself: for a row or another view that is pressed
 * as a whole.
 */
export const CheckMark = ({ value, size = 22 }: { value: boolean; size?: number }) => (
  <Picture source={pictureOf(value)} style={{ width: size, height: size }} />
)
