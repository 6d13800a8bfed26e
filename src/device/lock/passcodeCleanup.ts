import { tryRequest, HttpClient } from '@/app/cloud'
import { store, type RootState } from '@/app/store'
import { forgetUserSecrets } from '@/app/userSecret'
import { TovikSDKEmitter } from '@/platform/bridge'
import { log } from '@/platform/log'

import { savedPasscodes } from './savedPasscodes'

const logFailure = (error: unknown) => log.error(`kept passcodes: ${error}`)

/**
 * Locks with a saved passcode that were just removed from the store. An empty store doesn't count:
 * it only means that another house is loading.
 */
function removedLocks({ devStore: { sevmap: before } }: RootState, { devStore }: RootState) {
  const now = devStore.sevmap
  if (before === now) return []
  const lost = savedPasscodes.known().filter((key) => key in before && !(key in now))
  return lost.length && Object.keys(now).length ? lost : []
}

/**
 * Deletes the passcodes of removed locks, but only in the current house: after switching houses,
 * the locks of the other house are missing from the store but still exist.
 */
const forgetLocks = (lost: string[], house?: string) =>
  savedPasscodes.keepOnly((key, houseId) => houseId !== house || !lost.includes(key))

/**
 * Deletes passcodes of houses that the user no longer belongs to. Queries the user's houses from
 * the cloud, as this phone may have missed the event that the user was removed from a house.
 */
async function forgetLostHouses() {
  if (await savedPasscodes.isEmpty()) return
  const { uid = '' } = store.getState().userStore.userinfo
  const reply = await tryRequest(
    HttpClient.get<{ houses?: { houseId: string }[] }>('/iot/v7/user/house/info', {
      uid,
      pageSize: '100',
      pageNum: '1',
    }),
  )
  if (reply?.resultCode !== 0) return
  const his = new Set(reply.data?.houses?.map(({ houseId }) => houseId))
  await savedPasscodes.keepOnly((_, houseId) => his.has(houseId))
}

const linkedHouse = ({ appState, gwStore }: RootState) =>
  appState.mqttState && gwStore.houseInfo.houseId

/**
 * Starts to watch for saved secrets that have to be deleted: all of them on sign-out, and the
 * passcodes of a lock when the lock or its house is removed.
 */
export function startPasscodeCleanup() {
  const checkHouses = () => void forgetLostHouses().catch(logFailure)
  let before = store.getState()
  // Delete secrets left behind by a sign-out that happened before this listener was running.
  if (!before.userStore.isLoginedIn) void forgetUserSecrets().catch(logFailure)
  store.subscribe(() => {
    const now = store.getState()
    const lost = removedLocks(before, now)
    const isOver = before.userStore.isLoginedIn && !now.userStore.isLoginedIn
    const hasArrived = !!linkedHouse(now) && linkedHouse(now) !== linkedHouse(before)
    before = now
    if (isOver) void forgetUserSecrets().catch(logFailure)
    else if (lost.length) void forgetLocks(lost, now.gwStore.houseInfo.houseId).catch(logFailure)
    if (hasArrived) checkHouses()
  })
  TovikSDKEmitter.addListener('user_houseDeleted', checkHouses)
  TovikSDKEmitter.addListener('user_removedFromHouse', checkHouses)
}
