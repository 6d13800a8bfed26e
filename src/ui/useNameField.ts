import { useEffect, useRef, useState } from 'react'

import { lan_str } from '@/i18n'

import { UI } from './overlays'
import { useOptimisticValue } from './useOptimisticValue'

/**
 * For a `TextField` that holds the name of something and is written over right there: the new name is
 * saved once the field is left. Blanks alone are no name, and bring the old one back, as does a refusal
 * unless the field `keepsRefused` names to be edited.
 */
export function useNameField(
  name: string,
  save: (name: string) => Promise<boolean>,
  keepsRefused = false,
) {
  const [typed, setTyped] = useState<string>()
  const [shown, setOptimistic] = useOptimisticValue(name, async (wanted) => {
    const isSaved = await save(wanted)
    if (!isSaved && keepsRefused) setTyped((later) => later ?? wanted)
    return isSaved
  })
  const draft = useRef<string>(undefined)

  function onChangeText(text: string) {
    draft.current = text
    setTyped(text)
  }
  function onBlur() {
    const wanted = draft.current?.trim()
    draft.current = undefined
    setTyped(undefined)
    if (wanted === '') UI.Toast(lan_str('smart_not_no_name'), 3000, true, 'top')
    if (wanted && wanted !== shown) setOptimistic(wanted)
  }

  const leave = useRef(onBlur)
  useEffect(() => {
    leave.current = onBlur
  })
  // Saves on unmount too: when the page closes, the field doesn't report that it lost its focus.
  useEffect(() => () => leave.current(), [])

  return { value: typed ?? shown, onChangeText, onBlur }
}
