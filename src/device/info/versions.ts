import { useCallback, useEffect, useState } from 'react'

import { askHouse, houseCmd, readFeatures } from '@/app/gateway/requests'

import { tellTimeout } from '../commands'

const partsOf = (version: string) => version.split('.').map(Number)

/** Whether software of three numbers came out after another. */
export function isNewer(newest: string, current: string): boolean {
  const [next, now] = [partsOf(newest), partsOf(current)]
  if (next.length !== 3 || now.length !== 3) return false
  const place = next.findIndex((number, index) => number !== now[index])
  return place >= 0 && next[place]! > now[place]!
}

const UNDER_WAY = -10046

/** The software of a gateway, and the newer one that it could have. */
export function useGatewayUpgrade(devId: string) {
  const [versions, setVersions] = useState({ current: '', newest: '' })
  const [isUpgrading, setUpgrading] = useState(false)

  useEffect(() => {
    let isShown = true
    const version = (attrId: string) => ({ endpoint: 0, featureId: '5', attrId })
    void readFeatures(devId, version('7'), version('9')).then((answers) => {
      const [current = '', newest = ''] = answers.map(({ attrValue }) => String(attrValue ?? ''))
      if (isShown) setVersions({ current, newest })
    })
    return () => {
      isShown = false
    }
  }, [devId])

  const upgrade = useCallback(async () => {
    const [{ status }] = await askHouse(houseCmd('11', devId))
    const isAccepted = status === 0 || status === UNDER_WAY
    setUpgrading(isAccepted)
    if (!isAccepted) tellTimeout()
  }, [devId])

  return {
    ...versions,
    canUpgrade: isNewer(versions.newest, versions.current),
    isUpgrading,
    upgrade,
  }
}
