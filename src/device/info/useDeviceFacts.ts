import { useEffect, useState } from 'react'

import { readFeatures } from '@/app/gateway/requests'

const asked = {
  icon: ['2', '6'],
  version: ['5', '6'],
  brand: ['5', '2'],
  maker: ['5', '1'],
  signal: ['3', '4'],
  protocol: ['3', '3'],
  model: ['2', '1'],
} as const

type Facts = Partial<Record<keyof typeof asked, unknown>>

/** What a device tells of itself only when it is asked; empty until it has answered. */
export function useDeviceFacts(devId: string): Facts {
  const [known, setKnown] = useState<{ devId: string; facts: Facts }>()
  useEffect(() => {
    let isShown = true
    const items = Object.values(asked).map(([featureId, attrId]) => ({
      endpoint: 0,
      featureId,
      attrId,
    }))
    void readFeatures(devId, ...items).then((answers) => {
      const names = Object.keys(asked)
      const told = answers.map(({ status, attrValue }, place) => [
        names[place],
        status === 0 ? attrValue : undefined,
      ])
      if (isShown) setKnown({ devId, facts: Object.fromEntries(told) })
    })
    return () => {
      isShown = false
    }
  }, [devId])
  return known?.devId === devId ? known.facts : {}
}

export const versionText = ({ version }: Facts) => (version ? `v${String(version)}` : '--')
