import { useState } from 'react'

import { readAttributes } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { timeZoneOf, type TimeZoneEntry } from '@/app/utils/timeZones'
import { useQuery } from '@/ui'

/** Main gateway that this gateway is linked to. */
export interface Host {
  mainGwId: string
  /** Empty until the host was found in the local network. */
  mainGwIp: string
}

export const hostOf = (value: unknown): Host => {
  const [mainGwId = '', mainGwIp = '', ...more] = String(value ?? '').split('#')
  return more.length ? { mainGwId: '', mainGwIp: '' } : { mainGwId, mainGwIp }
}

const attributes = { zone: '9', ip: '24', channel: '1', host: '33', channel3: '3' }

type Facts = Partial<Record<keyof typeof attributes, string>>

async function readFacts({ devId, hasZigbee3 }: { devId: string; hasZigbee3: boolean }) {
  const names = (Object.keys(attributes) as (keyof Facts)[]).filter(
    (name) => name !== 'channel3' || hasZigbee3,
  )
  const items = names.map((name) => ({
    endpoint: 1,
    svcId: SvcType.svcGateway,
    attrId: attributes[name],
  }))
  const results = await readAttributes(devId, ...items)
  if (results.every(({ status }) => status < 0)) return undefined
  const entries = results.map(({ attrValue }, index) => [names[index], String(attrValue ?? '')])
  return Object.fromEntries(entries) as Facts
}

/**
 * Details that a gateway doesn't report and that have to be read, and a function to change its time
 * zone.
 */
export function useGatewayFacts(devId: string, hasZigbee3: boolean) {
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const { data: facts } = useQuery({ devId, hasZigbee3 }, readFacts)
  const [newZone, setNewZone] = useState<TimeZoneEntry>()

  const zone = newZone ?? timeZoneOf(facts?.zone)
  /** True if the gateway has a time zone, even one that the app doesn't know. */
  const hasZone = !!(newZone || facts?.zone)

  return {
    ip: facts?.ip || '--',
    channel: facts?.channel || '--',
    channel3: facts?.channel3 ?? '',
    host: hostOf(facts?.host),
    zoneName: hasZone ? (zone?.[language === 'cn' ? 'cn' : 'en'] ?? '--') : '',
    chooseZone: () =>
      NavigationService.navigate('Mine_GatewayZone', {
        devId,
        zone: zone?.en ?? (hasZone ? 'Asia/Beijing' : undefined),
        language: language.toUpperCase(),
        refresh: setNewZone,
      }),
  }
}
