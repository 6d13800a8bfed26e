import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import {
  Colors,
  HeaderButton,
  ImageRegistry,
  Page,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
} from '@/ui'

import { curtainTypes, type CurtainType } from './categories'
import { withType } from './curtains'
import { handBackPage } from './curtainSettings'

const types = Object.keys(curtainTypes) as CurtainType[]

/** Selects the type of the curtains on a page, which is the direction in which they move. */
export function CurtainTypeView({ route: { params } }: ScreenProps<'ZuzezI_Curtain_TypeSet'>) {
  const page = params.data.data
  const [chosen, choose] = useState(page.type ?? 'curtain_mid')
  return (
    <Page
      title={lan_str('lmx_screen_curtain_type')}
      headerEnd={
        <HeaderButton
          label={lan_str('house_fulfill')}
          onPress={() => handBackPage(params, withType(page, chosen))}
        />
      }
    >
      <View role="radiogroup" aria-label={lan_str('lmx_screen_curtain_type')} style={styles.types}>
        {types.map((type) => {
          const { name, picture } = curtainTypes[type]
          const isChosen = type === chosen
          return (
            <View key={type} style={styles.place}>
              <Pressable
                role="radio"
                aria-checked={isChosen}
                aria-label={lan_str(name)}
                style={styles.type}
                onPress={() => choose(type)}
              >
                <Image
                  source={
                    ImageRegistry.common[`icon_lmx_curtain_bg_${picture}_${isChosen ? 'sl' : 'ul'}`]
                  }
                  style={styles.picture}
                  resizeMode="contain"
                />
                <Text style={[styles.name, isChosen && styles.chosen]} numberOfLines={2}>
                  {lan_str(name)}
                </Text>
              </Pressable>
            </View>
          )
        })}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  types: { flexDirection: 'row', flexWrap: 'wrap', padding: Space.s },
  place: { width: '50%', padding: Space.s },
  type: {
    alignItems: 'center',
    gap: Space.s,
    padding: Space.m,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
  },
  picture: { width: '100%', height: 100 },
  name: { ...Type.body, textAlign: 'center' },
  chosen: { color: Colors.greenText },
})
