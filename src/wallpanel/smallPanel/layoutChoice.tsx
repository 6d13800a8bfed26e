/*
 * Offers the page layouts as a group of radio buttons and opens the page editor with the chosen
 * one. The choice lives in local state and nothing is saved here: the panel's parameters go on to
 * `VudavO_ControlEdit` together with `viewType: 'add'` and the layout. In that mode the editor
 * starts an empty page and doesn't use `curPage`.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Colors, Page, Pressable, Radius, Space, Text, Type } from '@/ui'

import { layoutPicture, layouts, layoutTypes, type LayoutType } from './layouts'
import { Support } from './support'

/** Selects the layout for a new page of a small panel. */
export function LayoutChoiceView({ route: { params } }: ScreenProps<'VudavO_CellEdit'>) {
  // Starts with the first layout on offer, so there is always a valid layout to pass on and for
  // `Support` to describe.
  const [chosen, choose] = useState<LayoutType>('s_5')
  return (
    <Page
      title={lan_str('vudavo_add_screen')}
      contentStyle={styles.content}
      foot={
        <Button
          label={lan_str('smart_next_step')}
          onPress={() =>
            NavigationService.navigate('VudavO_ControlEdit', {
              ...params,
              viewType: 'add',
              type: chosen,
            })
          }
        />
      }
    >
      <Text role="heading" style={Type.section}>
        {lan_str('vudavo_choose_format')}
      </Text>
      <View role="radiogroup" aria-label={lan_str('vudavo_choose_format')} style={styles.layouts}>
        {layoutTypes.map((type) => {
          // `layoutTypes` follows the order of the keys in `layouts`. The same name is used for
          // the label and the visible text, which is cut off after three lines.
          const name = lan_str(layouts[type].name)
          const isChosen = type === chosen
          return (
            <Pressable
              key={type}
              role="radio"
              aria-checked={isChosen}
              aria-label={name}
              style={styles.layout}
              onPress={() => choose(type)}
            >
              <Image
                source={layoutPicture(layouts[type])}
                style={[styles.picture, isChosen && styles.framed]}
                resizeMode="contain"
              />
              <Text style={[styles.name, isChosen && styles.chosen]} numberOfLines={3}>
                {name}
              </Text>
            </Pressable>
          )
        })}
      </View>
      <Text style={styles.note}>{lan_str('vudavo_smart_screen_reference')}</Text>
      <Support type={chosen} />
    </Page>
  )
}

/**
 * A width of 25% puts four layouts in a row, so the eight layouts take two rows. The negative
 * margin cancels the padding of the outer items and lines them up with the heading. Each picture
 * has a transparent border from the start; `framed` only colours it, so nothing moves when the
 * choice changes.
 */
const styles = StyleSheet.create({
  content: { padding: Space.l },
  layouts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginTop: Space.m,
    marginHorizontal: -Space.xs,
  },
  layout: { width: '25%', alignItems: 'center', gap: Space.xs, padding: Space.xs },
  picture: {
    width: 68,
    height: 68,
    borderRadius: Radius.tile,
    borderWidth: 2,
    borderColor: Colors.clear,
  },
  framed: { borderColor: Colors.green },
  name: { ...Type.small, color: Colors.threeFsColor, textAlign: 'center' },
  chosen: { color: Colors.greenText },
  note: { ...Type.hint, marginVertical: Space.m, color: Colors.threeFsColor },
})
