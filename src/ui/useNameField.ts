import { useEffect, useRef, useState } from 'react'

import { lan_str } from '@/i18n'

import { UI } from './overlays'
import { useOptimisticValue } from './useOptimisticValue'

/**
 * For a `TextField` in which a name is edited in place: saves the name when the field loses its
 * focus, and shows it at once. If the name is empty or rejected, the old one is shown again. With
 * `keepsRefused` a rejected name stays in the field, so that the user can correct it.
 */
export function useNameField(
  name: string,
  save: (name: string) => Promise<boolean>,
  keepsRefused = false,
) {
  const [typed, setTyped] = useState<string>()
  /** The rejected name, and the name at that time: once that changes, the new one is shown. */
  const [rejected, setRejected] = useState<{ text: string; name: string }>()
  const [shown, setOptimistic] = useOptimisticValue(name, async (wanted) => {
    const isSaved = await save(wanted)
    if (!isSaved && keepsRefused) setRejected({ text: wanted, name })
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
    setRejected(undefined)
    if (wanted === '') UI.Toast(lan_str('smart_not_no_name'), 3000, true, 'top')
    if (wanted && wanted !== shown) setOptimistic(wanted)
  }

  const leave = useRef(onBlur)
  useEffect(() => {
    leave.current = onBlur
  })
  // Saves on unmount as well, as `onBlur` isn't called when the page closes.
  useEffect(() => () => leave.current(), [])

  const corrected = rejected?.name === name ? rejected.text : undefined
  return { value: typed ?? corrected ?? shown, onChangeText, onBlur }
}
