import { Image, Pressable, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { isCurtain, SvcType } from '@/device/svcType'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Text } from '@/ui'

import { useDeviceCommand } from '../useDeviceCommand'

import { brightnessOf, getStateDes } from './serviceState'
import { tapCommand } from './tapCommand'
import { useCurtainTap } from './useCurtainTap'
import { useStar, type StarredTile } from './useStar'
import { pictureOf } from '../pictureOf'

const { homeView } = ImageRegistry

interface TileSvcListItemProps {
  devId: string
  epNum: number
  tile: StarredTile
  /** Opens the device's own panel. */
  tapGesActive(record: SvcRecord): void
}

/** One device of a tile: a star, a card that switches the device, and a handle that opens it. */
export function TileSvcListItem(props: TileSvcListItemProps) {
  const { record, busy, send } = useDeviceCommand(props.devId, props.epNum)
  if (!record?.devId) return null
  return (
    <View style={styles.row}>
      <Star record={record} tile={props.tile} />
      <Card record={record} busy={busy} send={send} onOpen={() => props.tapGesActive(record)} />
    </View>
  )
}

/** Says whether the tile itself shows the device. */
function Star({ record, tile }: { record: SvcRecord; tile: StarredTile }) {
  const { isOn, isLoading, toggle } = useStar(record, tile)
  const picture = isOn ? homeView.home_svclist_sl : homeView.home_svclist_unsl
  return (
    <Pressable
      role="checkbox"
      aria-checked={isOn}
      aria-busy={isLoading}
      aria-label={`${lan_str('home_space_used')}: ${record.svcName}`}
      style={({ pressed }) => [styles.star, pressed && styles.pressed]}
      onPress={toggle}
    >
      <Image
        source={isLoading ? homeView.home_svclist_loading : picture}
        style={[styles.starIcon, isLoading && styles.waiting]}
      />
    </Pressable>
  )
}

interface CardProps extends Pick<ReturnType<typeof useDeviceCommand>, 'busy' | 'send'> {
  record: SvcRecord
  onOpen(): void
}

function Card({ record, busy, send, onOpen }: CardProps) {
  const curtain = useCurtainTap(record, send)
  const { svcName: name = '', svcId } = record
  const isOffline = record.state === '0'
  const state = getStateDes(record)
  const isLit = !!state.isOpen && !isOffline
  const text = (!isOffline && curtain.text) || state.text
  const brightness = brightnessOf(record)

  const command = tapCommand(record)
  const taps: (() => void) | undefined = isCurtain(svcId)
    ? curtain.tap
    : svcId === SvcType.svcSmartLock
      ? onOpen
      : command && (() => send(command))

  return (
    <View style={[styles.card, isLit && styles.lit]}>
      <Pressable
        role="button"
        aria-label={`${name}, ${text}`}
        aria-busy={busy}
        disabled={!taps}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
        onPress={taps}
      >
        <Image
          source={pictureOf(record.svcIcon)}
          style={[styles.icon, !isLit && styles.dim, busy && styles.waiting]}
          resizeMode="contain"
        />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <Text style={[styles.state, isOffline && styles.offline]} numberOfLines={1}>
            {text}
          </Text>
        </View>
        {state.sign && !isOffline && <Image source={state.sign} style={styles.sign} />}
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${lan_str('smart_opend_2')}: ${name}`}
        style={({ pressed }) => [styles.handle, pressed && styles.pressed]}
        onPress={onOpen}
      >
        <Image source={homeView.home_svc_rightSlide} style={styles.handleIcon} />
      </Pressable>
      {brightness > 0 && (
        <View
          style={[styles.brightness, isLit && styles.shining, { width: `${brightness * 100}%` }]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 16, paddingVertical: 5 },
  star: { width: 59, height: 68, alignItems: 'center', justifyContent: 'center' },
  starIcon: { width: 27, height: 27 },
  waiting: { opacity: 0.2 },
  card: {
    flex: 1,
    flexDirection: 'row',
    borderRadius: 12,
    backgroundColor: Colors.grayBgColor,
    overflow: 'hidden',
  },
  lit: { backgroundColor: Colors.white, boxShadow: '0 2px 10px rgba(0,0,0,0.12)' },
  main: {
    flex: 1,
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingStart: 14,
  },
  pressed: { opacity: 0.5 },
  icon: { width: 36, height: 36 },
  dim: { opacity: 0.6 },
  // Names keep to their side, whichever way they are written.
  texts: { flex: 1, alignItems: 'flex-start' },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '500' },
  state: { marginTop: 2, color: Colors.fourFsColor, fontSize: 13, lineHeight: 17 },
  offline: { color: Colors.red },
  sign: { width: 20, height: 20 },
  handle: { width: 48, alignItems: 'center', justifyContent: 'center' },
  handleIcon: { width: 22, height: 22 },
  brightness: {
    position: 'absolute',
    start: 0,
    bottom: 0,
    height: 2,
    backgroundColor: Colors.fiveFsColor,
  },
  shining: { backgroundColor: Colors.green },
})
