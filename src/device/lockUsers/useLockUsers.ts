import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'

import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { loadAllMembers } from '@/house'
import { TovikSDKEmitter } from '@/platform/bridge'
import { useQuery } from '@/ui'

import { type Lock } from '../lock/askLock'

import { groupKeysByOwner } from './keys'
import { keyEvents, readKeys, type KeyEvent } from './requests'

/** `look` is called with every news of the lock's keys, and without any when some may have been missed. */
export function useKeyEvents({ devId, ep }: Lock, onChange: (news: KeyEvent[]) => void) {
  useOnReconnect(() => onChange([]))
  const hear = useEffectEvent(onChange)
  useEffect(() => {
    const news = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
      const all = keyEvents({ devId, ep }, report)
      if (all.length) hear(all)
    })
    return news.remove
  }, [devId, ep])
}

/**
 * Loads the members of the house and the keys of the lock. Refetches them on every key event and
 * when the page gets the focus.
 */
export function useLockUsers({ devId, ep }: Lock) {
  const navigation = useNavigation()
  const asked = useQuery({ devId, ep }, async (lock) => {
    const [members, table] = await Promise.all([loadAllMembers(), readKeys(lock)])
    return members && table && { members, ...groupKeysByOwner(table, members) }
  })

  const { refetch } = asked
  useKeyEvents({ devId, ep }, refetch)
  useEffect(() => navigation.addListener('focus', refetch), [refetch, navigation])

  return asked
}
