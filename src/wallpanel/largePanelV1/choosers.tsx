/*
 * Two sheets that ask a question over a `ChoiceStrip` and hand the pressed answer to `askOnSheet`:
 * what to add to the panel, and which background picture to use. Neither changes a unit; they only
 * return the choice, and the caller applies it.
 */
import { Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  askOnSheet,
  Colors,
  ImageRegistry,
  Picture,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
} from '@/ui'

import { ChoiceStrip } from './choiceStrip'
import { addOptionOf, sizeOf, type AddOptionName } from './kinds'

/**
 * Sheet that asks what to add to the panel. Each option has the same proportions as the unit that
 * it adds.
 */
export const askForAddOption = (names: AddOptionName[]) =>
  askOnSheet<AddOptionName>(
    (choose) => (
      <ChoiceStrip>
        {names.map((name) => {
          const { name: key, type } = addOptionOf(name)
          // The size belongs to the option's own type. For `climate` that is `ac1`, though the
          // unit may become `vmc1` or `ufh1`; all three fill 2 by 2 cells. The tile grows with the
          // cells: 1 by 1 gives 76 x 60, and 4 by 2 gives 196 x 96.
          const [columns, rows] = sizeOf(type)
          return (
            <Pressable
              key={name}
              role="button"
              aria-label={lan_str(key)}
              style={styles.offer}
              onPress={() => choose(name)}
            >
              <View style={[styles.tile, { width: 36 + 40 * columns, height: 24 + 36 * rows }]}>
                <Text style={styles.size}>{`${columns}*${rows}`}</Text>
              </View>
              <Text style={styles.name} numberOfLines={2}>
                {lan_str(key)}
              </Text>
            </Pressable>
          )
        })}
      </ChoiceStrip>
    ),
    { needTitle: true, titleStr: lan_str('zuzezi_choose_device') },
  )

const PICTURE_HEIGHT = 105
/**
 * Keys are the `picture` values of the unit kinds. The square width has to equal `PICTURE_HEIGHT`.
 */
const pictureWidths = { wide: 186, square: 105 }

/** Sheet to select one of the given pictures, or a picture of the user's own. */
export function askForPicture(kind: 'wide' | 'square', pictures: string[]) {
  // Used for the pictures, for the "own" tile and as the strip's `itemWidth`, so that the snapping
  // distance matches what is drawn.
  const size = { width: pictureWidths[kind], height: PICTURE_HEIGHT }
  // A URL comes wrapped in an object, which sets it apart from the plain word `own`. The "own"
  // tile is last, and it is the one choice left while `pictures` is empty.
  return askOnSheet<{ url: string } | 'own'>(
    (choose) => (
      <ChoiceStrip itemWidth={size.width}>
        {[
          ...pictures.map((url, index) => (
            <Pressable
              key={url}
              role="button"
              aria-label={`${lan_str('lmx_screen_background')} ${index + 1}`}
              onPress={() => choose({ url })}
            >
              <Image source={{ uri: url }} style={[styles.picture, size]} />
            </Pressable>
          )),
          <Pressable
            key="own"
            role="button"
            style={[styles.picture, styles.own, size]}
            onPress={() => choose('own')}
          >
            <Picture source={ImageRegistry.common.icon_zuzezI_addItem} style={styles.plus} />
            <Text style={styles.name}>{lan_str('smart_customize')}</Text>
          </Pressable>,
        ]}
      </ChoiceStrip>
    ),
    { needTitle: true, titleStr: lan_str('zuzezi_choose_image') },
  )
}

const styles = StyleSheet.create({
  offer: { alignItems: 'center', gap: Space.s },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.tile,
    backgroundColor: Colors.dark,
  },
  size: { ...Type.body, color: Colors.white },
  name: { ...Type.small, maxWidth: 112, height: 32, textAlign: 'center' },
  picture: { borderRadius: Radius.tile, backgroundColor: Colors.grayBgColor },
  own: { alignItems: 'center', justifyContent: 'center', gap: Space.xs },
  plus: { width: 28, height: 28 },
})
