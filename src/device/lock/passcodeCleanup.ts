import { tryRequest, HttpClient } from '@/app/cloud'
import { store, type RootState } from '@/app/store'
import { forgetUserSecrets } from '@/app/userSecret'
import { TovikSDKEmitter } from '@/platform/bridge'
import { log } from '@/platform/log'

import { savedPasscodes } from './savedPasscodes'

const logFailure = (error: unknown) => log.error(`kept passcodes: ${error}`)

/** Locks that were in the house a moment ago; an emptied list only means that the house changes. */
function removedLocks({ devStore: { sevmap: before } }: RootState, { devStore }: RootState) {
  const now = devStore.sevmap
  if (before === now) return []
  const lost = savedPasscodes.known().filter((key) => key in before && !(key in now))
  return lost.length && Object.keys(now).length ? lost : []
}

/** After a change of houses the old one's locks are missing too, but not gone. */
const forgetLocks = (lost: string[], house?: string) =>
  savedPasscodes.keepOnly((key, houseId) => houseId !== house || !lost.includes(key))

/** The user may have left a house, or been taken out of it, while nobody told this phone. */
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

/** Kept passwords go with the user's session; those of locks also with the house, and with the lock. */
export function startPasscodeCleanup() {
  const checkHouses = () => void forgetLostHouses().catch(logFailure)
  let before = store.getState()
  // Whoever signed out before this was watching has left some behind.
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
