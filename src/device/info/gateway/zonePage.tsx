/*
 * Lets the user choose a time zone for a gateway and writes it to the device. A choice in the list
 * goes through `run`, which marks the page as busy, to `choose`, which sends it. On status 0 the
 * caller gets the entry and the page closes; after a failure it stays open for another try.
 */
import { useState } from 'react'

import { writeAttributes } from '@/app/gateway/requests'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { timeZones, type TimeZoneEntry } from '@/app/utils/timeZones'
import { lan_str } from '@/i18n'
import { Page, useBusy } from '@/ui'

import { showRequestFailed } from '../../commands'
import { TimeZoneList } from '../../timeZoneList'

export interface GatewayZoneParams {
  /** Gateway to change; defaults to the main gateway. */
  devId?: string
  /** Current time zone. */
  zone?: string
  /** Language code in capitals, such as "CN". */
  language: string
  refresh(zone: TimeZoneEntry): void
}

export function GatewayZonePage({ route, navigation }: ScreenProps<'Mine_GatewayZone'>) {
  const { mainGwId = '' } = useHouse()
  const { devId = mainGwId, zone, language, refresh } = route.params
  // Id of the entry last chosen. It isn't cleared after the request, so the list gets it just
  // while `isSaving` is true.
  const [saving, setSaving] = useState<string>()
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const zones = timeZones.map((entry) => ({
    id: entry.en,
    name: entry[language === 'CN' ? 'cn' : 'en'],
    entry,
  }))

  async function choose(entry: TimeZoneEntry) {
    setSaving(entry.en)
    // The time zone database has no Asia/Beijing, so that entry is sent as Asia/Shanghai.
    // `refresh` still gets the entry as it was chosen.
    const [{ status }] = await writeAttributes(devId, {
      endpoint: 1,
      svcId: SvcType.svcGateway,
      attrId: '9',
      attrValue: entry.en === 'Asia/Beijing' ? 'Asia/Shanghai' : entry.en,
    })
    if (status !== 0) return showRequestFailed()
    refresh(entry)
    whenOnTop(navigation.goBack)
  }

  return (
    <Page noScrollView title={lan_str('house_time_zone')}>
      <TimeZoneList
        zones={zones}
        current={zone}
        saving={isSaving ? saving : undefined}
        onChoose={({ entry }) => void run(() => choose(entry))}
      />
    </Page>
  )
}
