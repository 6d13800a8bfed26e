import { Image, Pressable, StyleSheet, View } from 'react-native'

import { SvcType } from '@/app/store/svcType'
import { wholeNumber } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Text, useDoubleTapGuard } from '@/ui'
import { clamp, Slider } from '@/ui/sliders'

import { type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../panelProps'
import { PanelFrame } from '../panelFrame'
import { BusyRing } from '../powerButton'
import { usePanel } from '../usePanel'

import { useTravel, type Direction } from './useTravel'

const { deviceIcon } = ImageRegistry

/**
 * Time (ms) after which a moving curtain counts as stopped, as many curtains never report that they
 * have arrived.
 */
const TRAVEL_TIMEOUT = 90_000
/**
 * Shorter timeout (ms) for opening a curtain that is already fully open, or closing one that is
 * already closed. The curtain doesn't move then, but a delayed report of its position may still
 * arrive.
 */
const AT_END_TIMEOUT = 3_000

const directions = {
  close: { end: 0, text: 'smart_shut_down', icon: () => deviceIcon.icon_curtain_close },
  open: { end: 100, text: 'smart_pull_open', icon: () => deviceIcon.icon_curtain_open },
} as const

interface TravelButtonProps {
  direction: Direction
  isRunning: boolean
  onPress(): void
}

/** Button that moves the curtain in one direction. While the curtain moves, the button stops it. */
const TravelButton = ({ direction, isRunning, onPress }: TravelButtonProps) => {
  const text = lan_str(isRunning ? 'smart_stop' : directions[direction].text)
  return (
    <Pressable
      role="button"
      aria-label={text}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <View style={styles.disc}>
        <Image source={deviceIcon.icon_curtain_btn_bg} style={styles.background} />
        {isRunning && <BusyRing size={120} />}
        <Image
          source={isRunning ? deviceIcon.icon_curtain_pause : directions[direction].icon()}
          style={styles.icon}
        />
      </View>
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  )
}

/** Panel for curtains and blinds. Those that report their position also have a slider for it. */
export function CurtainControlView(props: ControlViewProps) {
  const { record, reported, set } = usePanel(props, { vibrates: true })
  const hasPosition = record?.svcId !== SvcType.svcCurtainController
  const [target, position] = [record, reported].map((one) =>
    clamp(wholeNumber(one?.attrId2), 0, 100),
  ) as [number, number]

  // `undefined` drops the optimistic target position, as it no longer applies after an open, close
  // or stop command.
  const go = (command: PanelCommand) => set({ attrId2: undefined }, command)
  const isAtEnd = (direction: Direction) => hasPosition && position === directions[direction].end
  const travel = useTravel(
    reported,
    go,
    (direction) => (isAtEnd(direction) ? AT_END_TIMEOUT : TRAVEL_TIMEOUT),
    (direction, now, before) => isAtEnd(direction) && now.attrId2 !== before.attrId2,
  )

  const isRepeatedTap = useDoubleTapGuard()

  function sendTo(next: number) {
    travel.clear()
    void set({ attrId2: String(next) }, { cmdId: '4', cmdValue: String(next) })
  }

  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <View style={styles.buttons}>
          {(['close', 'open'] as const).map((direction) => (
            <TravelButton
              key={direction}
              direction={direction}
              isRunning={travel.direction === direction}
              onPress={() =>
                isRepeatedTap(direction) ||
                void travel.go(travel.direction === direction ? 'stop' : direction)
              }
            />
          ))}
        </View>
        {hasPosition && (
          <View style={styles.position}>
            <Text style={styles.end}>0%</Text>
            <View style={styles.slider}>
              <Slider
                label={lan_str('smart_adjust')}
                value={target}
                showsValue={false}
                thumb={<Image source={deviceIcon.icon_curtain_thumb} style={styles.thumb} />}
                onChange={sendTo}
              />
            </View>
            <Text style={styles.end}>{position}%</Text>
          </View>
        )}
      </View>
    </PanelFrame>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: 48, paddingVertical: 24 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 44 },
  button: { alignItems: 'center', gap: 12 },
  pressed: { transform: [{ scale: 0.96 }] },
  disc: { width: 120, height: 120, alignItems: 'center', justifyContent: 'center' },
  background: { position: 'absolute', width: 120, height: 120 },
  icon: { width: 40, height: 40 },
  text: { fontSize: 16 },
  position: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  slider: { flex: 1 },
  end: { width: 44, color: Colors.threeFsColor, fontSize: 14, textAlign: 'center' },
  thumb: { width: 30, height: 30 },
})
