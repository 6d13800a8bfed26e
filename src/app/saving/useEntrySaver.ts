import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'

import { UI } from '@/ui/overlays'
import { useBusy } from '@/ui/useBusy'

import { NO_ANSWER } from '../gateway/requests'
import { leaveWithoutPrompt, useLeaveGuard, useWhenOnTop } from '../navigation'

import { createEntrySaver, type ListAdapter } from './saveEntry'
import { useSameHouse } from './useSameHouse'

interface EditorOptions<Entry, Fields extends object> {
  /** Undefined until the device is loaded. */
  list: ListAdapter<Entry, Fields> | undefined
  /** The entry that is edited; undefined for a new one. */
  stored?: Entry
  isEdited: boolean
  /** Shows why the entry wasn't saved. */
  tell(status: number): void
  leave?(): void
}

/**
 * Shared behaviour of all editors of list entries: runs only one save at a time, merges the edits
 * with the gateway's current list, closes the page afterwards, and asks before unsaved edits are
 * dropped.
 */
export function useEntrySaver<Entry, Fields extends object>(options: EditorOptions<Entry, Fields>) {
  const { list, stored, isEdited, tell: showError } = options
  const navigation = useNavigation()
  const { leave = navigation.goBack } = options
  const [saveEntry] = useState(() =>
    createEntrySaver<Entry, Fields>(stored, (work) => UI.Loading.during(work)),
  )
  const [isSaving, run] = useBusy()
  const isSameHouse = useSameHouse()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(isEdited)

  /** `edits` may hold all fields of the editor, or only the changed ones. */
  const save = (edits: Partial<Fields>) =>
    run(async () => {
      const status = list && isSameHouse() ? await saveEntry(list, edits) : NO_ANSWER
      if (status === 0) whenOnTop(() => leaveWithoutPrompt(leave))
      else if (status !== undefined) showError(status)
    })

  return { save, isSaving }
}
