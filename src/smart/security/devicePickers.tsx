import { useCallback, useState } from 'react'
import { shallowEqual } from 'react-redux'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useAppSelector, type SvcRecord } from '@/app/store'
import { DeviceList, keyOf } from '@/device/picker'
import { lan_str } from '@/i18n'
import { HeaderButton, Page } from '@/ui'

import { armingTable } from '../conditions/conditions'

const SECURITY = 8
const DISARM = 2

/** Picker for the sensors of a security mode, any number at once. */
export function SensorPickerView({ route: { params } }: ScreenProps<'Security_DeviceChoose'>) {
  const { securityType, securityList } = params
  const [ticked, setChosen] = useState<SvcRecord[]>([])
  // Drops sensors that were removed from the house meanwhile.
  const chosen = useAppSelector(
    ({ devStore }) => ticked.filter((one) => devStore.sevmap[keyOf(one)]),
    shallowEqual,
  )
  const isOffered = useCallback(
    ({ category, attrId2, devId }: SvcRecord) =>
      Number(category) === SECURITY &&
      attrId2 !== undefined &&
      !securityList.some((one) => one.devId === devId),
    [securityList],
  )

  const toggle = (record: SvcRecord) =>
    setChosen((before) => {
      const others = before.filter((one) => keyOf(one) !== keyOf(record))
      return others.length < before.length ? others : [...before, record]
    })
  const confirm = () =>
    NavigationService.navigate('Security_Set', {
      chooseSecuritySevs: chosen.map(({ devId, ep, svcId }) => ({
        devId,
        ep: Number(ep),
        svcId,
        cmdId: '1',
        cmdValue: securityType === DISARM ? '0' : '1',
      })),
    })

  return (
    <Page
      noScrollView
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!chosen.length}
          onPress={confirm}
        />
      }
    >
      <DeviceList
        type="guard"
        isSelectable={isOffered}
        chosen={chosen.map(keyOf)}
        onPress={toggle}
      />
    </Page>
  )
}

/** Picker for a device that switches the security mode automatically. */
export function ArmingDevicesView({ route: { params } }: ScreenProps<'Security_DeviceTrriger'>) {
  const { trrigerList } = params
  const isOffered = useCallback(
    ({ svcId, devId }: SvcRecord) =>
      svcId in armingTable && !trrigerList.some((one) => one.devId === devId),
    [trrigerList],
  )
  return (
    <Page noScrollView>
      <DeviceList
        type="guard"
        isSelectable={isOffered}
        onPress={({ devId, ep, svcId }) =>
          NavigationService.navigate('Security_DeviceTrrigetSet', {
            editor: 'Security_Set',
            devId,
            ep,
            svcId,
          })
        }
      />
    </Page>
  )
}
