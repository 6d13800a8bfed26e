import { useCallback, useState } from 'react'

import { isDeepEqual } from './isDeepEqual'

/**
 * Draft of an editor: its values, a function to change some of them, and whether they differ from
 * those that were opened.
 */
export function useDraft<Draft extends object>(
  opened: Draft | (() => Draft),
  /** Unsaved edits that were made in another editor before. The draft starts with them. */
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
