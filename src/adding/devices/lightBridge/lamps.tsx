/*
 * Asks a light bridge for the ids of its lamps and shows each with the name, icon and rooms that
 * the phone has for it. The page first shows just the instructions and the button; pressing it
 * starts the query, which ends in an error, an empty state or a list.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { sendToDevice } from '@/app/gateway/requests'
import { type ScreenProps } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { parseList } from '@/app/store/values'
import { pictureOf } from '@/device'
import { RoomLine, useDevice } from '@/device/settings'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  EmptyState,
  ImageRegistry,
  LoadError,
  Page,
  Row,
  RowIcon,
  Section,
  Space,
  Text,
  Type,
  useQuery,
} from '@/ui'

/**
 * The id comes from the bridge, so the phone may have no record for it. The row then says that the
 * device is deleted instead of showing a name.
 */
function Lamp({ devId }: { devId: string }) {
  const { records, name, icon, rooms } = useDevice(devId)
  return (
    <Row>
      <RowIcon source={pictureOf(icon)} />
      <View style={styles.texts}>
        <Text style={styles.name}>{records.length ? name : lan_str('smart_device_delete')}</Text>
        <RoomLine rooms={rooms} style={styles.rooms} unsetColor={Colors.orangeText} />
      </View>
    </Row>
  )
}

/**
 * List of the lamps on a light bridge. Users add lamps to the bridge in the app of the bridge's
 * maker.
 */
export function BridgeLampsView({ route }: ScreenProps<'Device_Add_Device'>) {
  const { devId } = route.params
  // Lazy: the bridge is only queried once the user presses "Refresh".
  const [isWanted, setWanted] = useState(false)
  // Until the first refresh, the key is undefined, so the query gets no bridge to ask.
  const {
    data: lamps,
    hasFailed,
    refetch,
    setData,
  } = useQuery(isWanted ? devId : undefined, async (bridge) => {
    const svcId = SvcType.svcBridge
    const [answer] = await sendToDevice(bridge, { endpoint: 1, svcId, cmdId: '1', cmdValue: '' })
    // A status other than 0 gives undefined and not an empty list, as an empty list would be shown
    // as a bridge without lamps. Ids become text, so 12 turns into '12', as Lamp expects.
    return answer.status === 0 ? parseList<unknown>(answer.content).map(String) : undefined
  })

  // After the first press, isWanted no longer changes, so refetch is what asks the bridge again.
  // Clearing the data first removes the old list and makes the button busy until the new answer is
  // there.
  function refresh() {
    setWanted(true)
    setData()
    refetch()
  }

  return (
    <Page title={lan_str('device_add')}>
      <View style={styles.head}>
        <Image source={ImageRegistry.deviceIcon.icon_Hue} style={styles.picture} />
        <Text style={styles.title}>{lan_str('device_hue_light_add_1')}</Text>
        <Text style={styles.hint}>{lan_str('device_hue_light_add_2')}</Text>
        <Button
          label={lan_str('device_hue_refresh_list')}
          busy={isWanted && !lamps && !hasFailed}
          style={styles.button}
          onPress={refresh}
        />
      </View>
      {hasFailed && <LoadError isDevice onRetry={refresh} />}
      {lamps?.length === 0 && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_no_device')}
        />
      )}
      {!!lamps?.length && (
        <Section title={lan_str('house_added')}>
          {lamps.map((id) => (
            <Lamp key={id} devId={id} />
          ))}
        </Section>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: Space.m, padding: Space.l, backgroundColor: Colors.white },
  picture: { width: 75, height: 75 },
  title: { ...Type.row, textAlign: 'center' },
  hint: { ...Type.hint, color: Colors.threeFsColor, lineHeight: 18, textAlign: 'center' },
  button: { alignSelf: 'stretch' },
  texts: { flex: 1, gap: Space.xs, paddingVertical: Space.s },
  name: { ...Type.row },
  rooms: { ...Type.small, color: Colors.threeFsColor },
})
