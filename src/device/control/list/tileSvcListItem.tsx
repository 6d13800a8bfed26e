import { Image, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { isCurtain, SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { ImageRegistry, Pressable, RowArrow } from '@/ui'

import { isOnline } from '../../commands'
import { openByPasscode } from '../../lock/openLock'
import { useDeviceCommand } from '../useDeviceCommand'

import { ServiceCard } from './serviceCard'
import { stateOf } from './serviceState'
import { tapCommand } from './tapCommand'
import { useCurtainTap } from './useCurtainTap'
import { useStar, type StarredTile } from './useStar'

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
  const { record, busy, send } = useDeviceCommand(props.devId, props.epNum, stateOf)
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
      style={styles.star}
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
  const command = tapCommand(record)

  function tapOf({ svcId }: SvcRecord) {
    if (isCurtain(svcId)) return curtain.tap
    if (svcId === SvcType.svcSmartLock) {
      return () => isOnline(record) && void openByPasscode(record)
    }
    return command && (() => void send(command))
  }

  return (
    <ServiceCard record={record} busy={busy} movement={curtain.text} onPress={tapOf(record)}>
      <Pressable
        role="button"
        aria-label={`${lan_str('home_go_look')}: ${record.svcName}`}
        style={styles.handle}
        onPress={onOpen}
      >
        <RowArrow />
      </Pressable>
    </ServiceCard>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 16, paddingVertical: 5 },
  star: { width: 59, height: 68, alignItems: 'center', justifyContent: 'center' },
  starIcon: { width: 27, height: 27 },
  waiting: { opacity: 0.2 },
  handle: { width: 48, alignItems: 'center', justifyContent: 'center' },
})
