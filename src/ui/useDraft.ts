import { useCallback, useState } from 'react'

import { isDeepEqual } from './isDeepEqual'

/** What an editor holds, how to change parts of it, and whether it differs from what was opened. */
export function useDraft<Draft extends object>(
  opened: Draft | (() => Draft),
  /** What was edited elsewhere before. */
  edits?: () => Partial<Draft> | undefined,
) {
  const [first] = useState(opened)
  const [start] = useState(() => ({ ...first, ...edits?.() }))
  const [draft, setDraft] = useState(start)
  const edit = useCallback(
    (change: Partial<Draft> | ((last: Draft) => Partial<Draft>)) =>
      setDraft((last) => ({ ...last, ...(typeof change === 'function' ? change(last) : change) })),
    [],
  )
  return {
    draft,
    edit,
    opened: first,
    isEdited: !isDeepEqual(draft, first),
    isEditedHere: !isDeepEqual(draft, start),
  }
}
