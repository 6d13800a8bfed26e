import { useCallback, useState } from 'react'

import { isSame } from './isSame'

/** What an editor holds, how to change parts of it, and whether it differs from what was opened. */
export function useDraft<Draft extends object>(opened: Draft | (() => Draft)) {
  const [first] = useState(opened)
  const [draft, setDraft] = useState(first)
  const edit = useCallback(
    (change: Partial<Draft>) => setDraft((last) => ({ ...last, ...change })),
    [],
  )
  return { draft, edit, opened: first, isEdited: !isSame(draft, first) }
}
