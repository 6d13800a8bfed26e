import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'

import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { loadAllMembers } from '@/house'
import { TovikSDKEmitter } from '@/platform/bridge'
import { useQuery } from '@/ui'

import { type Lock } from '../lock/askLock'

import { groupKeysByOwner } from './keys'
import { keyEvents, readKeys, type KeyEvent } from './requests'

/**
 * Calls `onChange` with the events about the lock's keys, and with an empty list after a reconnect,
 * as events may have been missed.
 */
export function useKeyEvents({ devId, ep }: Lock, onChange: (events: KeyEvent[]) => void) {
  useOnReconnect(() => onChange([]))
  const notify = useEffectEvent(onChange)
  useEffect(() => {
    const events = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
      const keyChanges = keyEvents({ devId, ep }, report)
      if (keyChanges.length) notify(keyChanges)
    })
    return events.remove
  }, [devId, ep])
}

/**
 * Loads the members of the house and the keys of the lock. Refetches them on every key event and
 * when the page gets the focus.
 */
export function useLockUsers({ devId, ep }: Lock) {
  const navigation = useNavigation()
  const query = useQuery({ devId, ep }, async (lock) => {
    const [members, table] = await Promise.all([loadAllMembers(), readKeys(lock)])
    return members && table && { members, ...groupKeysByOwner(table, members) }
  })

  const { refetch } = query
  useKeyEvents({ devId, ep }, refetch)
  useEffect(() => navigation.addListener('focus', refetch), [refetch, navigation])

  return query
}
