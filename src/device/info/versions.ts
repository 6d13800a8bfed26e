import { useState } from 'react'

import { sendToGateway, houseCmd, readFeatures } from '@/app/gateway/requests'
import { useQuery, useBusy } from '@/ui'

import { showRequestFailed } from '../commands'

const partsOf = (version: string) => version.split('.').map(Number)

/**
 * True if `newest` is higher than `current`. Only compares versions of three numbers, such as
 * "1.0.10"; false for any other format.
 */
export function isNewer(newest: string, current: string): boolean {
  const [next, now] = [partsOf(newest), partsOf(current)]
  if (next.length !== 3 || now.length !== 3) return false
  const difference = next.findIndex((number, index) => number !== now[index])
  return difference >= 0 && next[difference]! > now[difference]!
}

const ALREADY_UPGRADING = -10046

async function readVersions(devId: string) {
  const version = (attrId: string) => ({ endpoint: 0, featureId: '5', attrId })
  const results = await readFeatures(devId, version('7'), version('9'))
  const [current = '', newest = ''] = results.map(({ attrValue }) => String(attrValue ?? ''))
  return { current, newest }
}

/** Current and newest software version of a gateway, and a function to upgrade it. */
export function useGatewayUpgrade(devId: string) {
  const { data: versions = { current: '', newest: '' } } = useQuery(devId, readVersions)
  const [isBegun, setBegun] = useState(false)
  const [isAsking, run] = useBusy()

  const upgrade = () =>
    run(async () => {
      const [{ status }] = await sendToGateway(houseCmd('11', devId))
      const isAccepted = status === 0 || status === ALREADY_UPGRADING
      setBegun(isAccepted)
      if (!isAccepted) showRequestFailed()
    })

  return {
    ...versions,
    canUpgrade: isNewer(versions.newest, versions.current),
    isUpgrading: isBegun || isAsking,
    upgrade,
  }
}
