import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'

import { useLinkBack } from '@/app/gateway/useLinkBack'
import { loadAllMembers } from '@/house'
import { TovikSDKEmitter } from '@/platform/bridge'
import { useAnswer } from '@/ui'

import { type Lock } from '../lock/askLock'

import { sortKeys } from './keys'
import { keyNews, readKeys, type KeyNews } from './requests'

/** `look` is called with every news of the lock's keys, and without any when some may have been missed. */
export function useKeyNews({ devId, ep }: Lock, look: (news: KeyNews[]) => void) {
  useLinkBack(() => look([]))
  const hear = useEffectEvent(look)
  useEffect(() => {
    const news = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
      const all = keyNews({ devId, ep }, report)
      if (all.length) hear(all)
    })
    return news.remove
  }, [devId, ep])
}

/** The people of the house and the keys of the lock, read anew with every news of them. */
export function useLockUsers({ devId, ep }: Lock) {
  const navigation = useNavigation()
  const asked = useAnswer({ devId, ep }, async (lock) => {
    const [members, table] = await Promise.all([loadAllMembers(), readKeys(lock)])
    return members && table && { members, ...sortKeys(table, members) }
  })

  const { again } = asked
  useKeyNews({ devId, ep }, again)
  useEffect(() => navigation.addListener('focus', again), [again, navigation])

  return asked
}
