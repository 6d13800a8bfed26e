/*
 * Connects the television keys to the code set stored in the remote's record. The ids from the
 * record are used to fetch the details of the code set, whose key list decides which optional keys
 * appear, and to send the code of a pressed key.
 */
import { useEffect } from 'react'

import { useService } from '@/app/store'
import { attribute } from '@/app/store/record'
import { wholeNumber } from '@/app/store/values'
import { TovikSDKManager } from '@/platform/bridge'
import { useQuery } from '@/ui'

import { type ControlViewProps } from '../panelProps'
import { PanelScroll } from '../panels/panelFrame'

import { TELEVISION, showNoLibrary } from './newRemote'
import { allKeys, optionalKeys, TelevisionKeys } from './televisionKeys'

/** Panel of a television remote whose infrared codes come from the code library. */
export function ZMCommonTVCtrlModal({ devId, epNum }: ControlViewProps) {
  const record = useService(devId, epNum)
  // The order must match the one in which `useNewTelevision` writes the attributes: 1 is did, 2
  // rid, 3 gid and 4 bid.
  const [did, rid, gid, bid] = [1, 2, 3, 4].map((id) => attribute(record, id)) as [
    string,
    string,
    string,
    string,
  ]
  useEffect(() => TovikSDKManager.importYaokanDeviceDid(did, devId), [did, devId])

  const codeSet = rid ? { rid, bid, gid } : undefined
  const { data: has = allKeys } = useQuery(codeSet, async () => {
    const { remoteDetail } = await TovikSDKManager.yaokan_getRemoteDetails(
      devId,
      TELEVISION,
      rid,
      did,
      wholeNumber(bid),
      wholeNumber(gid),
      true,
    )
    if (!remoteDetail) showNoLibrary()
    // Without details the result is undefined, so the default above applies and both optional keys
    // stay visible.
    return remoteDetail?.rcCmdAll && optionalKeys(remoteDetail.rcCmdAll)
  })

  return (
    <PanelScroll>
      <TelevisionKeys
        has={has}
        onPress={(key) =>
          TovikSDKManager.yaokan_matchRemoteControlCmd(devId, rid, TELEVISION, key, did)
        }
      />
    </PanelScroll>
  )
}
