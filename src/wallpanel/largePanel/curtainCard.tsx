import { ImageBackground, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, PictureButton, Radius, Text, Type } from '@/ui'

import { type CurtainPage } from '../records'

import { isSingle } from './categories'
import { curtainsOf, withSwappedCurtains } from './curtains'
import { FilledSlot, EmptySlot } from './slot'

interface CurtainCardProps {
  page: CurtainPage
  zoneId?: string
  onFill?(slot: number): void
  onRemove?(slot: number): void
  onChange(page: CurtainPage): void
  /** Opens the settings of the page. */
  onSet?(): void
}

export const curtainHeight = (page: CurtainPage) => (isSingle(page) ? 96 : 172)

/** Curtain page: its curtains in front of the background picture. */
export function CurtainCard(props: CurtainCardProps) {
  const { page, zoneId, onFill, onRemove, onChange, onSet } = props
  const words = isSingle(page)
    ? (['zuzezi_curtain_4'] as const)
    : (['zuzezi_curtain_cloth', 'zuzezi_curtain_gauze'] as const)
  const { common } = ImageRegistry

  return (
    <ImageBackground
      source={page.bg ? { uri: page.bg } : undefined}
      style={[styles.page, { height: curtainHeight(page) }]}
    >
      <View style={[styles.places, !!page.bg && styles.veil]}>
        {curtainsOf(page).map((curtain, slot) => {
          const word = <Text style={styles.word}>{lan_str(words[slot] ?? words[0])}</Text>
          return curtain ? (
            <FilledSlot
              key={slot}
              shown={curtain}
              zoneId={zoneId}
              onRemove={onRemove && (() => onRemove(slot))}
            >
              {word}
            </FilledSlot>
          ) : (
            <EmptySlot key={slot} onPress={onFill && (() => onFill(slot))}>
              {word}
            </EmptySlot>
          )
        })}
        {onSet && (
          <PictureButton
            label={lan_str('mine_set')}
            picture={common.icon_lmx_curtain_edit}
            size={20}
            style={styles.set}
            onPress={onSet}
          />
        )}
        {!isSingle(page) && (
          <PictureButton
            label={lan_str('panel_swap')}
            picture={common.icon_lmx_change}
            size={20}
            style={[styles.swap, { top: curtainHeight(page) / 2 - 22 }]}
            onPress={() => onChange(withSwappedCurtains(page))}
          />
        )}
      </View>
    </ImageBackground>
  )
}

const styles = StyleSheet.create({
  page: { borderRadius: Radius.tile, overflow: 'hidden', backgroundColor: Colors.dark },
  places: { flex: 1 },
  veil: { backgroundColor: Colors.black70 },
  word: { ...Type.tiny, color: Colors.white, opacity: 0.75 },
  set: { position: 'absolute', top: 0, start: 0 },
  swap: { position: 'absolute', start: 0 },
})
