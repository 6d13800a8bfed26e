import { ifStillOnTop, NavigationService } from '@/app/navigation'
import { sevKey, store } from '@/app/store'
import { supportsCommands } from '@/app/store/record'

import { type Lock } from '../lock/askLock'
import { checkManager } from '../lock/openLock'

/**
 * Opens a page to manage who may open a door. Always use this function to open these pages: it
 * checks the manager's passcode every time, if the lock supports that.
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
