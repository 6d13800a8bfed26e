import { useEffect, useState, type ComponentPropsWithRef } from 'react'
import {
  Platform,
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextInputChangeEvent,
  type TextStyle,
} from 'react-native'

import { isRTL } from '@/i18n'

import { Colors } from './colors'

/**
 * In RTL all texts are aligned to the right, even Latin names, which would otherwise be aligned to
 * the left. On phones "left" means the start of the line, which is at the right in RTL.
 */
const base: TextStyle = {
  color: Colors.twoFsColor,
  ...(isRTL && { textAlign: Platform.OS === 'web' ? 'right' : 'left' }),
}

/** The app's text component: keeps its size when the phone's font size is increased. */
export const Text = ({ style, ...props }: ComponentPropsWithRef<typeof NativeText>) => (
  <NativeText
    allowFontScaling={false}
    lineBreakStrategyIOS="hangul-word"
    style={[base, style]}
    {...props}
  />
)

/**
 * Sets the text colour, as phones in dark mode would use white. Removes the outline, as browsers
 * would draw a black one around a focused field.
 */
const typed: TextStyle = {
  color: Colors.twoFsColor,
  borderColor: Colors.clear,
  outlineStyle: 'solid',
  outlineWidth: 0,
}
const focused: TextStyle = { borderColor: Colors.green }

/**
 * Text of the field while an input method composes a word, as for Chinese, or for any language on
 * Android. The letters are replaced once the word is complete. If the field showed another text
 * before that, such as one in capitals, letters would be lost or repeated. Browsers only: React
 * Native doesn't report it on phones.
 */
function useComposedText(value?: string) {
  // An object, as the next word may have the same text.
  const [composed, setComposed] = useState<{ text: string; isComplete: boolean }>()

  const [lastValue, setLastValue] = useState(value)
  if (value !== lastValue) {
    setLastValue(value)
    // If the page clears the field, browsers may drop the word without a `compositionend` event. A
    // value that was already empty doesn't count: on sheets, the new one arrives a render later.
    if (value === '') setComposed(undefined)
  }

  useEffect(() => {
    if (!composed) return
    const drop = () => setComposed((latest) => (latest === composed ? undefined : latest))
    // By then the page's text has arrived, on sheets too.
    if (composed.isComplete) queueMicrotask(drop)
    // Some versions of Firefox insert the completed word after `compositionend`, so wait for it. The
    // user may be composing the next word by then.
    const end = () => setTimeout(drop)
    window.addEventListener('compositionend', end)
    return () => window.removeEventListener('compositionend', end)
  }, [composed])

  function onChange({ nativeEvent }: TextInputChangeEvent) {
    const { text, isComposing } = nativeEvent as { text: string; isComposing?: boolean }
    // Also keeps what is typed right after the word, such as a space: on sheets, the page's text
    // arrives a render later. The field would first show the old one, with the caret at its end.
    if (isComposing || composed) setComposed({ text, isComplete: !isComposing })
  }
  return { composed: composed?.text, onChange }
}

/** Converts Arabic, Persian and full-width digits to 0–9. */
const withLatinDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹０-９]/g, (digit) => String(digit.charCodeAt(0) % 16))

export interface TextInputProps extends ComponentPropsWithRef<typeof NativeTextInput> {
  /** Removes leading spaces, so that a name can't consist of spaces only. */
  isName?: boolean
}

/**
 * Text input. On focus its border, if it has one, turns green. With a number keyboard, digits of all
 * scripts are read as 0–9.
 */
export function TextInput({
  isName,
  value,
  maxLength,
  selection,
  onChange,
  onChangeText,
  style,
  ...props
}: TextInputProps) {
  const [isFocused, setFocused] = useState(false)
  const { composed, onChange: compose } = useComposedText(value)
  // Raises the limit to the current length: the app itself creates names that are too long, and
  // phones wouldn't let the user shorten them.
  const limit = maxLength && Math.max(maxLength, value?.length ?? 0)
  // Keyboards such as "numeric" and "decimal-pad".
  const isNumber = props.inputMode === 'numeric' || /num|pad/.test(props.keyboardType ?? '')

  function type(input: string) {
    const text = isNumber ? withLatinDigits(input) : input
    // Browsers apply the limit only when a composed word is complete.
    onChangeText?.((isName ? text.trimStart() : text).slice(0, limit))
  }

  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={Colors.faintText}
      style={[typed, style, isFocused && focused]}
      {...props}
      value={composed ?? value}
      // A position in the page's text, not in the composed one.
      selection={composed === undefined ? selection : undefined}
      maxLength={limit}
      onChange={(event) => {
        compose(event)
        onChange?.(event)
      }}
      onChangeText={type}
      onFocus={(event) => {
        setFocused(true)
        props.onFocus?.(event)
      }}
      onBlur={(event) => {
        setFocused(false)
        props.onBlur?.(event)
      }}
    />
  )
}
