import { useCallback, useEffect, useRef } from 'react'

import { NO_ANSWER, writeAttributes } from '@/app/gateway/requests'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'

import { showFailure, showRequestFailed } from '../commands'
import { deleteRemote } from '../settings/removal'

import { saveRemote, type NewRemote } from './newRemote'

/**
 * Infrared code set of a television: `rid` is its id as the code library returns it, `gid` the id of
 * its group.
 */
interface Codes {
  rid: string | number
  gid: number
}

/**
 * Whether the remote has codes; undefined if it was deleted. Reads the store again, as the codes may
 * have been written although the reply was lost.
 */
function hasCodes({ devId, ep }: SvcRecord, did: string) {
  const record = store.getState().devStore.sevmap[sevKey(devId, ep)]
  return (
    record &&
    attribute(record, 1) === did &&
    [record.attrId2, record.attrId3, record.attrId4].every(isFilled)
  )
}

/**
 * Creates the remote of a television: first an empty remote, then its codes. A retry continues with
 * the same remote; if it still has no codes when the page closes, it is deleted.
 */
export function useNewTelevision({ deviceId, did = '', brandId, name }: NewRemote) {
  const saved = useRef<Awaited<ReturnType<typeof saveRemote>>>(undefined)
  const empty = useRef<SvcRecord>(undefined)
  const isSaving = useRef(false)
  const isLeft = useRef(false)

  const clearUp = useCallback(() => {
    const remote = isLeft.current && !isSaving.current && empty.current
    if (remote && hasCodes(remote, did) === false) void deleteRemote(remote)
  }, [did])
  useEffect(() => {
    isLeft.current = false
    return () => {
      isLeft.current = true
      clearUp()
    }
  }, [clearUp])

  async function make({ rid, gid }: Codes): Promise<boolean> {
    saved.current ??= await saveRemote({
      deviceId,
      did,
      codeLib: rid,
      bid: brandId,
      gid,
      svcId: SvcType.svcTVRemote,
      svcName: name,
    })
    if (!saved.current) return false
    empty.current ??= await saved.current.appears()
    if (!empty.current) {
      showRequestFailed()
      return false
    }
    const { ep: endpoint, svcId } = empty.current
    const ids = [did, String(rid), String(gid), brandId].map((attrValue, index) => ({
      endpoint,
      svcId,
      attrValue,
      attrId: String(index + 1),
    }))
    // Blasters accept one attribute per request.
    const answers = await Promise.all(ids.map((id) => writeAttributes(deviceId, id)))
    const worst = Math.min(...answers.map(([{ status }]) => status))
    const isDone = worst >= 0 || (worst === NO_ANSWER && !!hasCodes(empty.current, did))
    if (isDone) empty.current = undefined
    else showFailure(worst)
    return isDone
  }

  /** Returns true once the remote has its codes; shows errors itself. */
  return async (codes: Codes) => {
    isSaving.current = true
    const isMade = await make(codes)
    isSaving.current = false
    clearUp()
    return isMade
  }
}
