import { StyleSheet, View } from 'react-native'

import { useService, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { ImageRegistry, Picture, Pressable, RowArrow } from '@/ui'

import { SwitchCard } from './switchCard'
import { useStar, type StarredTile } from './useStar'

const { homeView } = ImageRegistry

interface TileSvcListItemProps {
  devId: string
  epNum: number
  tile: StarredTile
  /** Opens the panel of the device. */
  tapGesActive(record: SvcRecord): void
}

/**
 * Row of a tile's device: a star, a card that switches the device, and a button that opens its
 * panel.
 */
export function TileSvcListItem(props: TileSvcListItemProps) {
  const record = useService(props.devId, props.epNum)
  if (!record?.devId) return null
  return (
    <View style={styles.row}>
      <Star record={record} tile={props.tile} />
      <SwitchCard record={record}>
        <Pressable
          role="button"
          aria-label={`${lan_str('home_go_look')}: ${record.svcName}`}
          style={styles.handle}
          onPress={() => props.tapGesActive(record)}
        >
          <RowArrow />
        </Pressable>
      </SwitchCard>
    </View>
  )
}

/** Star that selects whether the tile on the home screen includes the device. */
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
      <Picture
        source={isLoading ? homeView.home_svclist_loading : picture}
        style={[styles.starIcon, isLoading && styles.waiting]}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 16, paddingVertical: 5 },
  star: { width: 59, height: 68, alignItems: 'center', justifyContent: 'center' },
  starIcon: { width: 27, height: 27 },
  waiting: { opacity: 0.2 },
  handle: { width: 48, alignItems: 'center', justifyContent: 'center' },
})
