import { useCallback } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { DeviceList, DevicePicker, keyOf } from '@/device/picker'
import { lan_str } from '@/i18n'
import { Page, UI } from '@/ui'

import { returnPicked, type PickerParams } from './pick'

export interface AddDevicesParams extends PickerParams {
  /** "lms": small panel, "zuzezI": large panel. */
  type: 'lms' | 'zuzezI'
  services: SvcId[]
  /**
   * The panel's own device id, and the services that are offered only from the panel itself, not
   * from other devices.
   */
  own?: { devId: string; services: SvcId[] }
  /** Items that the panel already shows, as `<device id>_<endpoint>` or `<room id>_<tile id>`. */
  taken?: string[]
  /** Devices in the neighbouring slot, as `<device id>_<endpoint>`. They can't be selected again. */
  barred?: string[]
  hint?: string
}

const pickedOf = ({ devId, ep, svcId }: SvcRecord) => ({ devId, ep: Number(ep), svcId })

/** Picker for devices that fit into a slot of a panel. */
export function AddDevicesView({ route: { params } }: ScreenProps<'VudavO_AddDev'>) {
  const { editor, isSingle, type, services, own, taken, barred, most, hint } = params
  const isOffered = useCallback(
    ({ svcId, devId }: SvcRecord) =>
      services.includes(svcId) || (devId === own?.devId && !!own?.services.includes(svcId)),
    [own, services],
  )
  const list = {
    type,
    isSelectable: isOffered,
    alreadySelected: taken,
    disabledKeys: barred,
    hint,
    noneText: lan_str('zuzezi_adddevice_no'),
    scope: { svcs: [...services, ...(own?.services ?? [])] },
  }

  if (!isSingle) {
    return (
      <DevicePicker
        {...list}
        most={most}
        confirmLabel={lan_str('app_determine')}
        onConfirm={(chosen) => returnPicked(editor, chosen.map(pickedOf))}
      />
    )
  }
  return (
    <Page noScrollView>
      <DeviceList
        {...list}
        onPress={(record) => {
          if (!taken?.includes(keyOf(record))) return returnPicked(editor, [pickedOf(record)])
          UI.Toast(lan_str('lmx_screen_choose_sele'), 2000)
        }}
      />
    </Page>
  )
}
