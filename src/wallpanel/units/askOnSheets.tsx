/*
 * Asks the user to choose on a sheet, and hands the choice back as a promise. Both functions give
 * `askOnSheet` a function that draws the options; tapping one calls `choose` with the value that
 * the caller then awaits. Offers come back as their names. Pictures come back as an object with
 * the address, so that a caller can tell them from the plain word 'own', which stands for the
 * user's own picture.
 */
import { Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { askOnSheet, Colors, Pressable, Radius, Row, RowText, Space } from '@/ui'

import { offerOf, type OfferName } from './kinds'

/** Asks what is to be put on the panel. */
export const askForOffer = (names: OfferName[]) =>
  askOnSheet<OfferName>(
    (choose) =>
      names.map((name) => (
        <Row key={name} onPress={() => choose(name)}>
          <RowText>{lan_str(offerOf(name).name)}</RowText>
        </Row>
      )),
    { needTitle: true, needScroll: true, titleStr: lan_str('zuzezi_choose_device') },
  )

/** Asks for one of the offered pictures, or for one of the user's own. */
export const askForPicture = (pictures: string[]) =>
  askOnSheet<{ url: string } | 'own'>(
    (choose) => (
      <View style={styles.pictures}>
        {pictures.map((url, place) => (
          <Pressable
            key={url}
            role="button"
            aria-label={`${lan_str('lmx_screen_background')} ${place + 1}`}
            style={styles.picture}
            onPress={() => choose({ url })}
          >
            <Image source={{ uri: url }} style={styles.image} />
          </Pressable>
        ))}
        <Row style={styles.own} onPress={() => choose('own')}>
          <RowText>{lan_str('smart_customize')}</RowText>
        </Row>
      </View>
    ),
    { needTitle: true, needScroll: true, titleStr: lan_str('zuzezi_choose_image') },
  )

/**
 * Pictures are laid out two in a row by their width of 50%; `own` takes the full width, which puts
 * it on a row below them.
 */
const styles = StyleSheet.create({
  pictures: { flexDirection: 'row', flexWrap: 'wrap', padding: Space.s },
  picture: { width: '50%', padding: Space.xs },
  image: {
    width: '100%',
    height: 84,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
  },
  own: { width: '100%' },
})
