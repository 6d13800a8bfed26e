/*
 * Leads the user through a fixed list of service keys, showing one service at a time. The current
 * key is the only position kept: the record, the page number and the device all derive from it. A
 * device stops being listed as new when the user edits it or goes past its last service.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { sevKey, useAppSelector, type SvcRecord } from '@/app/store'
import { deleteDevice, DeviceTools, blockedInDemoHome, OwnTile } from '@/device/settings'
import { lan_str } from '@/i18n'
import { Button, Page, shieldLastPress, Space, Text, Type, UI, useBusy } from '@/ui'

import { DeviceHead } from './deviceHead'
import { markSetUp } from './newcomers'
import { ServiceForm } from './serviceLook'
import { useMarkSetUp } from './useMarkSetUp'

const keyOf = ({ devId, ep }: SvcRecord) => sevKey(devId, ep)
/**
 * Takes the part before the first underscore, so "abc_1" gives "abc". This relies on device ids
 * that contain no underscore themselves.
 */
const deviceOf = (key: string) => key.slice(0, key.indexOf('_'))

/** Sets up the services of new devices one after the other, each with its name and room. */
export function TourView({ route }: ScreenProps<'ZMSetSvcInfo'>) {
  const { orderKeys, devId, epNum } = route.params
  // `setUpParamsOf` takes `devId` and `epNum` from the record that also gives the first key, so
  // the tour starts at the first service.
  const [key, setKey] = useState(sevKey(devId, epNum))
  // Undefined once the record has left the store. The page then shows a notice, and its buttons
  // still work because the key stays in `orderKeys`.
  const record = useAppSelector(({ devStore }) => devStore.sevmap[key])
  const [isDeleting, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const index = orderKeys.indexOf(key)
  // Also true for an empty list, where both sides are -1: the button then leads home.
  const isLast = index === orderKeys.length - 1
  const current = deviceOf(key)
  useMarkSetUp(current)

  function goBack() {
    // At the first service, index -1 gives undefined, so the toast appears instead.
    const before = orderKeys[index - 1]
    if (before) setKey(before)
    else UI.Toast(lan_str('smart_no_more'), 3000, true, 'center')
  }
  // With the keys a_1, a_2 and b_1, going on from a_1 marks nothing, as a_2 is still to come.
  // Going on from a_2 marks a, while b stays new.
  function goOn() {
    // After the last service of a device, mark the device as set up. The devices that follow stay
    // listed as new.
    if (!orderKeys.slice(index + 1).some((one) => deviceOf(one) === current)) markSetUp(current)
    if (isLast) return NavigationService.navigate('HomeView')
    shieldLastPress()
    setKey(orderKeys[index + 1]!)
  }

  // Deletes the whole device, not just the service on show. The id is taken from the record before
  // the dialog opens, so the deletion hits the device that the user confirmed.
  async function remove({ devId: id }: SvcRecord) {
    const isSure = await UI.confirm({
      title: lan_str('device_delete'),
      bodyText: lan_str('device_delete_hint'),
      cancelLabelText: lan_str('device_delete_no'),
      confirmLabelText: lan_str('device_delete_ok'),
    })
    if (!isSure || blockedInDemoHome()) return
    // If the deletion fails, the user stays on this page.
    if (await deleteDevice(id)) whenOnTop(() => NavigationService.navigate('Device_Main'))
  }

  // The `key` on `OwnTile` remounts it for each service, so no state carries over from the one
  // before.
  return (
    <Page
      title={`${index + 1}/${orderKeys.length}`}
      foot={
        <View style={styles.buttons}>
          <Button
            outlined
            label={lan_str('device_yk_hite_pre')}
            style={styles.button}
            onPress={goBack}
          />
          <Button
            label={lan_str(isLast ? 'home_partition_ok' : 'smart_next_step')}
            style={styles.button}
            onPress={goOn}
          />
        </View>
      }
    >
      {record?.devId ? (
        <>
          <DeviceHead
            devId={record.devId}
            epNum={Number(record.ep)}
            onSelect={(service) => setKey(keyOf(service))}
          />
          <ServiceForm record={record} />
          <DeviceTools
            record={record}
            onFound={(service) => orderKeys.includes(keyOf(service)) && setKey(keyOf(service))}
          />
          <OwnTile key={key} record={record} />
          <View style={styles.removal}>
            <Button
              danger
              label={lan_str('device_delete')}
              busy={isDeleting}
              onPress={() => void run(() => remove(record))}
            />
          </View>
        </>
      ) : (
        <Text style={styles.deletedText}>{lan_str('smart_device_delete')}</Text>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Space.m },
  button: { flex: 1 },
  removal: { padding: Space.l },
  deletedText: { ...Type.row, padding: Space.xxl, textAlign: 'center' },
})
