/*
 * Shows a device picker that works in two ways, depending on whether the route carries an `index`.
 * With one, the matching entry of `buttonKinds` filters the devices, and the chosen ones go on to
 * the naming page as a single tile. Without one, each chosen device gets an unnamed tile here and
 * the page then closes.
 */
import { useCallback, useState } from 'react'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store, type SvcRecord } from '@/app/store'
import { subRoomsOf } from '@/app/utils/floors'
import { createTile, showFailure } from '@/device'
import { DevicePicker } from '@/device/picker'
import { lan_str } from '@/i18n'
import { UI, useBusy } from '@/ui'

import { buttonKinds, isOfferedFor } from './buttonKinds'

/** Creates a tile for each device. Returns 'made' if all were created, otherwise the first error. */
async function createTiles(zoneId: string, services: SvcRecord[]) {
  // The requests run in parallel and a failure doesn't undo the others. If the second of three
  // fails, its outcome is returned although two tiles exist.
  const all = await Promise.all(services.map((service) => createTile(zoneId, [service], '')))
  return all.find((outcome) => outcome !== 'made') ?? 'made'
}

/**
 * Device picker for one tile that switches several devices, or for several tiles with one device
 * each.
 */
export function ChooseDevicesView({ route, navigation }: ScreenProps<'Home_AddTile'>) {
  const { index } = route.params
  // Compared with undefined because index 0 is a valid kind.
  const kind = index === undefined ? undefined : buttonKinds[index]
  const [zoneId, setZoneId] = useState(route.params.zoneId)
  const [, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const isOffered = useCallback(
    (record: SvcRecord, room = zoneId) => {
      const subRooms = subRoomsOf(store.getState().devStore.roomlist, room)
      return isOfferedFor(
        kind,
        record,
        room,
        subRooms.map((one) => one.zoneId),
      )
    },
    [kind, zoneId],
  )

  async function goOn(chosen: SvcRecord[]) {
    // Nothing is saved yet in this case; the naming page creates the tile, in the room selected
    // here.
    if (kind) return NavigationService.navigate('Home_AddTile_Result', { list: chosen, zoneId })
    const outcome = await UI.Loading.during(
      () => createTiles(zoneId, chosen),
      lan_str('home_space_save_ing'),
    )
    if (outcome === 'made') whenOnTop(navigation.goBack)
    else showFailure(outcome)
  }

  return (
    <DevicePicker
      type="task"
      isSelectable={isOffered}
      scope={{ roomId: route.params.zoneId, category: kind && [kind.category], svcs: kind?.svcs }}
      onRoom={setZoneId}
      confirmLabel={lan_str('smart_next_step')}
      least={kind ? 2 : 1}
      onConfirm={(chosen) => void run(() => goOn(chosen))}
    />
  )
}
