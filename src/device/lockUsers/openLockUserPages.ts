import { ifStillOnTop, NavigationService } from '@/app/navigation'
import { sevKey, store } from '@/app/store'
import { supportsCommands } from '@/app/store/record'

import { type Lock } from '../lock/askLock'
import { checkManager } from '../lock/openLock'

/**
 * Opens the pages that manage who may open a door; use only this function for it. Locks that
 * support it first check the manager's passcode, every time.
 */
export async function openLockUserPages(
  route: 'LockUserManager' | 'LockTemporaryPass',
  lock: Lock,
) {
  const record = store.getState().devStore.sevmap[sevKey(lock.devId, lock.ep)]
  const ifOnTop = ifStillOnTop()
  if (!record || (supportsCommands('2')(record) && !(await checkManager(lock)))) return
  ifOnTop(() =>
    NavigationService.navigate(route, {
      deviceId: record.devId,
      epNum: Number(record.ep),
      svcId: record.svcId,
    }),
  )
}
