/*
 * Renders a memory card as a row and a bar. A state with a text in the table shows that text and
 * no bar, while a state without one shows the sizes and the bar.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str, withUnit, type TextKey } from '@/i18n'
import { Colors, Radius, Row, RowText, RowValue, Section, Space } from '@/ui'

import { type Card, type CardState } from './card'

/**
 * The missing entry for `ready` is what selects the sizes and the bar. A new state without a text
 * here would be displayed like a ready card.
 */
const texts: Partial<Record<CardState, TextKey>> = {
  none: 'ai_camera_storage_no',
  broken: 'ai_camera_storage_abnormal',
  formatting: 'ai_camera_formatting_ing',
}

/** Shows how full a memory card is, or why that is unknown. */
export function CardView({ card: { state, total = 0, used = 0 } }: { card: Card }) {
  // With 8 of 32 GB used there is no text, so the bar is 25% wide. Its width stops at 100% even if
  // `used` exceeds the total.
  const text = texts[state]
  return (
    <Section>
      <Row>
        <RowText>{lan_str('device_storage')}</RowText>
        <RowValue isUrgent={state === 'broken'}>
          {text ? lan_str(text) : withUnit(`${used}G / ${total}`, 'G')}
        </RowValue>
      </Row>
      {!text && (
        <View
          role="progressbar"
          aria-label={lan_str('device_storage')}
          aria-valuemin={0}
          aria-valuemax={total}
          aria-valuenow={used}
          style={styles.bar}
        >
          <View style={[styles.used, { width: `${Math.min(100, (used / total) * 100)}%` }]} />
        </View>
      )}
    </Section>
  )
}

/**
 * The bar clips its content, so the square fill follows the rounded ends.
 */
const styles = StyleSheet.create({
  bar: {
    height: 8,
    margin: Space.l,
    borderRadius: Radius.pill,
    backgroundColor: Colors.grayBgColor,
    overflow: 'hidden',
  },
  used: { height: '100%', backgroundColor: Colors.green },
})
