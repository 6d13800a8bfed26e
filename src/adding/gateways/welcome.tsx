import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { currentGatewayId } from '@/app/gateway/requests'
import { NavigationService, useWhenOnTop } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Colors, Page, Section, Space, Text, Type, UI, useBusy } from '@/ui'
import { sendInitialLayout } from '@/wallpanel'

import { openAdding } from '@/app/navigation/openAdding'
import { assignRoom } from '../rooms/place'
import { useRoomChoice } from '../rooms/roomChoice'
import { isSuggested } from '../rooms/suggestedRooms'

import { isPanel } from './gatewayStatus'

/**
 * Gateway model → endpoints that are assigned to the room of the gateway. For all other models,
 * only endpoint 1 is assigned.
 */
const endpoints: Partial<Record<string, number[]>> = {
  gwq47: [1, 2, 3],
  gwq48: [1, 2, 3, 4, 5],
  gwq49: [1, 2, 3, 4],
}

interface WelcomeProps {
  devId: string
  devType: string
  picture: ImageSourcePropType
  title: string
  children: ReactNode
}

/**
 * Success page for a gateway or wall panel in the current house. The user selects a room for the
 * device, and a wall panel gets its initial layout.
 */
export function Welcome({ devId, devType, picture, title, children }: WelcomeProps) {
  const [host] = useState(currentGatewayId)
  const { room, field } = useRoomChoice()
  const [isBusy, run] = useBusy()
  const [isGoingOn, setGoingOn] = useState(false)
  const whenOnTop = useWhenOnTop()
  const { top } = useSafeAreaInsets()

  // Room that was saved last, so that the same room isn't saved twice. The user may come back to
  // this page after adding more devices, and select another room.
  const lastSaved = useRef<{ zoneId?: string; hasFailed?: boolean }>(undefined)
  async function saveRoom() {
    if (lastSaved.current && (!room || room.zoneId === lastSaved.current.zoneId)) return
    lastSaved.current = { zoneId: room?.zoneId }
    // Don't save if the phone was switched to another house in the meantime.
    if (currentGatewayId() !== host) return
    const place = { devId, host, endpoints: endpoints[devType] ?? [1] }
    const zoneId = room && !isSuggested(room) ? room.zoneId : undefined
    const isLaidOut = await sendInitialLayout({ devId, devType, zoneId })
    const isPlaced = !room || (await assignRoom(room, place)) >= 0
    if (isPlaced && isLaidOut) return
    lastSaved.current = { zoneId: room?.zoneId, hasFailed: true }
    UI.Toast(lan_str('smart_set_failure'), 3000, true, 'bottom')
  }
  function leave(go: () => void, goesOn = false) {
    setGoingOn(goesOn)
    if (lastSaved.current?.hasFailed) lastSaved.current = undefined
    void run(() => saveRoom().then(() => whenOnTop(go)))
  }

  // Save on unmount as well: the user may leave with the system's back button.
  const latest = useRef(saveRoom)
  useEffect(() => {
    latest.current = saveRoom
  })
  useEffect(() => () => void latest.current(), [])

  const home = isPanel(devType) ? 'HomeView' : 'Device_Main'
  return (
    <Page
      contentStyle={[styles.content, { paddingTop: top + Space.xxl }]}
      foot={
        <>
          <Button
            label={lan_str('device_go_on_add')}
            busy={isBusy && isGoingOn}
            disabled={isBusy && !isGoingOn}
            onPress={() => leave(() => openAdding(), true)}
          />
          <Button
            outlined
            label={lan_str(isPanel(devType) ? 'vudavo_back_to' : 'device_return')}
            busy={isBusy && !isGoingOn}
            disabled={isBusy && isGoingOn}
            onPress={() => leave(() => NavigationService.navigate(home))}
          />
        </>
      }
    >
      <Image source={picture} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{children}</Text>
      <View style={styles.room}>
        <Section title={lan_str('vudavo_choose_room')}>{field}</Section>
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  picture: { alignSelf: 'center', width: 80, height: 80 },
  title: { ...Type.title, marginTop: Space.l, marginHorizontal: Space.xl, textAlign: 'center' },
  text: {
    ...Type.body,
    marginTop: Space.s,
    marginHorizontal: Space.xl,
    color: Colors.threeFsColor,
    lineHeight: 20,
    textAlign: 'center',
  },
  room: { marginTop: Space.xl },
})
