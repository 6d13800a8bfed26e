import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'

import { useLinkBack } from '@/app/gateway/useLinkBack'
import { loadAllMembers } from '@/house'
import { TovikSDKEmitter } from '@/platform/bridge'
import { useAnswer } from '@/ui'

import { type Lock } from '../lock/askLock'

import { sortKeys } from './keys'
import { keyNews, readKeys } from './requests'

/** The people of the house and the keys of the lock, read anew with every news of them. */
export function useLockUsers({ devId, ep }: Lock) {
  const navigation = useNavigation()
  const asked = useAnswer({ devId, ep }, async (lock) => {
    const [members, table] = await Promise.all([loadAllMembers(), readKeys(lock)])
    return members && table && { members, ...sortKeys(table, members) }
  })

  const { again } = asked
  useLinkBack(again)
  useEffect(() => {
    const news = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
      if (keyNews({ devId, ep }, report).length) again()
    })
    const stop = navigation.addListener('focus', again)
    return () => {
      news.remove()
      stop()
    }
  }, [again, devId, ep, navigation])

  return asked
}
