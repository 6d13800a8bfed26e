import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useHouseSnapshot } from '@/app/store'
import { isHidden, tileName, tilePicture } from '@/home/tiles'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  Page,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
  UI,
} from '@/ui'

import { returnPicked, tileKey, type PickerParams } from './pick'
import { tileGroups, type OfferedTile } from './tileOffer'

export interface AddTilesParams extends PickerParams {
  /** Items that the panel already shows, as `<device id>_<endpoint>` or `<room id>_<tile id>`. */
  taken?: string[]
  /**
   * Whether only one slot of a column is free. Mood lights aren't offered then, as they need a
   * whole column.
   */
  isHalf?: boolean
  /** Which tiles of the sub-rooms are offered along with the tiles of the main room. Default: none. */
  ofSubRooms?: 'all' | 'moodLights'
}

interface AddTilesProps extends ScreenProps<'VudavO_AddTile'> {
  perRow?: 3 | 6
}

/** Picker for the home screen's tiles that control several lights or sockets. */
export function AddTilesView({ route: { params }, perRow = 3 }: AddTilesProps) {
  const { editor, isSingle, most, taken = [] } = params
  const groups = tileGroups(useHouseSnapshot(), params)
  const [chosen, choose] = useState<{ zoneId: string; tileId: number }[]>([])
  const keys = chosen.map(tileKey)

  function press(zoneId: string, tileId: number) {
    const tile = { zoneId, tileId }
    const key = tileKey(tile)
    if (taken.includes(key)) return UI.Toast(lan_str('lmx_screen_choose_sele'), 2000)
    if (isSingle) return choose([tile])
    if (keys.includes(key)) return choose(chosen.filter((one) => tileKey(one) !== key))
    if (most && chosen.length >= most.count) return UI.Toast(most.text, 3000, true, 'bottom')
    choose([...chosen, tile])
  }

  const card = ({ zoneId, tile }: OfferedTile) => {
    const tileId = Number(tile.tile)
    const key = tileKey({ zoneId, tileId })
    const isChosen = keys.includes(key)
    const isTaken = taken.includes(key)
    return (
      <View key={key} style={[styles.place, { width: `${100 / perRow}%` }]}>
        <Pressable
          role={isSingle ? 'radio' : 'checkbox'}
          aria-checked={isChosen}
          aria-label={tileName(tile)}
          style={[styles.card, isHidden(tile) && styles.hidden, isChosen && styles.chosen]}
          onPress={() => press(zoneId, tileId)}
        >
          <Image source={tilePicture(tile)} style={styles.picture} resizeMode="contain" />
          <Text style={styles.name} numberOfLines={1}>
            {tileName(tile)}
          </Text>
          {isTaken && <Text style={styles.taken}>{lan_str('lmx_screen_chosen')}</Text>}
        </Pressable>
      </View>
    )
  }

  return (
    <Page
      title={lan_str('home_complex_button')}
      noScrollView={!groups.length}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!chosen.length}
          onPress={() => returnPicked(editor, chosen)}
        />
      }
    >
      {!groups.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('zuzezi_addgroup_no')}
        />
      )}
      {groups.map(({ zoneId, title, tiles }) => (
        <View key={zoneId} role="group" aria-label={title} style={styles.group}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <View style={styles.cards}>{tiles.map(card)}</View>
        </View>
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  group: { paddingHorizontal: Space.m },
  title: { ...Type.section, marginTop: Space.l, marginHorizontal: Space.xs },
  cards: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { padding: Space.xs },
  card: {
    minHeight: 104,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.s,
    padding: Space.s,
    borderRadius: Radius.tile,
    borderWidth: 2,
    borderColor: Colors.white,
    backgroundColor: Colors.white,
  },
  hidden: { opacity: 0.6 },
  chosen: { borderColor: Colors.green },
  picture: { width: 36, height: 36 },
  name: Type.body,
  taken: { ...Type.small, color: Colors.greenText },
})
