/*
 * Shows the entries of `buttonKinds` as a group of radio buttons, with the description of the
 * selected one below. Only the index of the selection is kept, and the header button passes it on
 * with the room, so the device picker looks up the same entry in the same array.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, findPicture, HeaderButton, Page, Pressable, Radius, Space, Text, Type } from '@/ui'

import { kinds } from '../tiles/kinds/table'

import { buttonKinds, type ButtonKind } from './buttonKinds'

/**
 * A tile kind without a `picture` of its own uses its number as the picture's name, so `tile: 26`
 * would give "26".
 */
const pictureFor = ({ tile }: ButtonKind) =>
  findPicture('customize', String(kinds[tile].picture ?? tile))

/** First step of creating a tile for several devices: select the kind of devices. */
export function ChooseKindView({ route }: ScreenProps<'Home_CombinatTiles'>) {
  // Starts with the first kind and changes only to indexes of the list, so `buttonKinds[chosen]`
  // below always exists.
  const [chosen, setChosen] = useState(0)
  const { zoneId } = route.params
  return (
    <Page
      title={lan_str('home_choose_button_mode')}
      headerEnd={
        <HeaderButton
          label={lan_str('smart_next_step')}
          onPress={() => NavigationService.navigate('Home_AddTile', { index: chosen, zoneId })}
        />
      }
      contentStyle={styles.content}
    >
      <View role="radiogroup" style={styles.kinds}>
        {buttonKinds.map((kind, index) => (
          <Pressable
            key={kind.name}
            role="radio"
            aria-checked={index === chosen}
            style={[styles.kind, index === chosen && styles.chosen]}
            onPress={() => setChosen(index)}
          >
            <Image source={pictureFor(kind)} style={styles.picture} resizeMode="contain" />
            <Text style={styles.name}>{lan_str(kind.name)}</Text>
          </Pressable>
        ))}
      </View>
      <Text style={styles.detail}>{lan_str(buttonKinds[chosen]!.detail)}</Text>
    </Page>
  )
}

/**
 * Two kinds fit in a row, since three would need 120% of the width. The unselected border is white
 * like the tile, so selecting one changes a colour but not the layout.
 */
const styles = StyleSheet.create({
  content: { padding: Space.l },
  kinds: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.m },
  kind: {
    flexBasis: '40%',
    flexGrow: 1,
    height: 80,
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    padding: Space.m,
    borderRadius: Radius.tile,
    borderWidth: 2,
    borderColor: Colors.white,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.green },
  picture: { width: 26, height: 26 },
  name: { ...Type.body, fontWeight: '600' },
  detail: { ...Type.hint, marginTop: Space.l, color: Colors.threeFsColor },
})
